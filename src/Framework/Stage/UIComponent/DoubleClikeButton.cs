using Ginkgo;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>A button that also tells when it is pressed twice in 399 milliseconds. A third press in that time is a second pair.</summary>
public sealed class DoubleClikeButton : Button
{
    const int LongestMilliseconds = 399;

    DateTimeOffset? m_firstTime, m_SecondTime;

    public ClickEvent OnDoubleClick { get; set; } = new();

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (m_firstTime == null)
            m_firstTime = Application.Clock.GetLocalNow();
        else
            m_SecondTime = Application.Clock.GetLocalNow();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (m_SecondTime - m_firstTime is not { } between)
            return;
        if ((int)between.TotalMilliseconds <= LongestMilliseconds)
            OnDoubleClick.Invoke();
        else
            m_firstTime = m_SecondTime = null;
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        m_firstTime = m_SecondTime = null;
    }
}
