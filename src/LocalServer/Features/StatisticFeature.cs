using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>What the client counts and reports for the tasks: beaten monsters, and equipment combined into better pieces.</summary>
sealed class StatisticFeature : Feature
{
    const int MonsterBeaten = 20011, EquipComposed = 20023;

    [Answers(Action.StatisticPointSet)]
    static void Count(Call call, Request.StatisticPointSet request)
    {
        foreach (var point in request.list)
        {
            if (point.value <= 0) continue;
            if (point.point == MonsterBeaten)
                call.Count(DataTaskTargetType.Monster, (int)DataTaskMonsterType.ID, point.target, point.value);
            if (point.point == EquipComposed)
                call.Count(DataTaskTargetType.Equip, (int)DataTaskEquipType.Compose, amount: point.value);
        }
    }
}
