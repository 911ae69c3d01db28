namespace Game;

/// <summary>Counts the errors in a corner of the game; a press opens the log.</summary>
public sealed class ReporterBadge : Component
{
    int shown = -1;

    protected override void Started() => SceneObject.Find<Button>("Open")!.OnClick.Add(() =>
    {
        if (ScreenManager.Instance.FindMenu<ViewReporter>() == null)
            ScreenManager.Instance.CreateMenu("UIReporter");
    });

    protected override void EachFrame()
    {
        if (shown == Reporter.Errors)
            return;
        shown = Reporter.Errors;
        SceneObject.Find("Open/Errors")!.IsActive = shown > 0;
        SceneObject.Find<Text>("Open/Errors/Text")!.Content = shown > 99 ? "99+" : $"{shown}";
    }
}
