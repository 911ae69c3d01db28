using System.Numerics;

namespace Ginkgo.Tests;

/// <summary>A test with a canvas that fills a window of 1280 x 720, and a pointer.</summary>
public abstract class CanvasTest : SceneTest
{
    protected CanvasTest() => Canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>().Transform;

    protected Transform Canvas { get; }
    protected InputState Input => Scene.Current.Input;

    /// <summary>A plate of this size whose middle lies at a place of the window.</summary>
    protected SceneObject Place(string name, Vector2 middle, Vector2 size, Transform? parent = null)
    {
        var plate = new SceneObject(name, parent ?? Canvas, hasRect: true);
        plate.AddComponent<Plate>();
        ((RectTransform)plate.Transform).Resize(size);
        plate.Transform.Position = new((middle - Scene.Current.Screen.Size / 2) / 100, 0);
        return plate;
    }

    protected void Click(Vector2 place)
    {
        Input.Press(place);
        Input.Release(place);
    }

    /// <summary>Catches the pointer and draws nothing.</summary>
    protected sealed class Plate : Graphic
    {
        protected override void Draw(QuadList quads) { }
    }
}
