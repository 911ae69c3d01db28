namespace Ginkgo;

/// <summary>How long something wants to be along one axis.</summary>
/// <param name="Flexible">Its share of the room that is left over when all have what they prefer.</param>
public readonly record struct Extent(float Least, float Preferred, float Flexible = 0)
{
    public static Extent Exactly(float length) => new(length, length);
}
