using System.Numerics;
using Mosslight.Engine;

/// <summary>A portal on the overview of the map. Once the player has activated the portal, a press takes the team there.</summary>
public class UIMapTransmit : UIMapMark
{
    [Bound] SceneObject _node_lock = null!, _node_unlock = null!;
    [Bound] Text _text_name = null!;

    BuildingTransmit _portal = null!;
    Action<Vector2> _transmit = null!;

    static GDataLanguage Language => GConfigData.Instance.DLanguage;
    string MapName => Language.GetString(GConfigData.Instance.DMap.Info(_portal.UpdateMapId()).Name);

    public void Init(BuildingTransmit portal, Action<Vector2> transmit)
    {
        (_portal, _transmit) = (portal, transmit);
        _node_unlock.Active = portal.IsHas;
        _node_lock.Active = !portal.IsHas;
        _text_name.Content = MapName;
    }

    void OnClickTransmit()
    {
        if (_portal.UpdateMapId() == 1)
        {
            _transmit(_portal.Position);
            return;
        }
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Title = MapName,
            Content = Language.GetStringFormat("goto_confirm", MapName, "?"),
            ActionConfirm = UIConfirm.IfYes(() => _transmit(_portal.Position)),
        });
    }
}
