namespace Ginkgo;

/// <summary>The pointer comes over this object or something below it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}
