/*
 * Controls a raw image's texture, material, colour and visibility from any thread, with each
 * access waiting for the main thread. It takes a texture where SmartImage takes a sprite.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(RawImage))]
public class SmartRawImage(RawImage @object, Dispatcher dispatcher) : SmartComponent<RawImage>(@object, dispatcher)
{
    public new delegate SmartRawImage Factory(RawImage @object);

    /// <summary>
    /// Setting null passes null on to the engine.
    /// </summary>
    public SmartMaterial? Material { get => Ensure(() => Object.Material).ToSmart(); set => Ensure(() => Object.Material = value?.Object); }

    public Color Color { get => Ensure(() => Object.Color); set => Ensure(() => Object.Color = value); }

    public bool RaycastTarget { get => Ensure(() => Object.RaycastTarget); set => Ensure(() => Object.RaycastTarget = value); }

    public bool IsEnable { get => Ensure(() => Object.Enabled); set => Ensure(() => Object.Enabled = value); }

    /// <summary>
    /// The engine's own texture, not a handle, so calls on it aren't moved to the main thread.
    /// </summary>
    public Texture? Texture { get => Ensure(() => Object.Texture); set => Ensure(() => Object.Texture = value); }

    public void SetNativeSize() => Ensure(() => Object.SetNativeSize());

    /// <summary>Hides the picture and leaves its colour alone.</summary>
    public void SetAlpha() => Ensure(() => Object.Alpha = 0);
}
