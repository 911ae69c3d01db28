/*
 * Controls a picture's sprite, material, colour, fill and visibility from any thread, with the
 * engine's part done on the main thread. Sprite and material are wrapped as handles on the way out
 * and unwrapped on the way in, where null is passed on as null.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Image))]
public class SmartImage(Image @object, Dispatcher dispatcher) : SmartComponent<Image>(@object, dispatcher)
{
    public new delegate SmartImage Factory(Image @object);

    public SmartMaterial? Material { get => Ensure(() => Object.Material).ToSmart(); set => Ensure(() => Object.Material = value?.Object); }

    /// <summary>
    /// ToSmart has no overload for sprites, so the handle class is named here; the untyped one
    /// would only give a SmartObject.
    /// </summary>
    public SmartSprite? Sprite
    {
        get => Ensure(() => Object.Sprite).ToSmart<SmartSprite>();
        set => Ensure(() => Object.Sprite = value?.Object);
    }

    public float FillAmount { get => Ensure(() => Object.FillAmount); set => Ensure(() => Object.FillAmount = value); }

    public Color Color { get => Ensure(() => Object.Color); set => Ensure(() => Object.Color = value); }

    public bool RaycastTarget { get => Ensure(() => Object.RaycastTarget); set => Ensure(() => Object.RaycastTarget = value); }

    /// <summary>
    /// Stands for the engine's Enabled.
    /// </summary>
    public bool IsEnable { get => Ensure(() => Object.Enabled); set => Ensure(() => Object.Enabled = value); }

    public void SetNativeSize() => Ensure(() => Object.SetNativeSize());

    /// <summary>Hides the picture and leaves its colour alone.</summary>
    public void SetAlpha() => Ensure(() => Object.Alpha = 0);
}
