/*
 * Turns one canvas's tree of objects into batches of quads. Update lists graphics, veils and mask
 * steps in drawing order if the arrangement has changed, sorts the runs of each visible picture
 * into batches, and fills one buffer. Draw only replays those batches, so it needs an Update first
 * and may then run repeatedly. Masks are counted in the stencil buffer, so their Open and Close
 * steps must stay paired.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>What a canvas looks like, kept on the graphics card. While nothing changes it is only drawn again.</summary>
sealed class CanvasPicture(GraphicsDevice device, Canvas canvas) : IDisposable
{
    /// <summary>A graphic looks no further back for quads that it can join.</summary>
    const int FarthestBatch = 24;

    /// <summary>The shader's variant for each <see cref="QuadFinish"/>.</summary>
    static readonly string[] finishes = ["PLAIN", "", "SHAPED"];

    readonly QuadBuffer buffer = new(device);
    readonly List<Veil> veils = [];
    /// <summary>
    /// In drawing order. A masking object's graphics can stand here three times: to open the mask,
    /// to show themselves and to close it.
    /// </summary>
    readonly List<(Graphic Graphic, Veil Veil, MaskStep Step)> parts = [];
    readonly List<GraphicPicture> shown = [];
    readonly List<QuadBatch> batches = [];
    readonly Stack<QuadBatch> spare = [];
    int arrangement = -1;
    int lettersVersion;
    bool isWaiting;

    /// <summary>Makes anew what has changed.</summary>
    public void Update(Scene scene, bool isChanged)
    {
        if (!isChanged && !isWaiting && lettersVersion == scene.Letters.Version)
            return;
        // Read before the graphics draw: if they raise the version on the way, the next Update
        // sees the difference and collects again.
        lettersVersion = scene.Letters.Version;
        if (arrangement != canvas.Arrangement)
            Arrange();

        var grid = new PixelGrid(scene.Screen);
        ClipArea? window = canvas.RenderMode == RenderMode.WorldSpace ? null : new(Matrix4x4.Identity, grid.Window, IsWindow: true);
        // The list runs from the outermost veil inwards, so each is updated after the one above
        // it.
        foreach (var veil in veils)
            veil.Update(window);
        Collect(scene, grid);
        Send();
        canvas.MarkDrawn();
    }

    void Arrange()
    {
        arrangement = canvas.Arrangement;
        veils.Clear();
        parts.Clear();
        if (canvas.SceneObject.IsSetAside)
            return;
        Arrange(canvas.Transform, VeilAbove(canvas.Transform.Parent));
    }

    Veil? VeilAbove(Transform? at) => at is null ? null : Add(VeilAbove(at.Parent), at.SceneObject);

    /// <summary>
    /// Without a veil above, one is made even if the object needs none, so the result is never
    /// null.
    /// </summary>
    Veil? Add(Veil? above, SceneObject at)
    {
        if (above is not null && !Veil.IsNeededFor(at))
            return above;
        veils.Add(new(above, at));
        return veils[^1];
    }

    void Arrange(Transform at, Veil? above)
    {
        var sceneObject = at.SceneObject;
        if (!sceneObject.IsShown || sceneObject.Layer == Layers.DisUI)
            return;
        var veil = Add(above, sceneObject)!;
        // A mask with round corners makes no steps here; its graphics are listed once, like
        // others.
        var mask = sceneObject.GetComponent<Mask>() is { Enabled: true, CornerRadius: <= 0 } shaped ? shaped : null;
        if (mask is not null)
            AddGraphics(sceneObject, veil, MaskStep.Open);
        if (mask is not { ShowsPicture: false })
            AddGraphics(sceneObject, veil, MaskStep.None);
        foreach (var child in at.Children)
        {
            if (child.SceneObject.OwnCanvas is null)
                Arrange(child, veil);
        }
        if (mask is not null)
            AddGraphics(sceneObject, veil, MaskStep.Close);
    }

    void AddGraphics(SceneObject sceneObject, Veil veil, MaskStep step)
    {
        foreach (var component in sceneObject.Components)
        {
            if (component is Graphic graphic)
                parts.Add((graphic, veil, step));
        }
    }

    void Collect(Scene scene, PixelGrid grid)
    {
        Clear();
        isWaiting = false;

        var masks = 0;
        foreach (var (graphic, veil, step) in parts)
        {
            // Close counts down before its graphic is added and Open counts up after, so both
            // carry the same depth: 0 for a single mask, with its contents at 1. Graphics that are
            // not drawn count too, which keeps the pairs whole.
            if (step == MaskStep.Close)
                masks--;
            if (graphic.SceneObject.Serial > scene.DrawnUpTo)
            {
                // Makes the next Update collect again, even if nothing else has changed.
                isWaiting = true;
            }
            else if (graphic.Enabled && graphic.Picture.Update(graphic, canvas, veil, grid, lettersVersion))
            {
                // Outside of masks, what is dropped holds only complete pairs of Open and Close.
                if (graphic.Picture.CoversWindow && masks == 0 && step == MaskStep.None && canvas.RenderMode != RenderMode.WorldSpace)
                    Cover();
                Add(graphic.Picture, step, masks);
            }
            if (step == MaskStep.Open)
                masks++;
        }
    }

    void Clear()
    {
        // The first one is taken first again: each finds about as many quads as it has room for.
        for (var i = batches.Count - 1; i >= 0; i--)
            spare.Push(batches[i]);
        batches.Clear();
        shown.Clear();
    }

    /// <summary>Leaves out all that has been collected so far: whole rooms lie behind the one in which the player is.</summary>
    void Cover()
    {
        foreach (var picture in shown)
            picture.IsCovered = true;
        Clear();
    }

    void Add(GraphicPicture picture, MaskStep step, int masks)
    {
        picture.IsCovered = false;
        shown.Add(picture);
        foreach (ref readonly var run in CollectionsMarshal.AsSpan(picture.Runs))
            FindBatch(run.Texture, step, masks, picture.Area).Add(picture, run);
    }

    /// <summary>
    /// Goes back from the newest batch. Joining an earlier one draws the quads beneath all batches
    /// after it, so the search ends where the area cannot pass. Of 30 batches it looks at 29 down
    /// to 6.
    /// </summary>
    QuadBatch FindBatch(Texture? texture, MaskStep step, int masks, in Footprint.GridArea area)
    {
        for (var i = batches.Count - 1; i >= Math.Max(0, batches.Count - FarthestBatch); i--)
        {
            if (batches[i].Takes(texture, step, masks))
                return batches[i];
            if (!batches[i].IsPassedBy(area))
                break;
        }
        var added = spare.TryPop(out var old) ? old : new();
        added.Begin(texture, step, masks);
        batches.Add(added);
        return added;
    }

    void Send()
    {
        buffer.Clear();
        // Batches with finishes go in before those that bring corners alone. This does not change
        // what lies on top: Draw follows the list and finds each batch by its First.
        foreach (var batch in batches)
        {
            if (!batch.IsPlain)
                batch.First = buffer.Add(batch.Corners, batch.Finishes);
        }
        foreach (var batch in batches)
        {
            if (batch.IsPlain)
                batch.First = buffer.Add(batch.Corners);
        }
        buffer.Send();
    }

    public void Draw(in Matrix4x4 view)
    {
        var gl = device.Gl;
        foreach (var batch in batches)
        {
            SetMasks(gl, batch);
            var variant = batch.Step != MaskStep.None ? "SHAPED MASK" : finishes[(int)batch.Finish];
            device.Use("quad", variant).Set("viewProjection", view);
            device.Bind(batch.Texture ?? device.White);
            buffer.Draw(batch.First, batch.Count, batch.IsPlain);
        }
        // The last batch may have switched colours off, and device.Clear does not switch them on
        // again.
        gl.Disable(EnableCap.StencilTest);
        gl.ColorMask(true, true, true, true);
    }

    static void SetMasks(GL gl, QuadBatch batch)
    {
        var isMask = batch.Step != MaskStep.None;
        gl.ColorMask(!isMask, !isMask, !isMask, !isMask);
        if (batch.Masks == 0 && !isMask)
        {
            gl.Disable(EnableCap.StencilTest);
            return;
        }
        gl.Enable(EnableCap.StencilTest);
        // For a mask at depth 0, Open passes at 0 and makes 1, the contents pass at 1, and Close
        // passes at 0 + 1 and makes 0.
        gl.StencilFunc(StencilFunction.Equal, batch.Step == MaskStep.Close ? batch.Masks + 1 : batch.Masks, 0xff);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, batch.Step switch
        {
            MaskStep.Open => StencilOp.Incr,
            MaskStep.Close => StencilOp.Decr,
            _ => StencilOp.Keep,
        });
    }

    public void Dispose() => buffer.Dispose();
}
