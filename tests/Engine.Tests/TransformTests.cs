/*
 * Checks rotations, changes of parent and the layout of rectangles. The first test tries random
 * angles with CsCheck; the others build small trees by hand and compare world places or sizes with
 * numbers worked out beforehand.
 */
using System.Numerics;
using CsCheck;

namespace Ginkgo.Tests;

public class TransformTests : SceneTest
{
    static readonly Gen<float> angle = Gen.Float[0, 359.9f];

    [Fact]
    public void Angles_read_back_as_the_same_rotation() =>
        Gen.Select(angle, angle, angle).Sample((x, y, z) =>
        {
            var rotation = Angles.ToRotation(new(x, y, z));
            var again = Angles.ToRotation(Angles.Of(rotation));
            // A quaternion and its negative are the same rotation, hence the absolute value. The
            // angles themselves may read back differently.
            return MathF.Abs(Quaternion.Dot(rotation, again)) > .9999f;
        });

    [Fact]
    public void A_place_in_the_world_stays_when_the_parent_changes()
    {
        var old = new SceneObject("old").Transform;
        old.LocalPosition = new(1, 2, 3);
        old.LocalEulerAngles = new(0, 90, 0);
        old.LocalScale = new(2);
        var next = new SceneObject("next").Transform;
        next.LocalPosition = new(-4, 0, 1);
        next.LocalEulerAngles = new(30, 0, 0);
        next.LocalScale = new(.5f);
        var child = new SceneObject("child", old).Transform;
        child.LocalPosition = new(1, 0, 0);
        // The parent doubles the child's X to 2, and its quarter turn about Y points that along
        // -Z: (1, 2, 3 - 2).
        Assert.True(Vector3.Distance(new(1, 2, 1), child.Position) < 1e-4f);
        Assert.True(Vector3.Distance(new(1, 2, 1), child.SceneObject.Clone(next, keepWorld: true).Transform.Position) < 1e-4f);

        child.SetParent(next, keepWorld: true);
        Assert.True(Vector3.Distance(new(1, 2, 1), child.Position) < 1e-4f);
        // The new parent has half size, so the child's own scale must have become 4 to stay at 2
        // in the world.
        Assert.True(Vector3.Distance(new(2), child.WorldScale) < 1e-4f);
        // Now the local values are kept. They were made for the other parent, with an X of (1 + 4)
        // / .5 = 10, and so lead elsewhere under this one.
        child.SetParent(old, keepWorld: false);
        Assert.NotEqual(new(1, 2, 1), child.Position);
    }

    /// <summary>
    /// The canvas never gets smaller than 1280 x 720. The smaller ratio of window to that size sets
    /// the scale: 1024 / 1280 = .8 against 768 / 720, so the height becomes 768 / .8 = 960.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1280, 720)]
    [InlineData(2560, 1440, 1280, 720)]
    [InlineData(1024, 768, 1280, 960)]
    [InlineData(2520, 1080, 1680, 720)]
    public void Rectangles_hold_on_to_the_window(float pixelWidth, float pixelHeight, float width, float height)
    {
        var canvas = new SceneObject("canvas", null, hasRect: true);
        canvas.AddComponent<Canvas>();
        var corner = Rect("corner");
        corner.AnchorMin = Vector2.One;
        corner.AnchorMax = Vector2.One;
        corner.Pivot = Vector2.One;
        corner.AnchoredPosition = new(-16, -8);
        corner.SizeDelta = new(200, 50);
        var page = Rect("page");
        // The margins are left, top, right and bottom, while OffsetMin holds left and bottom.
        page.Fill(10, 20, 30, 40);
        var scene = Rect("scene");
        scene.Cover = new(1280, 720);

        // The rectangles exist already, so they have to follow the window.
        Scene.Current.Screen.Resize(new(pixelWidth, pixelHeight));
        Assert.Equal(new Vector2(width, height), ((RectTransform)canvas.Transform).Size);
        Assert.Equal(new Vector2(width / 2 - 16, height / 2 - 8), new(corner.LocalPosition.X, corner.LocalPosition.Y));
        Assert.Equal(new Vector2(width - 40, height - 60), page.Size);
        Assert.Equal(new Vector2(10, 40), page.OffsetMin);
        Assert.Equal(new Vector2(-30, -20), page.OffsetMax);
        // The cover fills the canvas and keeps its shape, so it may stick out: on 1280 x 960 it is
        // about 1707 wide.
        Assert.True(scene.Size.X >= width - .01f && scene.Size.Y >= height - .01f);
        Assert.Equal(1280f / 720, scene.Size.X / scene.Size.Y, .001f);

        RectTransform Rect(string name) => (RectTransform)new SceneObject(name, canvas.Transform, hasRect: true).Transform;
    }
}
