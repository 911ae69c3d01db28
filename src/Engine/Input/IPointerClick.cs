namespace Ginkgo;

/// <summary>The pointer was pressed and released here without a drag in between; comes after the release.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
