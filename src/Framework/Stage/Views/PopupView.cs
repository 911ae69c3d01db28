/*
 * Builds a pop-up in two parts: BuildContext makes a full-size overlay with a clickable ground,
 * and BuildSceneObject puts a copy of the asset at viewPath into it. BeforeShow resets the ground
 * to transparent and the content to no size, and AfterShow animates both to their final state. A
 * click on the ground reaches subscribers through OverlayClicked.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Event;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.Tweens;

namespace Quorvel.Stage.Core.Views;

/// <summary>Shows a copy of a template over a darkened window.</summary>
/// <param name="isPopAnim">Whether the content grows out of nothing.</param>
public class PopupView(
    string viewPath, AssetManager assetManager, SmartSceneObject.FactoryByName smartSceneObjectFactory,
    Lazy<LayerManager> layerManager, bool isPopAnim = true) : View(layerManager)
{
    const float Darkness = .4f;

    readonly SafeEventSource<EventArgs> _overlayClickedSource = new();
    SmartImage _overlayImage = null!;

    /// <summary>The player has clicked beside the content.</summary>
    public SafeEvent<EventArgs> OverlayClicked => _overlayClickedSource.Event;

    public bool IsPopScaleAnim => isPopAnim;

    protected override Task<SmartSceneObject> BuildContext()
    {
        var overlay = smartSceneObjectFactory("Overlay");
        overlay.AddSmartComponent<SmartRectTransform>().Object.SetFullSize();
        var ground = smartSceneObjectFactory("BGClick");
        var rect = ground.AddSmartComponent<SmartRectTransform>();
        rect.SetParent(overlay.Transform);
        rect.Object.SetFullSize();
        // Kept in a field because BeforeShow and AfterShow colour it, so the context must be built
        // before either runs.
        _overlayImage = ground.AddSmartComponent<SmartImage>();
        // The image has to catch the pointer even while it is transparent, or the button on it
        // would get no clicks.
        _overlayImage.RaycastTarget = true;
        var button = ground.AddSmartComponent<SmartButton>();
        button.Transition = Transition.None;
        button.OnClick.Add(() => _overlayClickedSource.BeginInvoke(EventArgs.Empty));
        return Task.FromResult(overlay);
    }

    /// <summary>
    /// Context must exist by now, as the copy is placed under it.
    /// </summary>
    protected override async Task<SmartSceneObject> BuildSceneObject() =>
        SmartObjectEx.Instantiate(await assetManager.GetAssetAsync<SmartSceneObject>(viewPath), Context.Transform)!;

    protected override Task BeforeShow()
    {
        // The default colour has an alpha of 0, from which the fade starts, also when the view is
        // shown again.
        _overlayImage.Color = default;
        if (isPopAnim)
            Transform.LocalScale = default;
        return Task.CompletedTask;
    }

    protected override async Task AfterShow()
    {
        var config = new TweenConfig { Ease = Ease.OutExpo };
        // The steps are awaited in turn: the content starts to grow when the window has been
        // darkened, not along with it.
        await _overlayImage.Fade(Darkness, Duration.Fast, config);
        if (isPopAnim)
            await Transform.TweenScale(Vector3.One, Duration.Fast, config);
    }
}
