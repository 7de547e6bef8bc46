using System.Numerics;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Brings the materials for a building, and has the team build it.</summary>
sealed class Build(Person me, Provide provide)
{
    const float Near = 1.5f, VeryNear = 0.3f, LongestWork = 25;

    /// <summary>From the position of a building to a point on its picture. A tap there does the same as one on its sign.</summary>
    static readonly Vector2 doorstep = new(0, 0.5f);

    public void Do(int id)
    {
        if (me.Eyes.Building(id) is not { } building)
        {
            me.Diary.Note($"building {id} is on no map");
            me.Hand.Wait(60);
            return;
        }
        foreach (var cost in building.UI.ConsumeItems)
            if (cost.Number > Person.Has(cost.ID))
            {
                provide.Some(cost.ID, cost.Number);
                return;
            }
        if (!me.Eyes.CanReach(building.RoleMovePosition) && me.Eyes.Building(Person.Data.DBuilding.BronTransmitId) is { IsHas: true } arch)
        {
            Enter(arch);
            return;
        }
        me.Diary.Tell($"goes to building {id} at {building.RoleMovePosition:F0}");
        if (!me.Feet.GoTo(building.RoleMovePosition, Near)) return;
        if (building.UI.MonsterNumber > 0)
        {
            me.Until(() => building.UI.MonsterNumber == 0 || me.Eyes.IsTeamDown, 15);
            return;
        }
        if (Press(building)) me.Until(() => building.IsHas || me.Eyes.IsTeamDown, LongestWork);
        else me.Hand.Wait(1);
    }

    /// <summary>Improves a house by a level.</summary>
    public void Raise(int id)
    {
        if (me.Eyes.Building(id) is not { } building) return;
        var row = Person.Tables.DBuilding.Info(new(id, building.Type, Person.Data.DBuilding.GetBuildingData(id).Level + 1));
        foreach (var cost in row.Consume)
            if (cost.type == DataConsumeType.Item ? cost.num > Person.Has(cost.id) : cost.num > Person.Data.DPlayer.Level)
            {
                if (cost.type == DataConsumeType.Item) provide.Some(cost.id, cost.num);
                else provide.Earn();
                return;
            }
        if (!Enter(building) || !me.Interruptions.Opened("BuildingUpgradeWindow/Upgrade")) return;
        me.Hand.Tap("BuildingUpgradeWindow/Upgrade");
        me.Hand.Wait(2);
    }

    /// <summary>Goes to a building and taps it, which opens its window, for example.</summary>
    public bool Enter(BuildingCon building)
    {
        if (!me.Feet.GoTo(building.RoleMovePosition, Near)) return false;
        bool isPressed = Press(building);
        me.Hand.Wait(3);
        return isPressed;
    }

    /// <summary>
    /// Taps the green button of a building while there is something to pay, else the plate with its name. At tall houses the team must stand close to
    /// see them.
    /// </summary>
    bool Press(BuildingCon building)
    {
        me.Hand.Wait(0.5f);
        return Tap(building) || (me.Feet.GoTo(building.RoleMovePosition, VeryNear) && Tap(building));
    }

    bool Tap(BuildingCon building)
    {
        var label = building.UI.Object;
        if (Eyes.Below(label, "Build") is { } button && me.Hand.Tap(button)) return true;
        return Eyes.Below(label, "Plate") is { } plate && (me.Hand.Tap(plate) || me.Hand.TapGround(building.Position + doorstep));
    }
}
