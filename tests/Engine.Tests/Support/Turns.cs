using Xunit.Sdk;
using Xunit.v3;

// Clocks, routines, tweens and the like are one of a kind in a process, so the tests take turns.
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: TestCollectionOrderer<Quellmoor.Engine.Tests.Turns>]
[assembly: TestMethodOrderer<Quellmoor.Engine.Tests.Turns>]
[assembly: TestCaseOrderer<Quellmoor.Engine.Tests.Turns>]

namespace Quellmoor.Engine.Tests;

/// <summary>
/// By name, so that every machine runs the tests in the same order; by itself the runner's hangs on the project's folder.
/// TEST_ORDER=7 shuffles them: whatever then fails hears of the tests before it.
/// </summary>
internal sealed class Turns : ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    private static readonly Random? _shuffle =
        int.TryParse(Environment.GetEnvironmentVariable("TEST_ORDER"), out var seed) ? new Random(seed) : null;

    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections) where T : ITestCollection =>
        Order(collections, collection => collection.TestCollectionDisplayName);

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> methods) where T : notnull, ITestMethod =>
        Order(methods, method => method?.MethodName);

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> cases) where T : notnull, ITestCase =>
        Order(cases, test => test.TestCaseDisplayName);

    private static T[] Order<T>(IReadOnlyCollection<T> all, Func<T, string?> name)
    {
        var ordered = all.OrderBy(name, StringComparer.Ordinal).ToArray();
        _shuffle?.Shuffle(ordered);
        return ordered;
    }
}
