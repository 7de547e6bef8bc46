namespace Mosslight.LocalServer.Players;

/// <summary>What many features need to know of a player: experience, region, and the last change of name.</summary>
public sealed class Profile
{
    public int Experience;
    public int Map = 1;
    public Moment RenamedAt = new();

    public int AddExperience(int gain) => Experience = (int)Math.Clamp((long)Experience + gain, 0, int.MaxValue);
}
