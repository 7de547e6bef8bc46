using System.Numerics;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Digs up stones on the map, which costs energy. They raise the level of Aurora's statue.</summary>
sealed class Dig(Person me, Build build)
{
    /// <summary>The energy that a stone of the last region costs, more than any other.</summary>
    const int Dearest = 10;

    /// <summary>Stones that could not be taken; they are left alone for today.</summary>
    readonly HashSet<int> missed = [];

    /// <returns>Whether a stone was dug for. False when there is none or too little energy.</returns>
    public bool One()
    {
        if (!FeatureAccess.IsUnlock(DataUnlockInfoID.Forge) || Person.Data.DEnergy.CurrentEnergy < Dearest || Nearest() is not { } stone) return false;
        int energy = Person.Data.DEnergy.CurrentEnergy;
        me.Diary.Tell($"digs at {stone.RoleMovePosition:F0} with {energy} energy");
        build.Enter(stone);
        if (Person.Data.DEnergy.CurrentEnergy >= energy) missed.Add(stone.ID);
        return true;
    }

    BuildingOre? Nearest() => me.Eyes.Buildings.OfType<BuildingOre>()
        .Where(stone => stone is { IsShow: true, IsAreaUnlock: true } && !missed.Contains(stone.ID)
            && me.Eyes.CanReach(stone.RoleMovePosition))
        .MinBy(stone => Vector2.Distance(stone.RoleMovePosition, me.Eyes.Place));
}
