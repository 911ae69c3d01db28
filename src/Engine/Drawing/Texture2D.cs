using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>A picture made from pixels. Any thread may create it; it goes to the graphics card when it is first drawn.</summary>
public sealed class Texture2D : Texture
{
    readonly bool isMask;
    byte[]? waiting;
    GraphicsDevice? device;
    uint name;

    public Texture2D(Pixels pixels) : this(pixels.Width, pixels.Height, pixels.Bytes, isMask: false) { }

    Texture2D(int width, int height, byte[] bytes, bool isMask) : base(width, height)
    {
        waiting = bytes;
        this.isMask = isMask;
    }

    /// <summary>An empty page of coverage, one byte a pixel, which is drawn as white. It has no smaller copies.</summary>
    internal static Texture2D CreateMask(int width, int height) => new(width, height, new byte[width * height], isMask: true);

    /// <summary>Replaces a part of the picture, upper row first, from rows of the given length in pixels.</summary>
    internal unsafe void Update(GraphicsDevice device, int x, int y, int width, int height, byte* rows, int rowLength)
    {
        var gl = device.Gl;
        device.Bind(this);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, rowLength);
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, Format, PixelType.UnsignedByte, rows);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        if (!isMask)
            gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    internal override uint Prepare(GraphicsDevice device)
    {
        if (waiting is not null)
            Upload(device);
        return name;
    }

    unsafe void Upload(GraphicsDevice device)
    {
        this.device = device;
        var gl = device.Gl;
        name = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, name);
        fixed (byte* start = waiting)
            gl.TexImage2D(TextureTarget.Texture2D, 0, isMask ? InternalFormat.R8 : InternalFormat.Rgba8,
                (uint)Width, (uint)Height, 0, Format, PixelType.UnsignedByte, start);
        waiting = null;

        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        if (isMask)
        {
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
            foreach (var part in (ReadOnlySpan<TextureParameterName>)
                [TextureParameterName.TextureSwizzleG, TextureParameterName.TextureSwizzleB, TextureParameterName.TextureSwizzleA])
                gl.TexParameter(TextureTarget.Texture2D, part, (int)GLEnum.Red);
        }
        else
        {
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapLinear);
            gl.GenerateMipmap(TextureTarget.Texture2D);
        }
    }

    PixelFormat Format => isMask ? PixelFormat.Red : PixelFormat.Rgba;

    public override void Dispose()
    {
        waiting = null;
        device?.DeleteTexture(name);
        name = 0;
        device = null;
    }
}
