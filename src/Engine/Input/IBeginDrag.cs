namespace Ginkgo;

/// <summary>The pressed pointer has moved far enough to be a drag.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}
