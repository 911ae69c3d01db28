using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>The quads of one graphic, back to front. It keeps its room, so that drawing again allocates nothing.</summary>
public sealed class QuadList
{
    readonly List<Quad> quads = [];

    public int Count => quads.Count;

    /// <summary>The quads themselves, to be read or changed in place until the next one is added.</summary>
    public Span<Quad> Quads => CollectionsMarshal.AsSpan(quads);

    /// <summary>The quads lie on whole pixels, as letters do. The canvas then puts the graphic's origin on a whole pixel too.</summary>
    public bool IsOnPixels { get; set; }

    public void Add(in Quad quad) => quads.Add(quad);

    public void Clear()
    {
        quads.Clear();
        IsOnPixels = false;
    }
}
