namespace Ginkgo;

/// <summary>The children of a transform as they were when asked for: loops may add and destroy children meanwhile.</summary>
public readonly struct ChildList(Transform[] items, int count)
{
    public int Count => count;

    public Transform this[int index] => index < count ? items[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public ReadOnlySpan<Transform>.Enumerator GetEnumerator() => AsSpan().GetEnumerator();

    public ReadOnlySpan<Transform> AsSpan() => items.AsSpan(0, count);

    public Transform[] ToArray() => AsSpan().ToArray();
}
