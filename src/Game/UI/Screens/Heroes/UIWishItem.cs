using Mosslight.Engine;

/// <summary>A hero who may be wished for. Some are locked until the player has them.</summary>
public class UIWishItem : Component
{
    [Bound] UIHeroInfo _hero_info = null!;
    [Bound] SceneObject _node_chosen = null!;
    [Bound] SceneObject _node_lock = null!;

    // How far the hero is, if the player has him already.
    [Bound] Text _text_lv = null!;
    [Bound] UIHeroStar _hero_star = null!;

    public Action<UIWishItem>? ActionClick { get; set; }
    public int HeroId => _hero_info.ID;
    public bool IsHeroLocked { get; private set; }

    public void SetData(DataPubItem row)
    {
        IsHeroLocked = row.IsPay == 1 && !GUserData.Instance.DHero.IsHasHero(row.Hero);
        _hero_info.UpdateInfo(UserData.TeamType.World, row.Hero);
        _hero_info.EnableGray(IsHeroLocked);
        _node_lock.Active = IsHeroLocked;
        _text_lv.Object.Active = _hero_star.Object.Active = GUserData.Instance.DHero.UserHeroInfo(row.Hero, out var owned);
        if (owned != null)
        {
            _text_lv.Content = GConfigData.Instance.DLanguage.GetStringFormat("main_ui_level_text", owned.Level);
            _hero_star.SetStarLight(owned.StarLevel);
        }
        ShowChosen(false);
    }

    public void ShowChosen(bool isChosen) => _node_chosen.Active = isChosen;

    void OnClick() => ActionClick?.Invoke(this);
}
