using System.Numerics;
using Mosslight.Engine;

/// <summary>Drops a treasure chest near the team now and then, as long as the player may open more of them today.</summary>
public class TreasureMapPosition : GameBehaviour
{
    [Bound] BuildingTreasure _treasure_map = null!;

    /// <summary>The places where a chest may drop.</summary>
    [Bound] Vector2[] _treasure_map_pos = null!;

    Routine? offers;
    int round;

    static DataParameter Parameter => GConfigData.Instance.DParameter.Data;

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        _treasure_map.EnableShow(false);
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData);
        _treasure_map.ActionEnd = BeginOffers;
        BeginOffers();
    }

    /// <summary>Begins the wait for the next chest, and ends an earlier wait that may still run.</summary>
    void BeginOffers()
    {
        offers?.Stop();
        round++;
        offers = Run(CheckTreasure());
    }

    IEnumerator<Wait> CheckTreasure()
    {
        int own = round;
        while (!_treasure_map.IsActive)
        {
            yield return Wait.Seconds(Parameter.TreasureWorldTime);
            GUserData.Instance.DTreasure.UpdateData(() =>
            {
                if (own == round) Offer(); // a slow answer must not bring the next chest at once
            });
        }
    }

    void Offer()
    {
        if (!this.Alive() || _treasure_map.IsActive || GUserData.Instance.Data.TreasureDialyNumber <= 0) return;
        if (!RoleManager.Instance.RolesPosition(out var team)) return;
        var around = SceneContents.Of(Object.Scene);
        var near = Array.FindAll(_treasure_map_pos, place => Vector2.Distance(place, team) < Parameter.TreasureShowDistance
            && !around.IsHidden(place) && Runtime.Navigation.TryPathLength(team, place, out _));
        if (near.Length > 0) _treasure_map.Drop(near[Runtime.Clock.Random.Next(near.Length)]);
    }
}
