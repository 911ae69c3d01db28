using System.Collections;

namespace Ginkgo;

/// <summary>The canvases that can be seen, from the lowest to the topmost.</summary>
public sealed class CanvasList : IReadOnlyCollection<Canvas>
{
    readonly List<Canvas> canvases = [];

    public int Count => canvases.Count;

    internal void Add(Canvas canvas) => canvases.Add(canvas);
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>In drawing order; among equals, the one that came first lies lower.</summary>
    public List<Canvas>.Enumerator GetEnumerator()
    {
        for (var i = 1; i < canvases.Count; i++)
        {
            for (var k = i; k > 0 && canvases[k - 1].Order > canvases[k].Order; k--)
                (canvases[k - 1], canvases[k]) = (canvases[k], canvases[k - 1]);
        }
        return canvases.GetEnumerator();
    }

    IEnumerator<Canvas> IEnumerable<Canvas>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
