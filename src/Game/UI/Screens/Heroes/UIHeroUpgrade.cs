using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>
/// One hero at a time, out of a list that the player can leaf through: his level on one page, his stars and skills on the other.
/// </summary>
public class UIHeroUpgrade : UIBase
{
    /// <param name="IsCanUpgrade">Whether a missing hero has a button that leads to the tavern.</param>
    public sealed record OpenInfo(int CurrentIndex, int[] ArrHero, bool IsCanUpgrade)
    {
        /// <summary>The place in the list. It moves as the player leafs, so that the window comes back with the hero whom he has left.</summary>
        public int CurrentIndex { get; set; } = CurrentIndex;

        /// <summary>The hero to show; 0 when there is none.</summary>
        public int CurrentHero => CurrentIndex >= 0 && CurrentIndex < ArrHero.Length ? ArrHero[CurrentIndex] : 0;
    }

    const int LevelPage = 1, StarPage = 2;

    const int TavernBuilding = 2003;

    [Bound] UIHeroFigure _hero_ui_model = null!;
    [Bound] Image _stage = null!;
    [Bound] Image _profession_icon = null!;
    [Bound] Text _hero_name = null!;
    [Bound] Text _hero_quality = null!;
    [Bound] Text _hero_power = null!;
    [Bound] UIHeroStar _ui_hero_star_top = null!;
    [Bound] SceneObject _btn_arrow_left = null!;
    [Bound] SceneObject _btn_arrow_right = null!;
    [Bound] SceneObject _node_btn_get = null!;
    [Bound] SceneObject _star_red_dot = null!;
    [Bound] UINav _ui_nav = null!;
    [Bound] UIHeroLevelPage _level_page = null!;
    [Bound] UIHeroStarPage _star_page = null!;
    [Bound] UIHeroUpgradeSuccess _success = null!;

    /// <summary>The effect that rises around the hero after an upgrade.</summary>
    [Bound] Skeleton _effect = null!;

    /// <summary>The least seconds between two upgrades.</summary>
    [Bound] float _invoke_time = 0.5f;

    OpenInfo _info = new(0, [], IsCanUpgrade: false);
    bool _canClick = true;
    int _hero_of_power;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    int Hero => _info.CurrentHero;

    protected override void Created()
    {
        base.Created();
        _ui_nav.ActionClick = _ => Refresh();
        _effect.Completed += _ => _effect.Object.Active = false;
        Listen(GUserDataItem.ItemEventKey(KnownItem.Food), RefreshIfOpen); // food comes in by itself
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _canClick = true;
        _info = value is OpenInfo info ? info : new(0, [.. Player.DHero.UserHeros()], IsCanUpgrade: true);
        _success.Close();
        ShowHero();
        _ui_nav.Clickitems(IsComingBack ? _ui_nav.CurrentKey : Player.DHero.IsHeroCanUpStar(Hero) ? StarPage : LevelPage);
    }

    protected override void DoClose() => _success.Close();

    void OnClickLeft() => Leaf(-1);
    void OnClickRight() => Leaf(1);

    void Leaf(int way)
    {
        _info.CurrentIndex += way;
        ShowHero();
        Refresh();
    }

    void ShowHero()
    {
        _effect.Object.Active = false; // it belongs to the hero who was shown before
        _btn_arrow_left.Active = _info.CurrentIndex > 0;
        _btn_arrow_right.Active = _info.CurrentIndex < _info.ArrHero.Length - 1;
        if (Hero == 0) return;
        var row = Config.DHero.Info(Hero);
        var look = Config.QualityIcon(row.Quality);
        _stage.Sprite = GSpriteAtlas.Instance.Icon(look.HeroCard);
        _profession_icon.Sprite = GSpriteAtlas.Instance.Icon(Config.ProfessionIcon(row.Professions).Icon);
        _hero_name.Content = Config.DLanguage.GetString(row.Name);
        _hero_name.Colour = look.PackDetailColor;
        _hero_quality.Content = Config.DLanguage.GetString(HeroWords.Quality(row.Quality));
        _hero_ui_model.UpdateHero(Hero);
    }

    void RefreshIfOpen()
    {
        if (IsSelf) Refresh();
    }

    void Refresh()
    {
        if (Hero == 0) return;
        bool isOwned = Player.DHero.UserHeroInfo(Hero, out var owned);
        _ui_hero_star_top.SetStarLight(owned?.StarLevel ?? 0);
        RollingNumber.On(_hero_power).Show(Config.DHero.HeroPower(Hero), isRolling: Hero == _hero_of_power);
        _hero_of_power = Hero;
        _hero_ui_model.EnableGray(!isOwned);
        _star_red_dot.Active = Player.DHero.IsHeroCanUpStar(Hero);
        _node_btn_get.Active = !isOwned && _info.IsCanUpgrade && Player.DBuilding.IsHasBuilding(TavernBuilding);
        _level_page.Object.Active = _ui_nav.CurrentKey == LevelPage;
        _star_page.Object.Active = _ui_nav.CurrentKey == StarPage;
        if (_level_page.Object.Active) _level_page.UpdateData(Hero, isBare: _node_btn_get.Active);
        else _star_page.UpdateData(Hero);
    }

    void OnClickGet() => UIManager.Instance.OpenUI(Window.Pub);

    void OnClickUpgrade() => Upgrade(owned =>
    {
        if (!_level_page.CanUpgrade()) return;
        int attack = Attack(owned), life = Life(owned);
        Player.DHero.ServerHeroUpgrade(owned.ID, () =>
        {
            Player.DTask.TaskEvent(DataTaskTargetType.Hero, (int)DataTaskHeroType.Upgrade, owned.ID, owned.Level);
            Player.DItem.SyncServer();
            if (!Celebrate()) return;
            if (Config.DHero.IsHeroNeedBreak(owned.Level)) _success.ShowBreak(owned, attack, life);
        });
    });

    void OnClickUpgradeStar() => Upgrade(owned =>
    {
        if (!_star_page.CanUpgrade()) return;
        int attack = Attack(owned), life = Life(owned);
        Player.DHero.ServerHeroUpgradeStar(owned.ID, () =>
        {
            if (Celebrate()) _success.ShowStar(owned, attack, life);
        });
    });

    /// <summary>Sends the player's gains to the server, so that they can be spent, and then upgrades the hero if he is still shown.</summary>
    void Upgrade(Action<UserData.Hero> upgrade)
    {
        if (!_canClick) return;
        _canClick = false;
        Later(AllowClick, _invoke_time * Runtime.Clock.Scale);
        int hero = Hero;
        Player.DItem.SyncServer(() =>
        {
            if (hero == Hero && Player.DHero.UserHeroInfo(hero, out var owned)) upgrade(owned);
        });
    }

    void AllowClick() => _canClick = true;

    /// <returns>False if the window was closed before the server answered.</returns>
    bool Celebrate()
    {
        ZRAudio.Instance.PlayEffect(GAudioKey.E_HERO_LEVEL_UP);
        if (!IsSelf) return false;
        Refresh();
        _effect.Object.Active = true;
        _effect.Play(_effect.Clip, loop: false);
        return true;
    }

    static int Attack(UserData.Hero hero) => Config.DHero.HeroAttack(hero.ID, hero.Level, hero.StarLevel);
    static int Life(UserData.Hero hero) => Config.DHero.HeroLife(hero.ID, hero.Level, hero.StarLevel);

    /// <summary>The button for the next level, at which guides point.</summary>
    public SceneObject GetGuideLevel() => _level_page.GuideLevel;
}
