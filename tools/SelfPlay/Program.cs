/*
 * Runs RoughPlay or Days as the options ask, and exits with 0 on success, 1 on failure or a
 * FormatException.
 */
using System.Globalization;
using Mosslight.Engine;
using Mosslight.SelfPlay;
using Mosslight.SelfPlay.Rough;

// Keeps the decimal point the same on any machine, in threads started later too.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
try
{
    var options = Options.Read(args);
    if (options.Help)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }
    // Returns before the log handler below is attached, since rough play adds its own.
    if (options.Rough != null) return RoughPlay.Run(options) ? 0 : 1;
    var diary = new Diary(Console.WriteLine) { Listener = options.Tell ? Console.WriteLine : null };
    Log.Written += entry =>
    {
        if (entry.Level != LogLevel.Info) Console.WriteLine($"{diary.Clock:F2} {entry.Level}: {entry.Message} {entry.Stack}");
    };
    return new Days(options, diary).Live() ? 0 : 1;
}
catch (FormatException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
