namespace Ginkgo;

/// <summary>The pointer is released after a drag.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}
