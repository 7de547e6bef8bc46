using Mosslight.Engine;

/// <summary>A hero's card in a list: his level, stars and name, or how far he is from being found.</summary>
public class UIHeroItem : GameBehaviour
{
    [Bound] UIHeroInfo _hero_info = null!;
    [Bound] UIHeroLevel _hero_lv = null!;
    [Bound] UIHeroStar _hero_star = null!;
    [Bound] Text _text_lv = null!;
    [Bound] Text _text_name = null!;
    [Bound] SceneObject _node_debris = null!;
    [Bound] SceneObject _node_up_tip = null!;
    [Bound] SceneObject _select_bg = null!;
    [Bound] Button _btn_synthesis = null!;

    /// <summary>Whether the heroes who are in the team are marked.</summary>
    [Bound] bool _is_show_select;

    public Action<UIHeroItem>? ActionClick { get; set; }
    public int ID => _hero_info.ID;

    protected override void Created() => _btn_synthesis.Clicked.Add(OnClickSynthesis);

    public void InitData(UserData.TeamType team, int hero)
    {
        _hero_info.UpdateInfo(team, hero);
        _hero_lv.UpdateData(hero);
        bool isOwned = GUserData.Instance.DHero.UserHeroInfo(hero, out var owned), isRecruit = HeroRoster.IsRecruit(hero);
        _hero_info.EnableGray(!isOwned);
        _text_lv.Object.Active = _hero_star.Object.Active = isOwned;
        if (isOwned)
        {
            _text_lv.Content = GConfigData.Instance.DLanguage.GetStringFormat("main_ui_level_text", owned!.Level);
            _hero_star.SetStarLight(owned.StarLevel);
        }
        _node_debris.Active = !isOwned && !isRecruit;
        _btn_synthesis.Object.Active = isRecruit;
        _node_up_tip.Active = false;
        UpdateState();
    }

    /// <summary>Checks anew whether the hero is in the team.</summary>
    public void UpdateState()
    {
        _hero_info.UpdateState();
        _select_bg.Active = _is_show_select && _hero_info.HeroState == UIHeroInfo.State.Team;
    }

    /// <summary>Shows the hero's power in place of his name.</summary>
    public void ShowPower() => _text_name.Content = GConfigData.Instance.DHero.HeroPower(ID).Grouped();

    /// <summary>Marks a hero who can gain a level or a star now.</summary>
    public void CheckCanUpState()
    {
        var heroes = GUserData.Instance.DHero;
        _node_up_tip.Active = heroes.IsHeroCanUp(ID) || heroes.IsHeroCanUpStar(ID);
    }

    void OnClick() => ActionClick?.Invoke(this);

    void OnClickSynthesis()
    {
        int hero = ID;
        GUserData.Instance.DHero.HeroFragmentSynthesis(hero,
            () => UIManager.Current?.OpenUI(UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(hero)));
    }
}
