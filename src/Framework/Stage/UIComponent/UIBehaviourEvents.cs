/*
 * Passes on each call of SizeChanged to the subscribers of RectTransformDimensionsChanged;
 * LayerManager uses this to fit its viewport to the window again.
 */
using Ginkgo;
using Quorvel.Core.Event;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>Tells when the size of its rectangle changes.</summary>
public sealed class UIBehaviourEvents : Component
{
    readonly SafeEventSource<EventArgs> _rectTransformDimensionsChanged = new();

    public SafeEvent<EventArgs> RectTransformDimensionsChanged => _rectTransformDimensionsChanged.Event;

    protected override void SizeChanged() => _rectTransformDimensionsChanged.BeginInvoke();
}
