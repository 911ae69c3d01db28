namespace Ginkgo;

/// <summary>The wheel turns over this object or something below it.</summary>
public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}
