/// <summary>
/// Files of the tests that tell in words what should happen. After a change that is meant, MOSSLIGHT_ACCEPT=1 writes them anew, and their differences tell
/// whether all is well.
/// </summary>
public static class Written
{
    const string Step = "> ";

    static string Place(string file) => Path.Combine(Repository.Root, "tests", file);

    /// <summary>The files in a folder.</summary>
    public static IEnumerable<string> In(string folder) => Directory.GetFiles(Place(folder), "*.txt").Select(static file => Path.GetFileName(file)).Order();

    /// <summary>The lines that ask for something to be done. What should come of each stands below it.</summary>
    public static IEnumerable<string> Steps(string file) => File.ReadAllLines(Place(file)).Where(IsStep);

    /// <summary>The words of a step.</summary>
    public static string[] Words(string step, int most = int.MaxValue) => step[Step.Length..].Split(' ', most);

    static bool IsStep(string line) => line.StartsWith(Step, StringComparison.Ordinal);

    /// <summary>Compares what has happened with what a file says.</summary>
    /// <param name="isLike">Whether two lines say the same though they differ a little; null if they never do.</param>
    public static void Check(string file, IReadOnlyList<string> told, Func<string, string, bool>? isLike = null)
    {
        string[] expected = File.Exists(Place(file)) ? File.ReadAllLines(Place(file)) : [];
        int same = 0;
        while (same < told.Count && Old(same, same) != null) same++;
        // Below a place where lines are new or gone, the old ones are found by counting from the end.
        string[] now = [.. told.Select((line, i) => Old(i, i < same ? i : i + expected.Length - told.Count) ?? line)];
        if (Environment.GetEnvironmentVariable("MOSSLIGHT_ACCEPT") == "1") File.WriteAllLines(Place(file), now);
        else if (!now.SequenceEqual(expected)) throw new InvalidDataException(Difference(file, expected, now));

        string? Old(int i, int place) => place >= 0 && place < expected.Length
            && (told[i] == expected[place] || isLike?.Invoke(told[i], expected[place]) == true) ? expected[place] : null;
    }

    static string Difference(string file, string[] expected, string[] now)
    {
        int i = 0;
        while (i < expected.Length && i < now.Length && expected[i] == now[i]) i++;
        return string.Join('\n',
        [
            $"tests/{file}, line {i + 1}" + (now.Take(i).LastOrDefault(IsStep) is { } step ? $", after \"{step[Step.Length..]}\"" : ""),
            "Expected:", .. Some(expected), "Was:", .. Some(now), "MOSSLIGHT_ACCEPT=1 takes over what is meant to be so."
        ]);

        IEnumerable<string> Some(string[] lines) => lines.Skip(i).Take(4).Select(static line => "    " + line.Trim());
    }
}
