namespace Ginkgo;

/// <summary>The pointer leaves this object.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
