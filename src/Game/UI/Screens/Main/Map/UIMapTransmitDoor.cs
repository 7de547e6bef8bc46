using System.Numerics;

/// <summary>One of the two doors between home and the place where the team was. On the overview it stands at the place to which it leads.</summary>
public class UIMapTransmitDoor : UIMapMark
{
    BuildingTransmitDoor? _transmit_door;
    System.Action _leave = null!;

    public Vector2 TragetPosition => _transmit_door!.TargetTransmitDoor.GetPosition();

    public void Init(BuildingTransmitDoor? door, System.Action leave)
    {
        (_transmit_door, _leave) = (door, leave);
        Object.Active = door is { IsShow: true };
    }

    void OnClick()
    {
        if (_transmit_door!.MonsterNumber > 0)
        {
            PlayerTip.Show("kill_nearby_monsters");
            return;
        }
        _leave();
        _transmit_door.DoTransmit();
    }
}
