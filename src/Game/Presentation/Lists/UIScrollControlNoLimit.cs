using System.Numerics;

namespace Game;

/// <summary>A scroll view whose content may be put elsewhere in the midst of a drag, which goes on from there.</summary>
public sealed class UIScrollControlNoLimit : ScrollRect
{
    public void OnSetStartContentPosition(Vector2 targetPos) => Content?.AnchoredPosition = targetPos;
}
