using System.Collections.Concurrent;

namespace Packer;

/// <summary>All faults of a run. Packing goes on after each, so that one run names them all.</summary>
public sealed class FaultList
{
    readonly ConcurrentBag<Fault> faults = [];

    public bool IsEmpty => faults.IsEmpty;

    public IEnumerable<Fault> InOrder => faults.Distinct()
        .OrderBy(fault => fault.File, StringComparer.Ordinal)
        .ThenBy(fault => fault.Line)
        .ThenBy(fault => fault.Sentence, StringComparer.Ordinal);

    public void Add(string file, int line, string sentence, int column = 0) => faults.Add(new(file, line, sentence, column));
}
