using Mosslight.Engine;

/// <summary>A hero's card: his picture, quality and profession. It knows whether he is in the team, outside it, or still to be won.</summary>
public class UIHeroInfo : Component
{
    public enum State { Team = 0, Unlock = 1, Lock = 2 }

    [Bound] Image _quality = null!;
    [Bound] Image _quality_top = null!;
    [Bound] UIHeroFigure _figure = null!;
    [Bound] Text? _text_name;
    [Bound] Image? _profession_icon;

    UserData.TeamType _team_type;

    public int ID { get; private set; } = 1;
    public State HeroState { get; private set; }
    public DataQuality Quality { get; private set; }
    public DHeroProfessions Profession { get; private set; }

    /// <param name="type">The team for which <see cref="HeroState"/> tells whether the hero is in it.</param>
    public void UpdateInfo(UserData.TeamType type, int hero)
    {
        (_team_type, ID) = (type, hero);
        UpdateState();
        var config = GConfigData.Instance;
        var row = config.DHero.Info(hero);
        if (row.Hide == 1) return;
        (Quality, Profession) = (row.Quality, row.Professions);
        var look = config.QualityIcon(Quality);
        _quality.Sprite = GSpriteAtlas.Instance.Icon(look.HeroCard);
        _quality_top.Sprite = GSpriteAtlas.Instance.Icon(look.HeroCardTop);
        _quality_top.Object.Active = _quality_top.Sprite != null;
        _figure.UpdateHero(hero);
        if (_text_name != null) _text_name.Content = config.DLanguage.GetString(row.Name);
        if (_profession_icon != null) _profession_icon.Sprite = GSpriteAtlas.Instance.Icon(config.ProfessionIcon(Profession).Icon);
    }

    public void UpdateState()
    {
        var heroes = GUserData.Instance.DHero;
        HeroState = heroes.IsTeamHero(_team_type, ID) ? State.Team : heroes.IsHasHero(ID) ? State.Unlock : State.Lock;
    }

    public void EnableGray(bool isGrey)
    {
        _quality.Grey = isGrey ? 1 : 0;
        _figure.EnableGray(isGrey);
        if (_profession_icon != null) _profession_icon.Grey = _quality.Grey;
    }
}
