/// <summary>What a player is shown, as written in files below the tests' folder.</summary>
static class Written
{
    /// <summary>
    /// Compares what was shown with what stands in a file. After a change that is meant to be seen, MOSSLIGHT_ACCEPT=1 writes the file anew.
    /// </summary>
    public static void Check(string file, IReadOnlyList<string> shown)
    {
        string path = Path.Combine(Repository.Root, "tests/Game.Tests", file);
        if (Environment.GetEnvironmentVariable("MOSSLIGHT_ACCEPT") == "1") File.WriteAllLines(path, shown);
        else Assert.Equal(File.ReadAllLines(path), shown);
    }
}
