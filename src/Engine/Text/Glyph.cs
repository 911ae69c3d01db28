using System.Numerics;

namespace Ginkgo;

/// <summary>A drawn letter: where it lies on its page, and where it stands from its origin, both in pixels; y points up.</summary>
/// <param name="Page">None for letters that leave no mark.</param>
readonly record struct Glyph(GlyphPage? Page, Rect Place, Vector2 UvBottomLeft, Vector2 UvTopRight);
