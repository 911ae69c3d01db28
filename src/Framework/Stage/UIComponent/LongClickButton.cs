using Ginkgo;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>A button that also tells when it is held for long, and when the pointer rests on it.</summary>
public sealed class LongClickButton : Button
{
    const float StaySeconds = .1f;

    Ginkgo.Timer? press, stay;

    public ClickEvent OnLongButtonClick { get; set; } = new();
    public ClickEvent OnLongStayClick { get; set; } = new();

    /// <summary>How long a long press is, in milliseconds.</summary>
    public int ms { get; set; } = 1200;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        press?.Cancel();
        press = After(ms / 1000f, () => OnLongButtonClick.Invoke());
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        press?.Cancel();
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        stay?.Cancel();
        stay = After(StaySeconds, () => OnLongStayClick.Invoke());
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        press?.Cancel();
        stay?.Cancel();
    }
}
