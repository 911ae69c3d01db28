namespace Ginkgo;

/// <summary>Says how large the units of its canvas are. A canvas without one has design units, which grow with the window.</summary>
public sealed class CanvasScaler : Component
{
    ScaleMode mode = ScaleMode.ScaleWithScreenSize;
    float scaleFactor = 1;

    public ScaleMode UIScaleMode { get => mode; set => Change(ref mode, value); }

    /// <summary>Pixels for each unit, unless the units grow with the window.</summary>
    public float ScaleFactor { get => scaleFactor; set => Change(ref scaleFactor, MathF.Max(.01f, value)); }

    /// <summary>For whoever asks; the sizes of pictures are design units here.</summary>
    public float ReferencePixelsPerUnit { get; set; } = Canvas.UnitsPerWorldUnit;

    /// <summary>Design units for each unit of the canvas.</summary>
    internal float Unit => mode == ScaleMode.ScaleWithScreenSize ? 1 : scaleFactor / Scene.Current.Screen.Scale;

    protected internal override void Created() => SceneObject.OwnCanvas?.FillWindow();

    void Change<T>(ref T field, T value)
    {
        field = value;
        if (HasObject)
            SceneObject.OwnCanvas?.FillWindow();
    }
}
