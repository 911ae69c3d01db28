using System.Numerics;
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Opens every template without its screen's class, in windows of three shapes: nothing is missing, and all words fit.</summary>
public sealed class EveryTemplate : Flow
{
    static readonly Vector2[] shapes = [new(1280, 720), new(960, 720), new(1680, 720)];

    readonly List<string> faults = [];

    public override async Task Play(Player player)
    {
        Game.Gallery.OpenArchives();
        var name = "";
        void Note(LogEntry entry)
        {
            if (entry.Kind is LogKind.Error or LogKind.Exception)
                faults.Add($"{name}: {entry.Message}");
        }
        Log.Written += Note;
        foreach (var template in ArchiveTable.All.SelectMany(archive => archive.Entries.Where(entry => entry.Kind == AssetKind.Template)))
        {
            name = template.Path;
            Open(name);
            await Task.Yield();
        }
        Log.Written -= Note;
        if (faults.Count > 0)
            throw new InvalidOperationException(string.Join('\n', faults.Distinct()));
    }

    void Open(string name)
    {
        var template = ArchiveTable.Find<Template>(name)!;
        // These start the whole program, the game in it, or a deal at a table.
        var startsGame = template.Source.GetComponents<Component>()
            .Any(component => component is Main or HotMain or GalleryAssets or Game.Fight.FightManager);
        if (startsGame)
            return;

        var canvas = new SceneObject("Canvas", null, hasRect: true).AddComponent<Canvas>();
        foreach (var mark in template.Source.GetComponentsBelow<UIBase>(withHidden: true))
            mark.ILClassName = "";
        var made = template.Create(canvas.Transform);
        faults.AddRange(
            from tabs in made.GetComponentsBelow<Tabs>(withHidden: true)
            from tab in tabs.Transform.Children.ToArray()
            where tab.SceneObject.Find("Select")?.IsActive == true
            select $"{name}: {tab.SceneObject.Path} looks chosen before anybody has chosen it");
        // Words let the pointer through: without a picture around them nobody scrolls what is longer than its window.
        faults.AddRange(made.GetComponentsBelow<ScrollRect>(withHidden: true)
            .Where(scroll => !scroll.SceneObject.GetComponentsBelow<Graphic>(withHidden: true)
                .Any(graphic => graphic.RaycastTarget && graphic.SceneObject.GetComponentAbove<Scrollbar>() == null))
            .Select(scroll => $"{name}: the pointer finds nothing in {scroll.SceneObject.Path} to scroll by"));

        // Other servers say more. What is as high as its words grows with them.
        var growing =
            from scroll in made.GetComponentsBelow<ScrollRect>(withHidden: true)
            where scroll.Content?.GetComponent<ContentSizeFitter>() is { VerticalFit: FitMode.PreferredSize }
            from child in scroll.Content!.Children.ToArray()
            where child.SceneObject.GetComponent<LayoutElement>() is not { PreferredHeight: > 0 }
            select child.SceneObject.GetComponent<Text>();
        foreach (var text in growing.OfType<Text>())
            text.Content += new string('\n', 20);

        var window = Scene.Current.Screen.Pixels;
        foreach (var shape in shapes)
        {
            Scene.Current.Screen.Resize(shape);
            faults.AddRange(made.GetComponentsBelow<Text>(withHidden: true)
                .Where(text => !Fits(text))
                .Select(text => $"{name}: there is no room for \"{text.Content}\" in {text.SceneObject.Path}"));
        }
        Scene.Current.Screen.Resize(window);
        canvas.SceneObject.DestroyNow();
    }

    static bool Fits(Text text)
    {
        var room = text.RectTransform.Size;
        if (text.Content == "" || text.Cuts || room.X == 0 || text.GetComponent<ITextPlacement>() != null)
            return true;
        // One line may be higher than its place, which cuts nothing off.
        var height = text.PreferredHeight;
        return text.Wraps ? height <= MathF.Max(room.Y, text.FontSize * 1.5f) + 1 : text.PreferredWidth <= room.X + 1;
    }
}
