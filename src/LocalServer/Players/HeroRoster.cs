namespace Mosslight.LocalServer.Players;

/// <summary>The heroes a player has. <see cref="Call.Heroes"/> adds the one whom everybody has from the start.</summary>
public sealed class HeroRoster
{
    public List<Response.Hero> Heroes = [];

    public bool Has(int id) => Heroes.Exists(hero => hero.ID == id);

    public Response.Hero Join(int id)
    {
        var hero = Heroes.Find(hero => hero.ID == id);
        if (hero == null) Heroes.Add(hero = new Response.Hero { ID = id, Level = 1 });
        return hero;
    }
}
