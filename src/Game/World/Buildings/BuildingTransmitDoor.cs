using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// One of two doors between which the team can jump: one stands in the village, the other where the team was when the player called for it.
/// </summary>
public class BuildingTransmitDoor : GameBehaviour
{
    [Bound] string _name = "";
    [Bound] BuildingUI _ui = null!;
    [Bound] public BuildingTransmitDoor TargetTransmitDoor { get; private set; } = null!;

    /// <summary>Whether this is the door in the village, not the one out on the map.</summary>
    [Bound] public bool IsOrigin { get; private set; }

    static UserData.TransmitDoorInfo Stored => GUserData.Instance.Data.WorldTransmitDoor;

    public bool IsShow => Object.Active;
    public int MonsterNumber => _ui.MonsterNumber;

    protected override void Started()
    {
        _ui.OnClick = DoTransmit;
        _ui.EnableConsumeShow(false);
        _ui.UpdateBuildingName(_name, DataBuildingType.Node);
        _ui.HideLock();
    }

    public Vector2 GetPosition() => Object.WorldPosition;
    public void SetPosition(Vector2 place) => Object.WorldPosition = place;

    /// <summary>Shows the door where it stood when the player was last on the map, or hides it if it was not open then.</summary>
    public void CheckInitShow()
    {
        if (!GUserData.Instance.IsLoadData)
        {
            Object.Active = false;
            return;
        }
        if (Stored.IsShow && !IsOrigin) SetPosition(new(Stored.TargetX, Stored.TargetY));
        Object.Active = Stored.IsShow;
    }

    public void EnableShow(bool isShown)
    {
        Object.Active = isShown;
        Stored.IsShow = isShown;
        if (isShown && !IsOrigin) (Stored.TargetX, Stored.TargetY) = (GetPosition().X, GetPosition().Y);
        GUserData.Instance.DPlayer.SaveTransmitDoorInfo();
    }

    /// <summary>Takes the team to the other door. Both doors disappear when the team leaves the village by them.</summary>
    public void DoTransmit()
    {
        if (RoleManager.Instance.IsInArcherTower) return;
        RoleManager.Instance.TransmitHeros(TargetTransmitDoor.GetPosition(), null, isHealed: true);
        if (!IsOrigin) return;
        EnableShow(false);
        TargetTransmitDoor.EnableShow(false);
    }
}
