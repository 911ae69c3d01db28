/*
 * Checks the camera's mapping between world and screen, and how a rig takes over a second
 * skeleton. The constructor adds a camera to the scene, and each camera test then sets the lens it
 * needs. ToScreen gives pixels in X and Y and the depth in Z.
 */
using System.Numerics;

namespace Ginkgo.Tests;

public class SpaceTests : SceneTest
{
    readonly Camera camera;

    public SpaceTests() => camera = new SceneObject("camera").AddComponent<Camera>();

    [Theory]
    [InlineData(0, 0, 640, 360)]
    [InlineData(1, 0, 1000, 360)]
    [InlineData(0, 1, 640, 720)]
    public void A_camera_that_is_not_turned_has_x_to_the_right_and_z_ahead(float x, float y, float screenX, float screenY)
    {
        // Ninety degrees from top to bottom show one unit above the middle at depth 1, so a unit
        // is 360 pixels: 640 + 360 = 1000.
        camera.FieldOfView = 90;
        camera.Viewport = new(0, 0, 1, 1);
        var seen = camera.ToScreen(new(x, y, 1));
        Assert.Equal(screenX, seen.X, .01f);
        Assert.Equal(screenY, seen.Y, .01f);
        Assert.Equal(1, seen.Z, .0001f);
    }

    [Fact]
    public void What_a_camera_shows_at_a_place_lies_there()
    {
        camera.Transform.LocalPosition = new(1, 2, -3);
        camera.Transform.LocalEulerAngles = new(20, 40, 0);
        camera.Transform.LocalScale = new(5);
        camera.FieldOfView = 41;
        camera.Section = new(.25f, .5f, .5f, .25f);
        var point = camera.ToWorld(new(300, 200), 4);
        var seen = camera.ToScreen(point);
        Assert.True(Vector3.Distance(new(300, 200, 4), seen) < .01f, $"{seen}");
    }

    [Fact]
    public void Another_skeleton_puts_the_same_nodes_into_its_own_rest_pose()
    {
        static Skeleton Make(float height) => new("bones",
        [
            new("hip", -1, new(0, height, 0), Quaternion.Identity, Vector3.One, IsBone: true),
            new("knee", 0, new(0, -height / 2, 0), Quaternion.Identity, Vector3.One, IsBone: true),
        ]);

        var rig = new SceneObject("figure").AddComponent<Rig>();
        rig.Skeleton = Make(2);
        var knee = rig.Transform.Find("hip/knee")!;
        knee.LocalEulerAngles = new(30, 0, 0);
        // The knee hangs half the height below the hip, at 3 - 1.5 = 1.5. The bones are found
        // again by their place in the tree, not added twice.
        rig.Skeleton = Make(3);
        Assert.Same(knee, rig.Transform.Find("hip/knee"));
        Assert.Equal(new(0, 1.5f, 0), knee.Position);
        Assert.Equal(2, rig.Bones.Count);
    }
}
