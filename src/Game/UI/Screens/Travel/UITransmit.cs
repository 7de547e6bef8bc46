using Mosslight.Engine;

/// <summary>Asks which part of the world the team wants to go to. Opened with the ID of the map on which the team stands.</summary>
public class UITransmit : UIBase
{
    [Bound] UITransmitItem[] _items = [];

    protected override void Started()
    {
        foreach (var item in _items) item.Init(OnClickClose);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        foreach (var item in _items)
        {
            item.CheckLock();
            item.CheckSelect(value is int map ? map : 0);
        }
    }
}
