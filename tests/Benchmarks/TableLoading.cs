using BenchmarkDotNet.Attributes;
using Game;
using Ginkgo;

namespace Benchmarks;

/// <summary>Reads all tables from the packed archive, for the first time in this process.</summary>
[Config(typeof(FirstRun))]
public class TableLoading
{
    [GlobalSetup]
    public void OpenArchive() => ArchiveTable.Open("artifacts/game/asset.swf");

    [Benchmark]
    public object AllTables() => DataManager.Instance;
}
