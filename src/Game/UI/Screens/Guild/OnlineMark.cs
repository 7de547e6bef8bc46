using Mosslight.Engine;

/// <summary>Tells whether another player is online.</summary>
public class OnlineMark : Component
{
    [Bound] Text _text = null!;
    [Bound] Image _dot = null!;
    [Bound] Colour _online, _offline;

    public void Show(bool isOnline)
    {
        _text.Content = GConfigData.Instance.DLanguage.GetString(isOnline ? "online" : "offline");
        _text.Colour = _dot.Colour = isOnline ? _online : _offline;
    }
}
