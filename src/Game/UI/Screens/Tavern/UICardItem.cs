using Mosslight.Engine;

/// <summary>A card on the tavern's board.</summary>
public class UICardItem : Component
{
    /// <summary>The picture of the tag for heroes of one quality. The number of fragments stands on the tag.</summary>
    public sealed class TagLook
    {
        [Bound] public DataQuality Quality;
        [Bound] public Sprite Sprite = null!;
    }

    [Bound] TagLook[] _tags = [];
    [Bound] Image _image_tag = null!;
    [Bound] UIHeroInfo _hero_info = null!;
    [Bound] Text _text_number = null!;
    [Bound] Text _text_lv = null!;
    [Bound] SceneObject _obj_new = null!;
    [Bound] SceneObject _node_get = null!;

    // Glow behind the best cards.
    [Bound] SceneObject _node_guang_zi = null!;
    [Bound] SceneObject _node_guang_cheng = null!;

    // Shown for an empty place, and for one with a card.
    [Bound] SceneObject _obj_none = null!;
    [Bound] SceneObject _obj_node = null!;

    public Action<int>? ActionClick { get; set; }
    public int Hero { get; private set; }
    public bool IsGet { get; private set; }

    /// <summary>Whether the hero was not the player's own when he last came to the board.</summary>
    public bool IsNew { get; private set; }
    public float PositionX => Object.Rect!.Offset.X;

    /// <summary>Shows a card. The place stays empty for a hero whom only newer tables know.</summary>
    public void InitLocalData(Response.PubHeroCard card)
    {
        if (!GConfigData.Instance.DHero.TryGetInfo(card.Hero, out _))
        {
            SetNone();
            return;
        }
        Hero = card.Hero;
        _obj_none.Active = false;
        _obj_node.Active = true;
        _hero_info.UpdateInfo(UserData.TeamType.World, Hero);
        _node_guang_zi.Active = _hero_info.Quality == DataQuality.Purple;
        _node_guang_cheng.Active = _hero_info.Quality == DataQuality.Orange;
        _image_tag.Sprite = Array.Find(_tags, tag => tag.Quality == _hero_info.Quality)?.Sprite;

        UpdateOwned();
        UpdateGet(card.IsGet);
    }

    /// <summary>Shows whether the player has the hero already. He may have drawn him on another tab since the cards were dealt.</summary>
    public void UpdateOwned()
    {
        bool isOwned = GUserData.Instance.DHero.UserHeroInfo(Hero, out var owned);
        IsNew = !isOwned;
        _obj_new.Active = IsNew;
        _text_lv.Content = ZRString.Format("Lv.{0}", isOwned ? owned!.Level : 1);
    }

    public void UpdateNumber(int multiple)
    {
        if (Hero == 0) return;
        _text_number.Content = ZRString.Format("x{0}", GConfigData.Instance.DHero.Info(Hero).FragmentsNum * multiple);
    }

    public void GetCard() => UpdateGet(true);

    void UpdateGet(bool isGet)
    {
        IsGet = isGet;
        _hero_info.EnableGray(isGet);
        _image_tag.Grey = isGet ? 1 : 0;
        _node_get.Active = isGet;
    }

    public void SetNone()
    {
        Hero = 0;
        _obj_none.Active = true;
        _obj_node.Active = false;
    }

    void OnClick()
    {
        if (Hero != 0) ActionClick?.Invoke(Hero);
    }
}
