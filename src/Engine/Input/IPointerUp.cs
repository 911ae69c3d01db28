namespace Ginkgo;

/// <summary>The pointer that was pressed here is released, wherever it is, or goes over into a drag of something else.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}
