using Mosslight.Engine;
using State = UserData.SevenLoginState;

/// <summary>One of the first seven days and its log-in gift: taken, to be taken now, or still to come.</summary>
public class SevenItem : GameBehaviour
{
    [Bound] Image _quality = null!;

    /// <summary>Frames of a common day, of the one that can be claimed, and of the main prize.</summary>
    [Bound] Sprite _blue = null!, _purple = null!, _red = null!;
    [Bound] Text _day = null!, _number = null!;
    [Bound] Image _item_icon = null!;

    /// <summary>The moving figure of a hero who is the day's gift. Only large cells have room for it and for a text about him.</summary>
    [Bound] UIHeroFigure? _hero_figure;
    [Bound] Text? _text_desc;

    [Bound] SceneObject _tx = null!, _btn_pick = null!, _gary_bg = null!, _node_lock = null!;
    [Bound] bool _is_last;

    DataSevenLoginItem data_seven = null!;
    System.Action _pick = null!;

    /// <summary>The ID of the item that the player gets: the day's gift, or fragments in place of a hero whom he has already.</summary>
    int _item;

    State State => (State)GUserData.Instance.DPlayer.GetSevenLoginState(data_seven.Day);

    static GConfigData Config => GConfigData.Instance;

    public void UpdateData(DataSevenLoginItem row, System.Action pick)
    {
        (data_seven, _pick) = (row, pick);
        var gift = row.Reward[0];
        (_item, int number) = State == State.Get ? (gift.id, gift.num) : Gifts.Real(gift.id, gift.num);
        var item = Config.DItem.Info(_item);
        bool isPromised = _item == gift.id, isHero = isPromised && row.Type == DataSevenLoginType.Hero, isInPerson = isHero && _hero_figure != null;
        _day.Content = Config.DLanguage.GetStringFormat("days", row.Day);
        _number.Content = Config.DLanguage.GetString(isPromised ? row.Name : item.Name) + (isHero ? "" : $" × {number}");
        _item_icon.Sprite = GSpriteAtlas.Instance.Icon(isPromised ? row.Icon : item.Icon);
        _item_icon.Object.Active = !isInPerson;
        if (_hero_figure != null) _hero_figure.Object.Active = isInPerson;
        if (isInPerson) _hero_figure!.UpdateHero(_item);
        if (_text_desc != null) _text_desc.Content = Config.DLanguage.GetString(item.Desc);
        Ref();
    }

    void Ref()
    {
        var state = State;
        _quality.Sprite = _is_last ? _red : state == State.GetIng ? _purple : _blue;
        _gary_bg.Active = state == State.Get;
        _tx.Active = _btn_pick.Active = state == State.GetIng;
        _node_lock.Active = state == State.NoGet;
    }

    void OnClickPick() => _pick();
    void OnClick() => Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(_item, _item_icon.Object.Parent!));
}
