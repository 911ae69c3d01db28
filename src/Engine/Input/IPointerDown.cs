namespace Ginkgo;

/// <summary>The pointer is pressed over this object or something below it.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}
