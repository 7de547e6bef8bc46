using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer<ByName>]
[assembly: TestMethodOrderer<ByName>]
[assembly: TestCaseOrderer<ByName>]

/// <summary>
/// Runs the tests in the order of their names. By itself the order depends on the folder that they lie in, and on chance, and a test that minds
/// what was played before it would fail on one machine only.
/// </summary>
public sealed class ByName : ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> all) where T : ITestCollection =>
        [.. all.OrderBy(static one => one.TestCollectionDisplayName, StringComparer.Ordinal)];

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> all) where T : notnull, ITestMethod =>
        [.. all.OrderBy(static one => one?.MethodName, StringComparer.Ordinal)];

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> all) where T : notnull, ITestCase =>
        [.. all.OrderBy(static one => one.TestCaseDisplayName, StringComparer.Ordinal)];
}
