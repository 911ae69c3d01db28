/*
 * Keeps a list of the screens opened here, each with its layer, and draws it as rows with buttons.
 * Open loads the asset, tames it, wraps it in a view and a controller, and notes the layer that
 * this view got. Whatever changes the list or the order of layers calls ShowOpen afterwards, which
 * sorts by layer index and fills the rows anew.
 */
using Quorvel.Core.DependencyInjection;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.Views;

namespace Game;

/// <summary>Opens screens in layers of their own, and lists those that are open, the topmost first.</summary>
public sealed class GalleryScreens : Component
{
    readonly List<(string Name, ILayer Layer)> open = [];

    static Container Services => ServiceLocator.Context!;

    static LayerManager Layers => Services.Resolve<LayerManager>()!;

    protected override void Started() => ShowOpen();

    /// <summary>Opens a screen, or brings it to the front if it is open.</summary>
    public async Task Open(string name)
    {
        // Without a match, Find returns a default tuple, whose Layer is null.
        if (open.Find(screen => screen.Name == name).Layer is { } present)
        {
            present.SetAbove();
            ShowOpen();
            return;
        }
        var source = (await Services.Resolve<AssetManager>()!.GetAssetAsync<SmartSceneObject>(name)).Object;
        // Done on the loaded asset, before a view is resolved for the same name.
        Tame(source);
        // What has a size of its own is only a part of a screen, and would be stretched.
        var isPart = source.Transform is not RectTransform rect || rect.AnchorMin == rect.AnchorMax;
        var controller = new GalleryController(isPart || SceneObject.Find<Toggle>("Popup")!.IsOn
            ? MakePopup(name)
            : Services.Resolve<TemplateView>(name.AsParameter("resource"))!);
        await controller.Load();
        // The layer is looked up by its view only after Load, and First throws if there is none.
        open.Add((name, Layers.Layers.First(layer => layer.View == controller.View)));
        ShowOpen();
        await controller.Show();
    }

    PopupView MakePopup(string name)
    {
        var view = Services.Resolve<PopupView>(name.AsParameter("viewPath"))!;
        // The layer is looked up at the click. If the popup isn't listed, Close gets a default
        // tuple and does nothing.
        view.OverlayClicked.AddHandler(() => Close(open.Find(screen => screen.Layer.View == view)));
        return view;
    }

    /// <summary>Screens come without the classes that look for a server or for a game that runs.</summary>
    static void Tame(SceneObject source)
    {
        foreach (var component in source.GetComponentsBelow<Component>(withHidden: true))
        {
            if (component is UIBase mark)
                mark.ILClassName = "";
            else if (component is HotMain or Mark || component.GetType().Namespace == "Game.Fight")
                component.Destroy();
        }
    }

    void ShowOpen()
    {
        // Descending, so that row 0 is the topmost layer and "Up" means the row before.
        open.Sort((a, b) => b.Layer.Index.CompareTo(a.Layer.Index));
        SceneObject.Find<UIScrollControl>("Open")!.Open(open.Count, Show, isInit: false);
        Scene.Current.Find("GalleryGround(Clone)/Hint")?.IsActive = open.Count == 0;
    }

    void Show(int index, SceneObject row)
    {
        var screen = open[index];
        row.SetPlainText("Name", Path.GetFileName(screen.Name));
        // At either end the index is clamped, so the layer changes places with itself and stays
        // where it is.
        Press("Up", () => ChangePlaces(screen.Layer, open[Math.Max(0, index - 1)].Layer));
        Press("Down", () => ChangePlaces(screen.Layer, open[Math.Min(open.Count - 1, index + 1)].Layer));
        Press("Close", () => Close(screen));

        void Press(string button, Action action)
        {
            var click = row.Find<Button>(button)!.OnClick;
            // A row is filled again with each ShowOpen, and without this a press would also run
            // the actions of earlier fillings.
            click.RemoveAll();
            click.Add(() =>
            {
                action();
                ShowOpen();
            });
        }
    }

    /// <summary>
    /// Both indexes are read before either is written.
    /// </summary>
    static void ChangePlaces(ILayer one, ILayer other) => (one.Index, other.Index) = (other.Index, one.Index);

    void Close((string Name, ILayer Layer) screen)
    {
        // Stops a second call for the same screen, so its layer is destroyed once.
        if (!open.Remove(screen))
            return;
        Layers.Destroy(screen.Layer).Begin();
        ShowOpen();
    }
}
