/*
 * Reads and sets how a content size fitter treats each axis, and has it lay out one axis at a
 * time. Each call runs on the main thread and returns when the engine is done.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(ContentSizeFitter))]
public class SmartContentSizeFitter(ContentSizeFitter @object, Dispatcher dispatcher)
    : SmartComponent<ContentSizeFitter>(@object, dispatcher)
{
    public FitMode HorizontalFit { get => Ensure(() => Object.HorizontalFit); set => Ensure(() => Object.HorizontalFit = value); }

    public FitMode VerticalFit { get => Ensure(() => Object.VerticalFit); set => Ensure(() => Object.VerticalFit = value); }

    public void SetLayoutHorizontal() => Ensure(() => Object.SetLayoutHorizontal());

    public void SetLayoutVertical() => Ensure(() => Object.SetLayoutVertical());
}
