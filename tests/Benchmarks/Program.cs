/*
 * Chooses a hand-written measurement by the arguments, or else passes them to BenchmarkDotNet with
 * a short job that runs within this process.
 */
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Benchmarks;

switch (args)
{
    // Needs exactly three arguments; with any other number, "start" ends up in the default branch.
    case ["start", var before, var after]:
        Start.Compare(before, after);
        break;
    case ["windows"]:
        new Windows().Tour();
        break;
    case ["figures"]:
        FigureCosts.Compare();
        break;
    case ["packing"]:
        Packing.Measure();
        break;
    default:
        var shortRun = Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance);
        BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly)
            .Run(args, DefaultConfig.Instance.AddJob(shortRun).WithArtifactsPath("artifacts/benchmarks"));
        break;
}
