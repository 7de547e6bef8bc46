using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Mosslight.Bench;

/// <summary>The time that this thread has worked, without the waits for a busy machine's processors. Where no such clock is known, time itself.</summary>
static class Processor
{
    const int ThreadClock = 3;      // CLOCK_THREAD_CPUTIME_ID of Linux

    struct TimeSpec
    {
        public nint Seconds, Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, out TimeSpec time);

    public static double Milliseconds
    {
        get
        {
            if (!OperatingSystem.IsLinux() || GetTime(ThreadClock, out var time) != 0) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
            return time.Seconds * 1000.0 + time.Nanoseconds / 1e6;
        }
    }
}
