using Mosslight.Engine;
using Card = GUserDataPub.PubSeniorDrawCard;

/// <summary>A drawn card. It lies face down until it is opened.</summary>
public class DrawCardItem : Component
{
    [Bound] ClipPlayer _player = null!;
    [Bound] Image _quality = null!;
    [Bound] Image _quality_top = null!;
    [Bound] UIHeroFigure _figure = null!;
    [Bound] Image _img_icon = null!;
    [Bound] Text _text_name = null!;
    [Bound] SceneObject _node_num = null!;
    [Bound] Text _text_num = null!;
    [Bound] Image _icon_num = null!;
    [Bound] SceneObject _Text_Aready_Have = null!;
    [Bound] SceneObject _Img_Icon_New = null!;
    [Bound] SceneObject _node_guang_zi = null!;
    [Bound] SceneObject _node_guang_cheng = null!;

    Card _info = null!;
    DataQuality _quality_of_card;

    /// <summary>Whether the new hero on this card is still being presented.</summary>
    public bool IsShowingGetUi { get; private set; }

    protected override void Created() => _player.Completed += clip =>
    {
        if (clip != "turn" || !IsShowingGetUi) return;
        var info = new UIHeroGet.OpenInfo(_info._item.ID, () => IsShowingGetUi = false);
        UIManager.Instance.OpenUI(UIManager.UIName.HeroGet, info, UIManager.UIOpenMode.Add);
    };

    public void SetData(Card card)
    {
        _info = card;
        IsShowingGetUi = false;
        var config = GConfigData.Instance;
        var row = config.DItem.Info(card._item.ID);
        int hero = row.Type == DItemType.Hero ? row.ID : card.IsOwnedHero && config.DHero.TryGetHeroID(row.ID, out int owner) ? owner : 0;
        _quality_of_card = hero != 0 ? config.DHero.HeroQuality(hero) : row.Quality;
        var look = config.QualityIcon(_quality_of_card);
        _quality.Sprite = GSpriteAtlas.Instance.Icon(look.HeroCard);
        _quality_top.Sprite = GSpriteAtlas.Instance.Icon(look.HeroCardTop);
        _quality_top.Object.Active = _quality_top.Sprite != null;
        _figure.Object.Active = hero != 0;
        _img_icon.Object.Active = hero == 0;
        if (hero != 0) _figure.UpdateHero(hero);
        else _img_icon.Sprite = config.DItem.IconSprite(row.ID);
        _text_name.Content = config.DLanguage.GetString(hero != 0 ? config.DHero.Info(hero).Name : row.Name);
        _icon_num.Sprite = config.DItem.IconSprite(row.ID);
        _text_num.Content = "x" + card._item.Value.OnPicture();
        _node_num.Active = _Text_Aready_Have.Active = _Img_Icon_New.Active = false;
        _node_guang_zi.Active = _node_guang_cheng.Active = false;
        _player.Play("back");
    }

    public void Open()
    {
        IsShowingGetUi = _info.IsNewHero;
        _player.Play("turn");
    }

    /// <summary>Shows the card's number, marks and glow. Called by its clip when the card has turned far enough.</summary>
    void Effect()
    {
        _Img_Icon_New.Active = _info._isNew && !_info._isFragments;
        _Text_Aready_Have.Active = _info.IsOwnedHero;
        _node_num.Active = _info._isFragments || _info._item.Value > 1;
        _node_guang_zi.Active = _quality_of_card == DataQuality.Purple;
        _node_guang_cheng.Active = _quality_of_card == DataQuality.Orange;
        ZRAudio.Instance.PlayEffect(_quality_of_card == DataQuality.Orange ? GAudioKey.E_PUB_CHENGKA : GAudioKey.E_PUB_HERO);
    }
}
