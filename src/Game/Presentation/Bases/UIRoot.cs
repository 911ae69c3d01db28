using System.Numerics;

namespace Game;

/// <summary>The interface as a whole: its layers, each a canvas, and the camera that sees them.</summary>
public sealed class UIRoot : Component
{
    public static UIRoot Instance { get; private set; } = null!;

    public static Camera? UICamera => Instance.SceneObject.Find<Camera>("Camera");

    public RectTransform LV1 { get; private set; } = null!;
    public RectTransform LV2 { get; private set; } = null!;
    public RectTransform LV3 { get; private set; } = null!;

    public Vector2 CanvasSize => LV1.Size;

    /// <summary>The layer's object; none for a screen that stays where it is.</summary>
    public RectTransform? LayerOf(UILV level) => level switch
    {
        UILV.LV1 => LV1,
        UILV.LV2 => LV2,
        UILV.LV3 => LV3,
        _ => null,
    };

    protected override void Created()
    {
        Instance = this;
        LV1 = Layer("LV1");
        LV2 = Layer("LV2");
        LV3 = Layer("LV3");
    }

    RectTransform Layer(string name) => (RectTransform)Transform.FindChild(name)!;
}
