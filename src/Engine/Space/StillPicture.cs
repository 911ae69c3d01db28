using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>
/// Keeps the picture of what stands still, with its depths, so that only what moves is drawn in every frame. Graphics cards
/// draw a room as fast as they copy it; for a processor that does their work it is the better part.
/// </summary>
sealed class StillPicture(GraphicsDevice device) : IDisposable
{
    readonly RenderTexture picture = new("still", 1, 1);
    int shown;

    /// <summary>Draws into the kept picture from now on, if it has to show something else than before.</summary>
    /// <param name="window">What it will be copied to.</param>
    /// <param name="look">Another number for everything that looks different.</param>
    public bool Begin(RenderTexture window, int look)
    {
        if (shown == look && (picture.Width, picture.Height) == (window.Width, window.Height))
            return false;
        shown = look;
        picture.Resize(window.Width, window.Height);
        // Only pictures with as many samples can be copied, and the window's edges are smoothed later, all at once.
        picture.Resample(Device.IsThrifty ? 1 : FramePainter.Samples);
        device.SetTarget(picture);
        return true;
    }

    public void CopyTo(RenderTexture window)
    {
        var gl = device.Gl;
        device.SetTarget(window);
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Frame(device));
        gl.BlitFramebuffer(0, 0, window.Width, window.Height, 0, 0, window.Width, window.Height,
            ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit,
            BlitFramebufferFilter.Nearest);
        device.RestoreTarget();
    }

    public void Dispose() => picture.Dispose();
}
