using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Mosslight.Bench;

/// <summary>Measures how long a program has worked, and how long it has waited on a busy machine.</summary>
static class Processor
{
    const int ThreadClock = 3; // CLOCK_THREAD_CPUTIME_ID of Linux

    struct TimeSpec
    {
        public nint Seconds, Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, out TimeSpec time);

    /// <summary>The milliseconds that this thread has worked. Where the system doesn't tell, the time on the clock.</summary>
    public static double Milliseconds
    {
        get
        {
            if (!OperatingSystem.IsLinux() || GetTime(ThreadClock, out var time) != 0) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
            return time.Seconds * 1000.0 + time.Nanoseconds / 1e6;
        }
    }

    /// <summary>The milliseconds that a program's first thread has waited for a processor; null where the system doesn't tell.</summary>
    public static double? Queued(int program)
    {
        try { return double.Parse(File.ReadAllText($"/proc/{program}/schedstat").Split(' ')[1], CultureInfo.InvariantCulture) / 1e6; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }
}
