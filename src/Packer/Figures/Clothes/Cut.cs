namespace Packer.Figures.Clothes;

/// <summary>A way to cut and sew.</summary>
/// <param name="Layer">Its place from the skin outwards; see <see cref="Layers"/>.</param>
/// <param name="IsOnHead">Whether it is worn on the head, where it presses hair instead of clothes.</param>
public sealed record Cut(int Layer, Action<Tailor> Sew, bool IsOnHead = false);
