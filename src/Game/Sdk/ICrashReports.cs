/// <summary>Where reports of errors go; a service of the runtime. Without it they go nowhere.</summary>
public interface ICrashReports
{
    void InitCrashReport(string applicationId, bool isDebug);

    /// <param name="type">"Error", or "Exception" for one with a stack.</param>
    void PostException(string type, string condition, string stackTrace);

    // Faults made on purpose, to see whether their reports arrive.
    void TestJavaCrash();
    void TestNativeCrash();
}
