namespace Ginkgo;

/// <summary>The pointer moves during a drag that began here.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}
