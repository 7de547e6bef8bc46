using System.Runtime.ExceptionServices;
using Mosslight.Engine.Sdl;

namespace EndToEnd;

/// <summary>Tests that open the real window: one after another, never beside others.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class WindowTests
{
    public const string Name = "Window";
}

static class WindowThread
{
    /// <summary>
    /// Runs a test from the window's opening to its closing on one thread; on any other, drawing would be silently black.
    /// </summary>
    public static void Run(Action test)
    {
        if (Display.Problem() is { } problem) Assert.Skip(problem);
        ExceptionDispatchInfo? failure = null;
        var thread = new Thread(() =>
        {
            Singletons.Reset();
            try { test(); }
            catch (Exception e) { failure = ExceptionDispatchInfo.Capture(e); }
        });
        thread.Start();
        thread.Join();
        failure?.Throw();
    }

    public static byte[] Content(string path) => File("content/" + path);

    /// <summary>A file of the repository.</summary>
    public static byte[] File(string path) => System.IO.File.ReadAllBytes(Path.Combine(Repository.Root, path));
}
