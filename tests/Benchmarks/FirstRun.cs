using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Toolchains.InProcess.Emit;

namespace Benchmarks;

/// <summary>Runs a benchmark once and cold, for what a program does only at its start.</summary>
public sealed class FirstRun : ManualConfig
{
    public FirstRun()
    {
        Add(DefaultConfig.Instance);
        AddJob(Job.Dry.WithToolchain(InProcessEmitToolchain.Instance));
        UnionRule = ConfigUnionRule.AlwaysUseLocal;
        ArtifactsPath = "artifacts/benchmarks";
    }
}
