/*
 * Turns the renderers of the current scene into draw calls, one camera at a time. BeginFrame comes
 * once before the cameras of a picture; each Draw then sets camera, light, view and size, which
 * the helpers read from fields. Collect sorts the visible mesh parts into moving and still ones,
 * and the passes draw them by stuff. With a software renderer the still ones can be kept as a
 * picture and copied. Shader variants are made on first use and kept, and learn camera and light
 * once in each pass.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>Draws what the cameras see: surfaces, then their outlines, then what is drawn on them.</summary>
/// <param name="canvases">Those that stand in the world are seen by cameras too.</param>
public sealed class SpacePainter(GraphicsDevice device, CanvasRenderer canvases) : IDisposable
{
    /// <summary>Outlines are that wide where a unit of the world is as long as <see cref="LineUnit"/> says, both in design units.</summary>
    const float LineWidth = 1.3f, LineUnit = 960;

    /// <summary>
    /// Indexed by the number of a Stuff, so the order must match that enum; the last two share a
    /// shader.
    /// </summary>
    static readonly string[] stuffs = ["", " SKIN", " HAIR", " GOLD", " PICTURE", " DRAWN", " DRAWN"];
    /// <summary>
    /// Indexed by Mesh.BonesPerVertex, which is 0, 1, 2 or 4; the gap at 3 only keeps the places
    /// right.
    /// </summary>
    static readonly string[] bones = ["", " BONES1", " BONES2", "", " BONES4"];

    readonly GL gl = device.Gl;
    readonly Dictionary<(Stuff Stuff, string Pattern, int Bones, bool IsOutline), SurfaceProgram> programs = [];
    readonly List<Piece> pieces = [], still = [];
    readonly StillPicture? room = Device.Graphics.IsSoftware ? new(device) : null;
    SurfaceProgram? current;
    Camera? camera;
    Light? light;
    Matrix4x4 view;
    Vector2 size;
    long picture, pass;

    /// <summary>A part of a mesh that is to be drawn.</summary>
    readonly record struct Piece(Renderer Renderer, Mesh Mesh, MeshPart Part, Material Material);

    /// <summary>A shader, and the last pass for which it knows camera and light.</summary>
    sealed class SurfaceProgram(ShaderProgram program)
    {
        public ShaderProgram Program => program;
        /// <summary>
        /// Starts at 0, while the first Draw already counts to 1, so a new program is told
        /// everything.
        /// </summary>
        public long Pass { get; set; }
    }

    /// <summary>Counts the pictures of the window: bones that several cameras see are sent once in each.</summary>
    public void BeginFrame() => picture++;

    /// <param name="next">The camera whose picture is drawn.</param>
    /// <param name="window">What cameras without a texture of their own draw into, if not into the window itself.</param>
    public void Draw(Camera next, RenderTexture? window = null)
    {
        if (!next.Enabled)
            return;
        camera = next;
        // Makes the first piece bind its shader again, whatever was in use between two cameras.
        current = null;
        pass++;
        device.SetTarget(camera.Target ?? window);
        FindLight();
        // Needs the target set above, since the size in pixels is a share of that target.
        size = new Vector2(device.TargetSize.Width, device.TargetSize.Height) * camera.Viewport.Size;
        view = camera.View * camera.Projection(size.X / size.Y);
        Collect();
        // A kept picture covers the whole window and includes its background, so it only suits a
        // camera that clears to a colour and fills a window texture.
        if (room != null && camera.ClearColor != null && camera.Target == null && window != null && camera.Viewport.Size == Vector2.One)
        {
            ShowRoom(room, window);
        }
        else
        {
            Clear();
            pieces.AddRange(still);
        }
        Draw(pieces);
        canvases.DrawInWorld(camera, view);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.ScissorTest);
        pieces.Clear();
        still.Clear();
        camera.Finish();
    }

    /// <summary>Draws what stands still only if it isn't the same as before.</summary>
    void ShowRoom(StillPicture kept, RenderTexture window)
    {
        var look = new HashCode();
        look.Add(view);
        look.Add(light);
        look.Add(camera!.ClearColor);
        // A renderer that changes leaves this list for 20 pictures, so its absence alone alters
        // the sum.
        foreach (var piece in still)
            look.Add(piece.Renderer);
        if (kept.Begin(window, look.ToHashCode()))
        {
            Clear();
            Draw(still);
        }
        kept.CopyTo(window);
        // Needed again here: if the kept picture was still good, Clear and its clipping were
        // skipped.
        Clip();
    }

    /// <summary>
    /// The first light seen is held; a later one replaces it only if it is on the camera's layer
    /// and the held one isn't. With lights on layers other, own, own, the second wins.
    /// </summary>
    void FindLight()
    {
        light = null;
        foreach (var candidate in Scene.Current.Space.Lights)
        {
            var isOwn = candidate.SceneObject.Layer == camera!.SceneObject.Layer;
            if (camera.Sees(candidate.SceneObject.Layer) && (light == null || isOwn && light.SceneObject.Layer != camera.SceneObject.Layer))
                light = candidate;
        }
    }

    /// <summary>
    /// The order matters: solid surfaces fill the depth buffer first, so that outlines and blended
    /// parts are hidden behind them.
    /// </summary>
    void Draw(List<Piece> pieces)
    {
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.Disable(EnableCap.Blend);
        Draw(pieces, Stuff.Cloth, Stuff.Gold);
        // Alpha decides how many samples of a pixel are covered, so cut-out edges need neither
        // blending nor sorting.
        gl.Enable(EnableCap.SampleAlphaToCoverage);
        Draw(pieces, Stuff.Picture, Stuff.Picture);
        gl.Disable(EnableCap.SampleAlphaToCoverage);
        gl.Enable(EnableCap.CullFace);
        // Only faces turned away are drawn, so the outline doesn't cover the front of its own
        // shape.
        gl.CullFace(TriangleFace.Front);
        Draw(pieces, Stuff.Cloth, Stuff.Gold, isOutline: true);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        Draw(pieces, Stuff.Drawn, Stuff.Drawn);
        // Sheer parts are tested against depth but don't write it, so they don't hide each other.
        // Writing must be on again afterwards, or the next clearing would leave the depth as it
        // is.
        gl.DepthMask(false);
        Draw(pieces, Stuff.Sheer, Stuff.Sheer);
        gl.DepthMask(true);
    }

    /// <summary>
    /// Both ends of the range count, and it relies on the order of the enum's values.
    /// </summary>
    void Draw(List<Piece> pieces, Stuff first, Stuff last, bool isOutline = false)
    {
        foreach (var piece in pieces)
        {
            if (piece.Part.Stuff >= first && piece.Part.Stuff <= last && (!isOutline || piece.Renderer.HasOutline))
                Draw(piece, isOutline);
        }
    }

    void Clear()
    {
        // Clearing obeys the scissor, so a camera with a smaller viewport wipes only its own part.
        Clip();
        if (camera!.ClearColor is { } color)
            device.Clear(color);
        else
            gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    void Clip()
    {
        var (width, height) = device.TargetSize;
        var (x, y) = ((int)(width * camera!.Viewport.X), (int)(height * camera.Viewport.Y));
        gl.Viewport(x, y, (uint)size.X, (uint)size.Y);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(x, y, (uint)size.X, (uint)size.Y);
    }

    void Collect()
    {
        foreach (var renderer in Scene.Current.Space.Renderers)
        {
            // Shape must be asked before the sight test: for skin it looks up the rig that Skin
            // then returns.
            if (!renderer.Enabled || !camera!.Sees(renderer.SceneObject.Layer) || renderer.Shape is not { } mesh || IsOutOfSight(renderer, mesh))
                continue;
            var list = renderer.StandsStill(picture) ? still : pieces;
            for (var i = 0; i < mesh.Parts.Length; i++)
                list.Add(new(renderer, mesh, mesh.Parts[i], renderer.MaterialOf(i)));
        }
    }

    /// <summary>Compares the ball around a mesh with the edges of the picture. Limbs reach out of the box in which they rest, so skin has a larger one.</summary>
    bool IsOutOfSight(Renderer renderer, Mesh mesh)
    {
        ref readonly var place = ref renderer.Place;
        // Who sits has their eyes far from where they rest.
        var middle = Vector3.Transform(mesh.Centre, renderer.Skin is { } rig ? rig.MatrixOf(mesh.SomeBone) : place);
        // Half the box's diagonal in world units. A half size of (1, 2, 2) at scale 1 gives 3.1,
        // or 6.1 for skin.
        var radius = mesh.Half.Length() * UnitOf(place) * (renderer.Skin == null ? 1 : 2) + .1f;
        var seen = Vector4.Transform(new Vector4(middle, 1), view);
        var columnX = new Vector3(view.M11, view.M21, view.M31).Length();
        var columnY = new Vector3(view.M12, view.M22, view.M32).Length();
        // Moving by the radius changes X by at most radius * columnX and W by at most radius, in a
        // perspective view. With W 10, radius 1 and columnX 1.5, the mesh is dropped beyond 12.5.
        // It may keep something just outside.
        return seen.W < -radius || seen.W > camera!.Far + radius
            || MathF.Abs(seen.X) > MathF.Max(seen.W, 0) + radius * (1 + columnX) || MathF.Abs(seen.Y) > MathF.Max(seen.W, 0) + radius * (1 + columnY);
    }

    /// <summary>
    /// The length of the Y axis after the transform: turning and moving don't affect it, and a
    /// scale of 2 gives 2.
    /// </summary>
    static float UnitOf(in Matrix4x4 place) => new Vector3(place.M21, place.M22, place.M23).Length();

    void Draw(in Piece piece, bool isOutline)
    {
        var (renderer, mesh, part, material) = piece;
        // Outlines ignore patterns, so that all patterns share one outline shader.
        var program = Use(part.Stuff, isOutline ? "" : material.Pattern, mesh.BonesPerVertex, isOutline);
        ref readonly var place = ref renderer.Place;
        if (renderer.Skin is { } rig)
            (rig.Buffer ??= new(device)).Use(rig, picture);
        else
            program.Set("world", place);
        program.Set("unit", UnitOf(place));
        program.Set("boxCentre", mesh.Centre);
        program.Set("boxHalf", mesh.Half);
        // White stands for the colour that a thing has by nature.
        var main = material.Get("_MainColor", Vector4.One);
        // A main colour that is missing or pure white gives way to _WhiteColor; if that is missing
        // too, it stays white. Alpha isn't compared.
        if (main is { X: 1, Y: 1, Z: 1 })
            main = material.Get("_WhiteColor", Vector4.One);
        program.Set("mainColor", main.AsVector3());
        program.Set("secondColor", material.Get("_SecondColor", Vector4.One).AsVector3());
        program.Set("thirdColor", material.Get("_ThirdColor", Vector4.One).AsVector3());
        if (!isOutline)
            SetLook(program, part, material, place);
        mesh.Prepare(device).Draw(part);
    }

    void SetLook(ShaderProgram program, MeshPart part, Material material, in Matrix4x4 place)
    {
        // Replaces the value from Tell for this piece; as each surface sets its own under such a
        // light, none inherits its neighbour's.
        if (light is { FollowsFigures: true })
            program.Set("fadeFrom", light.FadeFrom + place.Translation);
        if (material.Pattern != "")
        {
            program.Set("patternColor", material.Get("_PatternColor", Vector4.One).AsVector3());
            program.Set("patternColor2", material.Get("_PatternLine", Vector4.One).AsVector3());
            program.Set("patternSize", material.Get("_PatternSize"));
        }
        if (part.Stuff != Stuff.Picture || material.Picture is not { } picture)
            return;
        // Without a back of its own, the picture shows on both sides.
        var back = material.Back ?? picture;
        device.Bind(back.Texture, 1);
        device.Bind(picture.Texture);
        program.Set("image", 0);
        program.Set("backImage", 1);
        program.Set("imagePlace", picture.PlaceOnPage);
        program.Set("backPlace", back.PlaceOnPage);
        program.Set("imageOffset", material.TextureOffset);
    }

    ShaderProgram Use(Stuff stuff, string pattern, int bonesPerVertex, bool isOutline)
    {
        var key = (isOutline ? Stuff.Cloth : stuff, pattern, bonesPerVertex, isOutline);
        if (!programs.TryGetValue(key, out var program))
        {
            // Pattern STRIPES, stuff number 2 and two bones give "STRIPES HAIR BONES2". Without a
            // pattern the name begins with a space, which Trim removes.
            var variant = (isOutline ? "OUTLINE" : pattern) + stuffs[(int)key.Item1] + bones[bonesPerVertex];
            programs[key] = program = new(device.Use("surface", variant.Trim()));
        }
        if (program == current)
            return program.Program;
        current = program;
        program.Program.Use();
        // A program keeps its values between uses, so camera and light are sent only at its first
        // use in a pass.
        if (program.Pass != pass)
        {
            program.Pass = pass;
            Tell(program.Program);
        }
        return program.Program;
    }

    void Tell(ShaderProgram program)
    {
        program.Set("view", view);
        program.Set("eye", camera!.Transform.Position);
        program.Set("pixels", size);
        var scale = Scene.Current.Screen.Scale;
        // First the width in pixels, 2.6 at scale 2. Then the length of a unit at distance 1, as a
        // share of LineUnit: M22 of 2, 960 pixels and scale 1 give 1.
        program.Set("line", new Vector2(LineWidth * scale, camera.Projection(size.X / size.Y).M22 * size.Y / 2 / scale / LineUnit));
        if (light == null)
            return;
        // Only the direction counts, so lights may give vectors of any length but zero.
        program.Set("key", Vector3.Normalize(light.Key));
        program.Set("fill", Vector3.Normalize(light.Fill));
        program.Set("fillColor", Vector(light.FillColor));
        program.Set("rim", Vector3.Normalize(light.Rim));
        program.Set("rimColor", Vector(light.RimColor) * light.RimStrength);
        program.Set("fade", light.Fade);
        program.Set("fadeFrom", light.FadeFrom);
        program.Set("low", light.Low);
        program.Set("lowLight", light.LowLight);

        static Vector3 Vector(Color color) => new(color.R, color.G, color.B);
    }

    /// <summary>
    /// Bone buffers are freed by their rigs and mesh buffers by their meshes.
    /// </summary>
    public void Dispose() => room?.Dispose();
}
