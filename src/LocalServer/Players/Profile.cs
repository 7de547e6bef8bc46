namespace Mosslight.LocalServer.Players;

/// <summary>What every other part of the game may want to know of a player.</summary>
public sealed class Profile
{
    public int Experience;
    public int Map = 1;
    public Moment RenamedAt = new();

    public int AddExperience(int gain) => Experience = (int)Math.Clamp((long)Experience + gain, 0, int.MaxValue);
}
