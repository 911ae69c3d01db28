using Flows;

// Flows are programs of their own, and each waits for most of its time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]

namespace FlowsTests;

[TestCaseOrderer(typeof(LongestFirst))]
public sealed class FlowTests
{
    public static TheoryData<string> All => [.. typeof(Flow).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Flow)) && type.GetConstructor([]) != null).Select(type => type.Name)];

    /// <summary>Each flow is played in a program of its own.</summary>
    [Theory]
    [MemberData(nameof(All))]
    public async Task The_flow_ends_well(string flow)
    {
        using var game = new GameProcess("Flows.dll", flow);
        Assert.True(await game.End() == 0, game.Output);
    }
}
