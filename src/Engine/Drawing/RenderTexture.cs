/*
 * Offers a texture that can be drawn into, with its graphics objects made only when first asked
 * for. Prepare and Frame both lead to Create, which keeps the device and builds one of three
 * setups: drawing straight into the texture, drawing into a multisampled buffer, or drawing into a
 * second texture whose edges are smoothed later. In the last two, the shown texture hangs on a
 * frame buffer of its own and gets its content only in Finish, so that has to run after drawing
 * and before the picture is read. Resize and Resample merely dispose of the objects; the next
 * Prepare builds them anew.
 */
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>A picture that is drawn into, by a camera or a canvas, and shown like any other.</summary>
public sealed class RenderTexture(string name, int width, int height, int samples = 1) : Texture(name, width, height)
{
    /// <summary>
    /// Copies the constructor's parameter into a field of the same name, which the methods read and
    /// Resample changes.
    /// </summary>
    int samples = samples;
    GraphicsDevice? device;
    /// <summary>
    /// Names of graphics objects, where 0 means there is none. A resolved other than 0 tells that
    /// Finish has work to do, a rough other than 0 that this work is smoothing.
    /// </summary>
    uint texture, frame, colors, depth, resolved, rough;

    /// <summary>
    /// OpenGL counts rows from the bottom, so QuadPlacement turns v into 1 - v for this texture: 0
    /// becomes 1, and .25 becomes .75.
    /// </summary>
    internal override bool IsBottomUp => true;

    /// <summary>The picture of the interface that shows it.</summary>
    internal RawImage? Viewer { get; set; }

    /// <summary>Takes another size; what was drawn is lost.</summary>
    public void Resize(int width, int height)
    {
        if ((width, height) == (Width, Height))
            return;
        Dispose();
        (Width, Height) = (width, height);
    }

    /// <summary>Takes so many samples for each pixel from now on; what was drawn is lost.</summary>
    internal void Resample(int samples)
    {
        if (samples == this.samples)
            return;
        Dispose();
        this.samples = samples;
    }

    internal override uint Prepare(GraphicsDevice device)
    {
        if (texture == 0)
            Create(device);
        return texture;
    }

    /// <summary>The frame buffer to draw into.</summary>
    internal uint Frame(GraphicsDevice device)
    {
        // Frame is 0 until Create has run, and 0 would mean the window.
        Prepare(device);
        return frame;
    }

    void Create(GraphicsDevice device)
    {
        this.device = device;
        var gl = device.Gl;
        texture = MakeTexture(gl);
        frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);

        if (samples > 1)
        {
            // Rough must be set before the depth buffer is made, since AttachBuffer looks at it to
            // choose the number of samples.
            if (Device.IsThrifty)
                AttachTexture(gl, rough = MakeTexture(gl));
            else
                colors = AttachBuffer(gl, InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
            depth = AttachBuffer(gl, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment);
            resolved = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, resolved);
        }
        else
        {
            depth = AttachBuffer(gl, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment);
        }

        // Goes to the frame buffer bound last: resolved with several samples, otherwise frame
        // itself.
        AttachTexture(gl, texture);
        device.RestoreTarget();
    }

    unsafe uint MakeTexture(GL gl)
    {
        var made = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, made);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, null);
        // There are no smaller copies, and OpenGL's default filter would need them for the texture
        // to be complete.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return made;
    }

    static void AttachTexture(GL gl, uint texture) =>
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);

    uint AttachBuffer(GL gl, InternalFormat format, FramebufferAttachment place)
    {
        var buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        // All attachments of a frame buffer need the same number of samples. Beside the rough
        // texture, which has single ones, depth therefore gets 0 even if samples is 4.
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer,
            samples > 1 && rough == 0 ? (uint)samples : 0, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    /// <summary>Brings the samples together, once everything is drawn; where each pixel has only one, edges are smoothed instead.</summary>
    internal void Finish()
    {
        if (resolved == 0)
            return;
        var gl = device!.Gl;
        if (rough != 0)
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, resolved);
            device.SmoothEdges(rough, Width, Height);
            return;
        }
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, resolved);
        // Copying from a multisampled frame buffer to a single-sampled one merges the samples;
        // both areas must have the same size for that.
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Copies the finished picture into the window, which is as large.</summary>
    internal void ShowInWindow()
    {
        // Needs a device, so Prepare or Frame must have been called since the last Dispose.
        var gl = device!.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, FinishedFrame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        device.RestoreTarget();
    }

    /// <summary>The frame buffer to read from.</summary>
    internal uint FinishedFrame => resolved == 0 ? frame : resolved;

    public override void Dispose()
    {
        if (device is null)
            return;
        var gl = device.Gl;
        // OpenGL ignores the name 0 when deleting, so objects that this setup did without need no
        // check.
        gl.DeleteFramebuffer(frame);
        gl.DeleteFramebuffer(resolved);
        gl.DeleteRenderbuffer(colors);
        gl.DeleteRenderbuffer(depth);
        gl.DeleteTexture(texture);
        gl.DeleteTexture(rough);
        // Zeros make the next Prepare create everything again, so the object stays usable after
        // this.
        texture = frame = resolved = colors = depth = rough = 0;
        device = null;
    }
}
