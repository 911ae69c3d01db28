using Flows;
using Xunit.Sdk;
using Xunit.v3;

namespace FlowsTests;

/// <summary>Begins with the flow that takes longest: at the end everybody would wait for it alone.</summary>
public sealed class LongestFirst : ITestCaseOrderer
{
    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> testCases) where T : notnull, ITestCase =>
        [.. testCases.OrderByDescending(test => test.TestCaseDisplayName.Contains(nameof(EveryMode)))];
}
