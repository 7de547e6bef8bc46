using Mosslight.Engine;

/// <summary>A stand for one of the first places, with the leader of who holds it or his guild's emblem.</summary>
public class UIRankPlatformItem : Component
{
    [Bound] Text _text_name = null!;
    [Bound] UIHeroFigure _model = null!;

    /// <summary>Shown while nobody holds the place.</summary>
    [Bound] SceneObject _obj_vacancy = null!;
    [Bound] Image? _obj_guild_emb;

    public void Clear() => Show("--", isHero: false, isGuild: false);

    public void UpdateData(string name, int hero)
    {
        Show(name, isHero: true, isGuild: false);
        _model.UpdateHero(hero);
    }

    public void UpdateDataGuild(Response.GuildBossChallengeRank guild)
    {
        Show(guild.name, isHero: false, isGuild: true);
        if (_obj_guild_emb != null) _obj_guild_emb.Sprite = GSpriteAtlas.Instance.Icon($"emblem_{guild.emblem}");
    }

    void Show(string name, bool isHero, bool isGuild)
    {
        _text_name.Content = name;
        _model.Object.Active = isHero;
        _obj_vacancy.Active = !isHero && !isGuild;
        if (_obj_guild_emb != null) _obj_guild_emb.Object.Active = isGuild;
    }
}
