namespace Packer.Figures.Clothes;

/// <summary>A way to cut and sew.</summary>
/// <param name="Layer">Its place from the skin outwards; see <see cref="Layers"/>.</param>
/// <param name="Replaces">The layers that aren't drawn below it.</param>
/// <param name="IsOnHead">Whether it is worn on the head, where it presses hair instead of clothes.</param>
public sealed record Cut(int Layer, Action<Tailor> Sew, int[]? Replaces = null, bool IsOnHead = false);
