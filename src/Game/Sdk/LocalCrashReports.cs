using System.Globalization;
using Mosslight.Engine;

/// <summary>Keeps reports of errors in a file on this machine, for players who want to send them in.</summary>
public sealed class LocalCrashReports(string file) : ICrashReports
{
    /// <summary>The size in bytes at which the file counts as full: a program that fails in every frame must not fill the disk.</summary>
    const long LargestFile = 1 << 20;

    readonly Lock writing = new(); // any thread may log
    string application = "";

    /// <summary>Whether nothing more goes into the file and the next start makes a new one. About links, see <see cref="SafeFile.Create"/>.</summary>
    bool IsClosed => new FileInfo(file) is { LinkTarget: not null } or { Exists: true, Length: >= LargestFile };

    public void InitCrashReport(string applicationId, bool isDebug)
    {
        application = $"{applicationId} {GVersion.Instance.Version}_{GVersion.Instance.Build}";
        try { if (IsClosed) File.Delete(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* another program has it open; the next start tries again */ }
    }

    public void PostException(string type, string condition, string stackTrace)
    {
        string time = DateTime.UtcNow.ToString("u", CultureInfo.InvariantCulture);
        lock (writing)
            try
            {
                if (!IsClosed) File.AppendAllText(file, $"{time} {application} {type}: {condition}\n{stackTrace}\n\n");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // On a full disk there is no report either; the console still has it.
            }
    }

    public void TestJavaCrash() => Test("The managed code");
    public void TestNativeCrash() => Test("The native code");

    void Test(string part) => PostException("Exception", part + " has failed on purpose", Environment.StackTrace);
}
