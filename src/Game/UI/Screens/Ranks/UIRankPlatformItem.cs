using Mosslight.Engine;

/// <summary>A stand for one of the first places in a ranking, with the leading hero of the player who holds it, or with a guild's flag.</summary>
public class UIRankPlatformItem : Component
{
    [Bound] Text _text_name = null!;
    [Bound] UIHeroFigure _model = null!;

    /// <summary>Shown while nobody holds the place.</summary>
    [Bound] SceneObject _obj_vacancy = null!;
    [Bound] GuildFlag? _guild;

    public void Clear() => Show("--", isHero: false, isGuild: false);

    /// <param name="name">The player's name, fit to be shown, see <see cref="PlayerWords.Plain"/>.</param>
    /// <param name="hero">His leading hero. Nobody stands there for one whom only newer tables know.</param>
    public void UpdateData(string name, int hero)
    {
        bool isKnown = GConfigData.Instance.DHero.TryGetInfo(hero, out _);
        Show(name, isKnown, isGuild: false);
        if (isKnown) _model.UpdateHero(hero);
    }

    public void UpdateDataGuild(Response.GuildBossChallengeRank guild)
    {
        Show(PlayerWords.Plain(guild.name), isHero: false, isGuild: true);
        _guild?.Show(guild.flag, guild.emblem);
    }

    void Show(string name, bool isHero, bool isGuild)
    {
        _text_name.Content = name;
        _model.Object.Active = isHero;
        _obj_vacancy.Active = !isHero && !isGuild;
        if (_guild != null) _guild.Object.Active = isGuild;
    }
}
