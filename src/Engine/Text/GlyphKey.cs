namespace Ginkgo;

/// <summary>Everything that makes a drawn letter differ from another.</summary>
/// <param name="Size">In pixels for each em.</param>
/// <param name="Shift">How far it begins to the right of a whole pixel.</param>
/// <param name="Outline">How far the letter is made to reach beyond its edges, in pixels.</param>
/// <param name="Lightness">Of its colour, in few steps: light letters on dark are drawn stronger, or they look thin.</param>
readonly record struct GlyphKey(FontFace Face, ushort Letter, float Size, float Shift, bool IsSlanted, float Outline, float Lightness);
