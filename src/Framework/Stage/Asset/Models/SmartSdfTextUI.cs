/*
 * Controls an SDF text's words, colours and materials from any thread by way of the main thread.
 * SmartSdfText derives from this class, so changes here reach text in the world, too.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(SdfTextUI))]
public class SmartSdfTextUI(SdfTextUI @object, Dispatcher dispatcher) : SmartComponent<SdfTextUI>(@object, dispatcher)
{
    public SmartMaterial? Material { get => Ensure(() => Object.Material).ToSmart(); set => Ensure(() => Object.Material = value?.Object); }

    public CornerColors ColorGradient { get => Ensure(() => Object.ColorGradient); set => Ensure(() => Object.ColorGradient = value); }

    public string Text { get => Ensure(() => Object.Content); set => Ensure(() => Object.Content = value); }

    public Color Color { get => Ensure(() => Object.Color); set => Ensure(() => Object.Color = value); }

    /// <summary>Kept in bytes: each channel comes back as the nearest of 256 steps.</summary>
    public Color OutLineColor
    {
        get => Ensure(() => Object.OutlineColor);
        set => Ensure(() => Object.OutlineColor = new(Step(value.R), Step(value.G), Step(value.B), Step(value.A)));
    }

    /// <summary>
    /// Unlike Material, this can't be set to null, as the handle is unwrapped unchecked.
    /// </summary>
    public SmartMaterial? FontMaterial
    {
        get => Ensure(() => Object.FontMaterial).ToSmart();
        set => Ensure(() => Object.FontMaterial = value!.Object);
    }

    /// <summary>
    /// Clamps first, so 1.2 counts as 1. Then 0.5 becomes 127.5, rounds to 128 and comes back as
    /// 128/255, about 0.502.
    /// </summary>
    static float Step(float channel) => MathF.Round(Math.Clamp(channel, 0, 1) * byte.MaxValue) / byte.MaxValue;
}
