namespace Game;

/// <summary>The end of the log, the newest line first. A press on a line shows all of it, and where it was written.</summary>
public sealed class ViewReporter : PopWindowBase
{
    LogEntry[] entries = [];
    int written;

    UIScrollControl List => SceneObject.Find<UIScrollControl>("Panel/List")!;

    Tabs Kinds => SceneObject.Find<Tabs>("Panel/Kinds")!;

    protected override void Started()
    {
        base.Started();
        Kinds.Open(_ => Show(isInit: true));
        Every(1, () =>
        {
            // Whoever has scrolled down reads, and the lines stay where they are.
            if (written != Reporter.Written && List.GetComponent<ScrollRect>()!.NormalizedPosition.Y > .999f)
                Show(isInit: false);
        });
    }

    void Show(bool isInit)
    {
        written = Reporter.Written;
        entries = Reporter.Read(Kinds.Chosen switch { "Errors" => LogKind.Error, "Warnings" => LogKind.Warning, _ => LogKind.Log });
        List.Open(entries.Length, (index, row) =>
        {
            var entry = entries[index];
            row.SetPlainText("Words", TextMarkup.Strip(entry.Message).ReplaceLineEndings(" "));
            row.Find("Warning")!.IsActive = entry.Kind == LogKind.Warning;
            row.Find("Error")!.IsActive = entry.Kind >= LogKind.Error;
            row.SetButtonAction("", () => ShowWhole(entry));
        }, isInit);
    }

    void ShowWhole(LogEntry entry)
    {
        SceneObject.SetPlainText("Panel/Ground/Whole/Viewport/Content/Words",
            $"{TextMarkup.Strip(entry.Message)}\n{entry.Stack}".TrimEnd());
        SceneObject.Find<ScrollRect>("Panel/Ground/Whole")!.NormalizedPosition = System.Numerics.Vector2.One;
    }
}
