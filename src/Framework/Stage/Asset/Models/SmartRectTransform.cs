/*
 * Reads and sets a rectangle's position, size, anchors, pivot and offsets from any thread. Each
 * access is a separate trip to the main thread, so other work may run between two of them. To
 * change several values in one go, set them inside a single action given to SmartObjectEx.Async.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>A handle on a rectangle of the interface.</summary>
[SmartObject(typeof(RectTransform))]
public sealed class SmartRectTransform(RectTransform @object, Dispatcher dispatcher) : SmartTransform<RectTransform>(@object, dispatcher)
{
    /// <summary>
    /// The vectors here are structs: altering one that was read changes nothing until it is set
    /// again.
    /// </summary>
    public Vector2 AnchoredPosition { get => Ensure(() => Object.AnchoredPosition); set => Ensure(() => Object.AnchoredPosition = value); }

    public Vector3 AnchoredPosition3D
    {
        get => Ensure(() => Object.AnchoredPosition3D);
        set => Ensure(() => Object.AnchoredPosition3D = value);
    }

    public Vector2 SizeDelta { get => Ensure(() => Object.SizeDelta); set => Ensure(() => Object.SizeDelta = value); }

    public Vector2 AnchorMin { get => Ensure(() => Object.AnchorMin); set => Ensure(() => Object.AnchorMin = value); }

    public Vector2 AnchorMax { get => Ensure(() => Object.AnchorMax); set => Ensure(() => Object.AnchorMax = value); }

    public Vector2 Pivot { get => Ensure(() => Object.Pivot); set => Ensure(() => Object.Pivot = value); }

    public Vector2 OffsetMin { get => Ensure(() => Object.OffsetMin); set => Ensure(() => Object.OffsetMin = value); }

    public Vector2 OffsetMax { get => Ensure(() => Object.OffsetMax); set => Ensure(() => Object.OffsetMax = value); }

    public Rect Rect => Ensure(() => Object.Rect);
}
