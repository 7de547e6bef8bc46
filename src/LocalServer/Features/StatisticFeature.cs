using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Deeds that only the client sees and reports as points.</summary>
sealed class StatisticFeature : Feature
{
    const int EquipComposed = 20023;

    [Answers(Action.StatisticPointSet)]
    static void Count(Call call, Request.StatisticPointSet request)
    {
        foreach (var point in request.list)
            if (point.point == EquipComposed && point.value > 0)
                call.Count(DataTaskTargetType.Equip, (int)DataTaskEquipType.Compose, amount: point.value);
    }
}
