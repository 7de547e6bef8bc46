using Mosslight.Engine;

/// <summary>Listens to those who speak in boxes and windows, and taps them on.</summary>
static class Spoken
{
    /// <summary>Notes who speaks and what he says, and goes on to the next line.</summary>
    /// <param name="cover">The name of what is tapped, behind the speech.</param>
    public static void Hear(Driver driver, string cover, List<string> told)
    {
        var texts = new List<Text>();
        driver.Find(cover)!.Parent!.GetAll(texts);
        // What he says stands before his name. The other texts are hints.
        Note(told, string.Join(": ", texts.Where(static text => text.Object.Name == "Text").Select(static text => text.Content).Reverse()));
        driver.Tap(cover);
    }

    /// <summary>Notes something that may last longer than one look at it.</summary>
    public static void Note(List<string> told, string what)
    {
        if (told.Count == 0 || told[^1] != what) told.Add(what);
    }
}
