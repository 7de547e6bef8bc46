using System.Numerics;
using Mosslight.Engine;

/// <summary>One of two doors that belong together: one stands at home, the other where the team called for it.</summary>
public class BuildingTransmitDoor : GameBehaviour
{
    [Bound] string _name = "";
    [Bound] BuildingUI _ui = null!;
    [Bound] public BuildingTransmitDoor TargetTransmitDoor { get; private set; } = null!;

    /// <summary>The door in the village; the other one stands where the team was.</summary>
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

    /// <summary>Stands where it stood when the player left.</summary>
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

    /// <summary>To the other door. Who comes from home closes both.</summary>
    public void DoTransmit()
    {
        if (RoleManager.Instance.IsInArcherTower) return;
        RoleManager.Instance.TransmitHeros(TargetTransmitDoor.GetPosition(), null, isHealed: true);
        if (!IsOrigin) return;
        EnableShow(false);
        TargetTransmitDoor.EnableShow(false);
    }
}
