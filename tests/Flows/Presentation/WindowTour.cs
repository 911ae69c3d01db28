using System.Reflection;
using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// Opens windows of the lobby as buttons do, closes them again, and names what is wrong:
/// missing parts, dead buttons, lost failures, and whatever stays behind.
/// </summary>
sealed class WindowTour(Player player)
{
    readonly List<string> faults = [];
    string open = "the lobby";

    /// <summary>Gives the faults, each with the name of its window.</summary>
    public async Task<IReadOnlyList<string>> Visit(IEnumerable<string> windows)
    {
        // Until the lobby has come to rest.
        await player.Wait(2);
        ClearAway();
        Log.Written += Note;
        NoteCovered(Scene.Current.Find("UIMainInterface(Clone)")!);

        foreach (var name in windows)
        {
            open = name;
            var before = Listeners();
            ScreenManager.Instance.CreateMenu(name);
            await WaitAndNoteSamples(1);
            foreach (var window in Windows())
            {
                // What a window shows over itself covers it by right.
                if (HitSceenEffect.FindWindow() == window)
                    NoteCovered(window.SceneObject);
                await PressTabs(window.SceneObject);
                if (window.SceneObject.GetComponentsBelow<Button>().Find(IsForClosing) is { } close)
                {
                    close.Click();
                    await player.Wait(.3f);
                    if (window.IsAlive())
                        Add($"{close.SceneObject.Path} doesn't close it");
                }
                if (window.IsAlive())
                    window.Close();
            }

            await player.Wait(.3f);
            foreach (var left in Listeners().Except(before))
                Add($"closed, it still listens to {left}");
            ClearAway();
        }

        Log.Written -= Note;
        return [.. faults.Distinct()];
    }

    static IL_UIBase[] Windows() =>
    [
        .. Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<IWindow>(withHidden: true))
            .OfType<IL_UIBase>().Where(window => window is not Game.Hall.ViewMainInterface),
    ];

    /// <summary>
    /// For a moment players see nothing where the template has a sample and words come only later,
    /// such as with an answer.
    /// </summary>
    async Task WaitAndNoteSamples(float seconds)
    {
        await Task.Yield();
        var samples = Windows().SelectMany(window => window.SceneObject.GetComponentsBelow<Text>())
            .Where(text => text.IsSample && text.Content != "")
            .Select(text => (Text: text, text.Content)).ToArray();
        await player.Wait(seconds);
        // A sample that stays belongs to a window that others fill when they open it.
        foreach (var (text, sample) in samples.Where(sample => sample.Text.IsAlive() && !sample.Text.IsSample))
            Add($"{text.SceneObject.Path} begins without words in place of \"{sample}\"");
    }

    async Task PressTabs(SceneObject window)
    {
        foreach (var tab in window.GetComponentsBelow<Tabs>().SelectMany(tabs => tabs.SceneObject.GetComponentsBelow<Button>()).Reverse())
        {
            tab.Click();
            await WaitAndNoteSamples(.1f);
        }
    }

    /// <summary>A close button that does something else, too, has a second listener; that of a notice quits the program.</summary>
    static bool IsForClosing(Button button) => button.Name is "Close" or "Back" && button.IsUsable && button.OnClick.Count == 1;

    /// <summary>Failures in tasks that nobody awaits are told of only now.</summary>
    static void ClearAway()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }

    void Note(LogEntry entry)
    {
        if (entry.Kind != LogKind.Log)
            Add(entry.Message);
    }

    void Add(string fault)
    {
        lock (faults)
            faults.Add($"{open}: {fault}");
    }

    /// <summary>
    /// A button with something else over its middle looks alive and does nothing.
    /// Lists may cut theirs off, and a ground that closes has its window on it.
    /// </summary>
    void NoteCovered(SceneObject screen)
    {
        var buttons = screen.GetComponentsBelow<Button>().Where(button => button.IsUsable
            && button.RectTransform.Size.X < UIRoot.Instance.CanvasSize.X
            && button.SceneObject.GetComponentAbove<ScrollRect>() == null);
        foreach (var button in buttons)
        {
            var middle = Scene.Current.Screen.FromWorld(button.RectTransform.ToWorld(new(button.RectTransform.Rect.Center, 0)));
            if (Scene.Current.Input.HitTest(middle) is { } hit && !hit.Transform.IsBelow(button.Transform))
                Add($"{button.SceneObject.Path} lies below {hit.Path}");
        }
    }

    /// <summary>All who hear the game's static events: whoever is forgotten there lives, and acts, for ever.</summary>
    static string[] Listeners() =>
    [
        .. from type in typeof(Main).Assembly.GetTypes()
           where !type.ContainsGenericParameters
           // A manager's event lies in its base class, one for each manager.
           from holder in type.BaseType is { IsGenericType: true } shared ? new[] { type, shared } : [type]
           from field in holder.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           where field.FieldType.IsSubclassOf(typeof(Delegate)) && !field.Name.StartsWith('<')
           from call in (field.GetValue(null) as Delegate)?.GetInvocationList() ?? []
           select $"{type.Name}.{field.Name} with {call.Target?.GetType().Name}.{call.Method.Name} ({call.Target?.GetHashCode()})",
    ];
}
