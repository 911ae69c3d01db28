using System.Numerics;
using Quorvel.Core.Collections;
using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;
using Quorvel.Core.Threading;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.UIComponent;

namespace Quorvel.Stage.Core.Views;

/// <summary>Owns all layers, in a viewport that fits the window: as high as the design, and as wide as its shape allows.</summary>
public sealed class LayerManager
{
    const int Step = 10;

    readonly Dispatcher _dispatcher;
    readonly SmartSceneObject.FactoryByName _smartObjectFactory;
    readonly SmartSceneObject _viewport;
    readonly List<ILayer> _layers = [];
    int _layerId;

    public LayerManager(Dispatcher dispatcher, SmartSceneObject.FactoryByName smartObjectFactory)
    {
        (_dispatcher, _smartObjectFactory) = (dispatcher, smartObjectFactory);
        _viewport = dispatcher.Invoke(() =>
        {
            var canvas = SmartSceneObject.FindFromRoot("Canvas") ?? throw new InvalidOperationException("The scene has no \"Canvas\"");
            canvas.GetComponent<UIBehaviourEvents>()!.RectTransformDimensionsChanged.AddHandler(UpdateViewport);
            return canvas.Find("Viewport");
        });
        UpdateViewport();
    }

    /// <summary>Height by width of the widest window that is filled.</summary>
    public float MinAspectRatio { get; set => Fit(out field, value); } = .46f;

    /// <summary>Height by width of the highest window that is filled.</summary>
    public float MaxAspectRatio { get; set => Fit(out field, value); } = .75f;

    /// <summary>Only its height counts.</summary>
    public Vector2 ScreenReferenceResolution { get; set => Fit(out field, value); } = new(2880, 2160);

    public ReadOnlyCollection<ILayer> Layers => new(_layers);

    /// <summary>The number of the highest ordinary layer; there must be one.</summary>
    public int TopLayerIndex => Ordinary.Max();

    /// <summary>The number of the lowest ordinary layer; there must be one.</summary>
    public int BottomLayerIndex => Ordinary.Min();

    IEnumerable<int> Ordinary => _layers.Select(layer => layer.Index).Where(index => index is > LayerOrder.Bottom and < LayerOrder.Top);

    /// <summary>Puts a view into a new layer above all ordinary ones. It can't be seen until it is shown.</summary>
    public async Task<Layer> CreateLayer(IView view, string? name = null)
    {
        Logger.Info("Layer CreateLayer");
        var id = Interlocked.Increment(ref _layerId);
        var layerName = $"#{id}-{name ?? "Layer"}";
        var instance = await _dispatcher.InvokeAsync(() =>
        {
            var made = _smartObjectFactory(layerName);
            Cover(made, _viewport);
            made.SetActive(false);
            Cover(view.Context, made);
            return made;
        });
        var layer = new Layer(this, instance, view, layerName);
        _layers.Add(layer);
        layer.Index = IndexOf(id);
        return layer;
    }

    public Task Destroy(ILayer layer)
    {
        ((IDisposable)layer).Dispose();
        _layers.Remove(layer);
        return Task.CompletedTask;
    }

    /// <summary>Brings the layers into the order of their numbers; among equals the older one lies below.</summary>
    public void Update() => _viewport.Async(_ =>
    {
        foreach (var (place, layer) in _layers.OrderBy(layer => layer.Index).Index())
            ((ILayerInternal)layer).SetIndex(place);
    }).GetResult();

    /// <summary>The numbers of later layers would reach those of layers that stay on top.</summary>
    int IndexOf(int id) => id < LayerOrder.Top / Step
        ? id * Step
        : Math.Min(LayerOrder.Top - 1, Ordinary.Select(index => index + Step).DefaultIfEmpty(Step).Max());

    /// <summary>Fills the parent with an object, which needs a rectangle for that.</summary>
    static void Cover(SmartSceneObject sceneObject, SmartSceneObject parent)
    {
        var rect = sceneObject.AddSmartComponent<SmartRectTransform>();
        rect.SetParent(parent.Transform);
        rect.Object.SetFullSize();
    }

    void UpdateViewport() => _dispatcher.Invoke(() =>
    {
        var (width, height) = (StageScreen.Size.X, StageScreen.Size.Y);
        var visible = new Vector2(MathF.Min(width, height / MinAspectRatio), MathF.Min(height, width * MaxAspectRatio));
        var scale = visible.Y / ScreenReferenceResolution.Y;
        var rect = (SmartRectTransform)_viewport.Transform;
        rect.LocalScale = new(scale);
        rect.SizeDelta = visible / scale;
    });

    void Fit<T>(out T field, T value)
    {
        field = value;
        UpdateViewport();
    }
}
