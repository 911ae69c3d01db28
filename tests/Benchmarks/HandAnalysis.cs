using BenchmarkDotNet.Attributes;
using Game.Fight;

namespace Benchmarks;

/// <summary>Finds all groups of a dealt hand.</summary>
[MemoryDiagnoser]
public class HandAnalysis
{
    readonly List<Card> twos = [new(2), new(15), new(28), new(41)];
    List<Card> hand = [];

    [Params(0, 1, 2, 4)]
    public int WildCards { get; set; }

    /// <summary>A mixed hand: pairs, runs and a long suit, in which wild cards take the place of the last cards.</summary>
    [GlobalSetup]
    public void Deal()
    {
        int[] others = [3, 16, 4, 18, 6, 33, 47, 9, 22, 36, 50, 12, 39];
        hand = [.. twos.Take(WildCards), .. others.Take(13 - WildCards).Select(id => new Card(id))];
    }

    [Benchmark]
    public object AllGroups() => new CardAnalyzer().Analyze(hand, twos);
}
