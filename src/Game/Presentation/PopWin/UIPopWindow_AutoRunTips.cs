/*
 * Shows a number that falls by one each second once StartCount is called, while a ring runs empty
 * over the same time; at the end it runs the callback and closes.
 */
namespace Game;

/// <summary>Counts down to something that happens by itself.</summary>
public sealed class UIPopWindow_AutoRunTips : PopWindowBase
{
    float m_Time;
    Action? callBack;

    /// <summary>What is about to happen, as a small heading.</summary>
    public string Content { set => SetText("Panel/Content", value); }

    protected override bool EnableCloseMask => false;

    public void StartCount(float t, Action? e, string tips)
    {
        (m_Time, callBack) = (t, e);
        SetText("Panel/Tips", tips);
        ShowCount();
        SceneObject.Find<Image>("Panel/Ring")?.FillTo(0, t).Eased(Easing.Linear);
        PopWindow(0);
        Every(1, Tick);
    }

    protected override void Created()
    {
        AutoPopWindow = false;
        base.Created();
    }

    void Tick()
    {
        m_Time--;
        ShowCount();
        // From 3 it shows 2, 1, 0 and ends at the third tick; 2.5 takes three ticks too.
        if (m_Time > 0)
            return;
        // Stopped before the callback runs, so that no later tick can run it again.
        CancelTimers();
        callBack?.Invoke();
        Close();
    }

    void ShowCount() => SetText("Panel/Count", $"{m_Time}s");
}
