/*
 * Paints scenes into a small window, reads the pixels back and compares them with expected
 * colours. Tests place things on a plane of 1280 x 720 with y upwards, four units to each of the
 * 320 x 180 pixels. Draw runs one frame, paints it and looks up the colours at the given places.
 * Window, device and painter are made anew for each test, in that order. Device.IsThrifty is
 * static and would outlast a test, so those that switch it on switch it off again in a finally
 * block.
 */
using System.Numerics;
using CsCheck;
using SDL;

namespace Ginkgo.Tests;

/// <summary>Draws into a window, on Linux without a display. SDL opens one at a time.</summary>
[Collection("windows")]
public sealed class DrawingTests : CanvasTest
{
    readonly Window window;
    readonly GraphicsDevice device;
    readonly FramePainter painter;

    public DrawingTests()
    {
        // The hint must come before the window is made, because SDL picks its video driver when
        // video starts.
        if (OperatingSystem.IsLinux())
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        window = new("test", 320, 180);
        device = new(window);
        painter = new(device);
        Scene.Current.Screen.Resize(new(320, 180));
    }

    public override void Dispose()
    {
        // The order is the reverse of the constructor's, as the painter was made from the device
        // and the device from the window.
        painter.Dispose();
        device.Dispose();
        window.Dispose();
        base.Dispose();
    }

    Color[] Draw(params Vector2[] places)
    {
        Frames(1);
        painter.Draw(Scene.Current);
        var picture = device.Read();
        // Rows are stored from the top, four bytes a pixel, so y is turned round. (640, 360) is
        // column 160 of row 90, at byte (90 * 320 + 160) * 4 = 115840. Places need y above 0 and x
        // below 1280, and the row length of 320 holds only while the window has its first width.
        return [.. places.Select(place =>
            Color.Unpack(BitConverter.ToUInt32(picture.Bytes, ((int)((720 - place.Y) / 4) * 320 + (int)(place.X / 4)) * 4)))];
    }

    Image Add(Vector2 middle, Vector2 size, Color color, Transform? parent = null)
    {
        // Place puts a plate on its object, which would be drawn besides the image.
        var plate = Place("image", middle, size, parent);
        plate.GetComponent<Plate>()!.Destroy();
        var image = plate.AddComponent<Image>();
        image.Color = color;
        return image;
    }

    /// <summary>
    /// Where the processor draws, a slanting edge of a figure has tones between its two sides all the same,
    /// and the interface above it stays sharp.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Figures_have_smooth_edges_and_labels_sharp_ones(bool isThrifty)
    {
        Device.IsThrifty = isThrifty;
        try
        {
            AddFigure();
            var camera = new SceneObject("camera").AddComponent<Camera>();
            camera.ClearColor = Color.White;
            Add(new(1100, 360), new(200, 200), Color.White);

            // Steps of 4 units are neighbouring pixels, so this counts the different colours along
            // 60 pixels of the middle row.
            int TonesAt(float from) =>
                Draw([.. Enumerable.Range(0, 60).Select(step => new Vector2(from + step * 4, 360))]).Distinct().Count();
            // The slanting edge crosses the middle row somewhere between x = 300 and 536. Two
            // tones would mean a hard step; a third can only come from blending.
            Assert.True(TonesAt(300) > 2, "the figure ends in steps");
            // From 900 to 1136 the row crosses the upright edge of the white plate at x = 1000.
            // The camera clears to white as well, so the second tone is the figure's, and a third
            // would mean a blurred plate.
            Assert.Equal(2, TonesAt(900));
        }
        finally
        {
            Device.IsThrifty = false;
        }
    }

    /// <summary>A slope with something drawn on it, whose corners are shares of a box around the middle of what cameras see.</summary>
    static void AddFigure()
    {
        // Coordinates are shorts, with 32767 standing for the full extent of the box.
        MeshVertex[] corners = [new() { X = -9000, Y = -32767 }, new() { X = -3000, Y = 32767 }, new() { X = 32767, Y = -32767 }];
        var figure = new SceneObject("figure");
        // Both parts use the same three indices, so the drawn one lies exactly on the cloth.
        MeshPart[] parts = [new(Stuff.Cloth, 0, 3), new(Stuff.Drawn, 0, 3)];
        figure.AddComponent<MeshFilter>().Mesh = new("slope", null, new(0, 0, 5), new(9), corners, [0, 1, 2], parts, []);
        var surface = figure.AddComponent<MeshRenderer>();
        (surface.HasOutline, surface.IsClosed) = (false, true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_of_a_figure_is_no_larger_than_what_shows_of_it(bool isThrifty)
    {
        Device.IsThrifty = isThrifty;
        try
        {
            var blue = new Color(0, 0, 1);
            AddFigure();
            var camera = new SceneObject("camera").AddComponent<Camera>();
            camera.ClearColor = Color.Clear;
            // The wide angle makes the figure small in its picture, leaving the corners of the
            // portrait empty.
            camera.FieldOfView = 150;
            camera.Target = new("portrait", 1, 1, samples: 4);
            var ground = Add(new(640, 360), new(1280, 720), blue);
            var plate = Place("portrait", new(640, 360), new(720, 720));
            plate.GetComponent<Plate>()!.Destroy();
            plate.AddComponent<RawImage>().Texture = camera.Target;

            // The plate spans x from 280 to 1000, so the first and last places are inside two
            // opposite corners of it, and the second is its middle.
            Color[] Look() => Draw(new(300, 700), new(640, 360), new(980, 20));
            // The target starts at 1 x 1. The result of this first drawing is dropped, and only
            // the second is judged.
            Look();
            var seen = Look();
            Assert.Equal([blue, blue], [seen[0], seen[2]]);
            Assert.NotEqual(blue, seen[1]);
            // The plate covers 720 / 4 = 180 pixels of the window. The target stays below 120 only
            // in thrifty mode, where just the part with the figure is kept.
            Assert.Equal(isThrifty, camera.Target.Width < 120);

            // A room that covers the window covers the figure, too, whose camera then rests.
            var pictures = 0;
            camera.Finished += () => pictures++;
            // The ground moves from below the portrait to above it and, being opaque, hides all of
            // it.
            ground.Transform.SiblingIndex = 1;
            Look();
            Assert.Equal(0, pictures);
            // Through a ground that is half transparent the portrait shows again, so the camera
            // must film exactly once for this one drawing.
            ground.Color = blue.WithAlpha(.5f);
            Look();
            Assert.Equal(1, pictures);
        }
        finally
        {
            Device.IsThrifty = false;
        }
    }

    /// <summary>Quads with the same texture are drawn together; that must never bring one above another that covers it.</summary>
    [Fact]
    public void What_is_drawn_together_looks_as_if_drawn_one_by_one()
    {
        // No sprite, an opaque one and a half transparent one: the mixture interrupts runs of the
        // same texture, and wrong orders show in the blending.
        Sprite?[] sprites =
        [
            null,
            new("white", new Texture2D("white", new Pixels(1, 1, [255, 255, 255, 255]))),
            new("half", new Texture2D("half", new Pixels(1, 1, [128, 128, 128, 128]))),
        ];
        var genPlate = Gen.Select(Gen.Float[0, 1280], Gen.Float[0, 720], Gen.Float[4, 400], Gen.Float[4, 300], Gen.Int[0, 2], Gen.UInt);
        // Samples share one scene and one window, so they run on a single thread, and each begins
        // by clearing the canvas of the sample before.
        genPlate.Array[2, 60].Sample(plates =>
        {
            Canvas.DestroyChildren();
            var images = plates.Select(plate =>
            {
                // Alpha is the highest byte, so setting the top bit keeps it at 128 or more and no
                // plate is too faint to matter.
                var image = Add(new(plate.Item1, plate.Item2), new(plate.Item3, plate.Item4), Color.Unpack(plate.Item6 | 0x80000000));
                image.Sprite = sprites[plate.Item5];
                return image;
            }).ToArray();
            Frames(1);
            painter.Draw(Scene.Current);
            // The whole picture is kept, not single places, so a difference in any pixel fails the
            // comparison below.
            var together = device.Read().Bytes;

            // A canvas of its own keeps each of them apart.
            foreach (var image in images)
                image.SceneObject.AddComponent<Canvas>();
            Frames(1);
            painter.Draw(Scene.Current);
            Assert.Equal(together, device.Read().Bytes);
        }, iter: 30, threads: 1);
    }

    [Fact]
    public void A_text_in_a_list_stays_sharp_in_a_window_of_odd_width()
    {
        var list = Place("list", new(640, 360), new(800, 400));
        list.AddComponent<RectMask2D>();
        var text = Place("text", new(640, 360), new(800, 200), list.Transform).AddComponent<Text>();
        (text.Content, text.FontSize) = ("茶", 160);
        // The text is drawn once at the old width first, so that the resize has something to
        // renew. Draw gets no places here, since its lookup counts on 320 columns.
        Draw();
        // With 321 columns the middle lies at 160.5, between two whole pixels.
        window.Resize(321, 180);
        Scene.Current.Screen.Resize(new(321, 180));
        Draw();
        var resized = device.Read().Bytes;
        // Making the text afresh gives the picture to compare with: the resize alone must already
        // have led to the same bytes.
        text.Redraw();
        Draw();
        Assert.Contains(resized, part => part > 200);
        Assert.Equal(device.Read().Bytes, resized);
    }

    [Fact]
    public void Masks_cut_what_lies_below_them_one_inside_the_other()
    {
        var frame = Add(new(640, 360), new(600, 400), Color.Black);
        frame.SceneObject.AddComponent<RectMask2D>();
        var circle = Add(new(640, 360), new(400, 400), Color.Black, frame.Transform);
        circle.SceneObject.AddComponent<Mask>().CornerRadius = 200;
        var shape = Add(new(740, 360), new(400, 100), Color.Black, circle.Transform);
        shape.SceneObject.AddComponent<Mask>();
        Add(new(640, 360), new(1280, 720), Color.White, shape.Transform);

        // The circle reaches from x = 440 to 840, the shape from 540 to 940 and from y = 310 to
        // 410. The first place is inside both, the second outside the circle, the third above the
        // shape and the fourth left of it.
        Vector2[] places = [new(700, 360), new(860, 360), new(700, 440), new(530, 360)];
        Assert.Equal([Color.White, Color.Black, Color.Black, Color.Black], Draw(places));
        // Without the shape's mask the third and fourth places need only the circle, so they turn
        // white; the second is still outside it.
        shape.GetComponent<Mask>()!.Enabled = false;
        Assert.Equal([Color.White, Color.Black, Color.White, Color.White], Draw(places));
        // Only the frame is left to cut, and its right edge is at 940: 920 is white and 960 is
        // not.
        circle.GetComponent<Mask>()!.Enabled = false;
        Assert.Equal([Color.White, Color.White, Color.Black], Draw(new(700, 360), new(920, 360), new(960, 360)));
    }

    [Fact]
    public void A_mask_that_has_been_scrolled_out_of_the_one_around_it_shows_nothing()
    {
        var frame = Add(new(640, 200), new(600, 200), Color.Black);
        frame.SceneObject.AddComponent<RectMask2D>();
        var row = Add(new(640, 500), new(200, 40), Color.Black, frame.Transform);
        row.SceneObject.AddComponent<RectMask2D>();
        // The frame spans y from 100 to 300 and the row from 480 to 520, so they share nothing.
        // This image runs from 200 to 600 through both, and the three places test the row, the gap
        // and the frame.
        Add(new(640, 400), new(100, 400), Color.White, row.Transform);
        Assert.Equal([Color.Black, Color.Black, Color.Black], Draw(new(640, 500), new(640, 400), new(640, 250)));
    }

    [Fact]
    public void Only_what_can_be_seen_is_drawn()
    {
        var group = Add(new(640, 360), new(400, 400), Color.Black);
        var plate = Add(new(640, 360), new(200, 200), Color.White, group.Transform);
        var middle = new Vector2(640, 360);
        Assert.Equal([Color.White], Draw(middle));
        // The group and the empty window are both black, so each black answer below says that the
        // plate is not drawn.
        group.SceneObject.AddComponent<CanvasGroup>().Alpha = 0;
        Assert.Equal([Color.Black], Draw(middle));
        // What changes meanwhile shows later.
        plate.Color = Color.Parse("#FF0000");
        Assert.Equal([Color.Black], Draw(middle));
        group.GetComponent<CanvasGroup>()!.Destroy();
        Assert.Equal([Color.Parse("#FF0000")], Draw(middle));
        // The layer is set on the group, and the plate below it disappears as well.
        group.SceneObject.SetLayer(Layers.DisUI);
        Assert.Equal([Color.Black], Draw(middle));
        group.SceneObject.SetLayer(Layers.UI);
        plate.Enabled = false;
        Assert.Equal([Color.Black], Draw(middle));
    }

    [Theory]
    [InlineData(Stuff.Cloth)]
    [InlineData(Stuff.Drawn)]
    public void Baked_light_tints_the_surface_that_has_it_and_what_is_drawn_there(Stuff stuff)
    {
        new SceneObject("lamp").AddComponent<Light>();
        new SceneObject("camera").AddComponent<Camera>().ClearColor = Color.Black;
        var wall = new SceneObject("wall");
        // The corners run from lower left over the top to lower right, around the middle of the
        // window where the colour is read.
        MeshVertex[] corners = [Corner(-1, -1), Corner(0, 1), Corner(1, -1)];
        wall.AddComponent<MeshFilter>().Mesh = new("wall", null, new(0, 0, 5), new(9), corners, [0, 1, 2], [new(stuff, 0, 3)], []);
        var surface = wall.AddComponent<MeshRenderer>();
        // Two texels: white on the left, green on the right.
        var light = new Texture2D("light", new(2, 1, [255, 255, 255, 255, 0, 255, 0, 255]));

        var plain = LookAt(null);
        Assert.Equal(plain, LookAt(0));
        // White light multiplies to the same colour, while green light leaves the green part alone
        // and removes red and blue.
        Assert.Equal(new Color(0, plain.G, 0), LookAt(.5f));

        Color LookAt(float? corner)
        {
            // The zeros take the corners' own coordinates out, so the whole wall reads one spot: x
            // = .25 is the middle of the white texel and .75 that of the green one. Null means no
            // baked light at all.
            surface.Lightmap = corner is { } x ? new(light, null, new(0, 0, x + .25f, .5f)) : null;
            return Draw(new Vector2(640, 360))[0];
        }

        // Coordinates of -1 to 1 become shares of the box. The normal points towards -Z, back to
        // the camera, as the wall lies at z = 5 before it.
        static MeshVertex Corner(int x, int y) =>
            new() { X = (short)(x * short.MaxValue), Y = (short)(y * short.MaxValue), NormalZ = -127, Color = uint.MaxValue, Light = 255 };
    }

    [Fact]
    public void A_camera_that_clears_nothing_films_before_what_lies_behind_it()
    {
        Add(new(640, 360), new(1280, 720), Color.White);
        // There is no mesh to film, so anything this camera did to the finished window would show
        // as a change of the white.
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.Order, camera.ClearColor) = (1000, null);
        Assert.Equal([Color.White], Draw(new Vector2(640, 360)));
    }

    [Fact]
    public void A_window_appears_with_all_its_pictures_and_takes_the_clicks_before()
    {
        var (middle, isRead) = (new Vector2(640, 360), new TaskCompletionSource());
        Add(middle, new(400, 400), Color.Black);
        var window = Add(middle, new(600, 600), Color.Black);
        window.SceneObject.AddComponent<Curtain>();
        var picture = Add(middle, new(400, 400), Color.White, window.Transform);
        // The page is read away from the drawing thread; otherwise the wait in here would block
        // the first Draw for good, as SetResult comes only after it.
        picture.Sprite = new("page", new Texture2D("page", 1, 1, _ =>
        {
            isRead.Task.Wait();
            return new(1, 1, [255, 255, 255, 255]);
        }));

        Assert.Equal([Color.Black], Draw(middle));
        // While the picture is missing, the window's own object takes the hit in place of the
        // picture inside it.
        Assert.Equal(window.SceneObject, Scene.Current.Input.HitTest(middle));
        isRead.SetResult();
        // The patient call waits until the page has been read, so the next drawing does not depend
        // on how fast the other thread is.
        device.Present(isPatient: true);
        Assert.Equal([Color.White], Draw(middle));
        Assert.Equal(picture.SceneObject, Scene.Current.Input.HitTest(middle));
    }

    [Fact]
    public void A_window_that_grows_shows_the_small_pictures_until_the_large_ones_are_there()
    {
        var (middle, red) = (new Vector2(640, 360), Color.Parse("#FF0000"));
        // One halving asks for pages of half the width and height.
        Texture2D.Halvings = 1;
        var picture = Add(middle, new(400, 400), Color.White);
        picture.Sprite = new("page", new Texture2D("page", 2, 2, halvings =>
        {
            byte[] pixel = halvings > 0 ? [255, 0, 0, 255] : [255, 255, 255, 255];
            // With one halving this is 2 >> 1 = 1 pixel a side and 4 >> 2 = 1 pixel in all, red;
            // with none it is 2 a side and 4 in all, white. The colour thus tells which size is
            // shown.
            return new(2 >> halvings, 2 >> halvings, [.. Enumerable.Repeat(pixel, 4 >> 2 * halvings).SelectMany(bytes => bytes)]);
        }));
        Assert.Equal([red], Draw(middle));
        device.Present();
        // A picture that appears just then asks for its page, too.
        picture.SceneObject.IsActive = false;
        Texture2D.Halvings = 0;
        picture.SceneObject.IsActive = true;
        // The large page has been asked for but is not there yet, so the small one must still be
        // drawn instead of a gap.
        Assert.Equal([red], Draw(middle));
        device.Present(isPatient: true);
        Assert.Equal([Color.White], Draw(middle));
    }
}
