using System.Numerics;
using System.Text;

namespace Ginkgo;

/// <summary>One character of a laid out text, with its letter and its place in the line.</summary>
public struct TextCharacter
{
    /// <summary>Where it stands in the text without tags.</summary>
    public int Index;

    public Rune Value;
    public TextStyle Style;

    internal FontFace Face;
    internal ushort Letter;

    /// <summary>The left end of its baseline, in the space of the text's rectangle.</summary>
    public Vector2 Place;
    public float Width;

    public readonly bool EndsLine => Value.Value == '\n';
}
