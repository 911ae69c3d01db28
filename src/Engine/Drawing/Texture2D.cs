using System.Collections.Concurrent;
using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>
/// A picture made of pixels, as <see cref="Pixels"/> describes them.
/// Any thread may create it; it goes to the graphics card when it is first drawn.
/// </summary>
public sealed class Texture2D : Texture
{
    /// <summary>Pictures that are being read, until the device looks after them: some are never drawn.</summary>
    internal static readonly ConcurrentQueue<Texture2D> Requested = [];

    /// <summary>Pictures that somebody waits for, in this order.</summary>
    static readonly Queue<(Texture2D Picture, TaskCompletionSource Arrival)> awaited = [];

    /// <summary>How long the window may be kept after a frame by pictures that go to the graphics card.</summary>
    static readonly TimeSpan LongestTurn = TimeSpan.FromMilliseconds(4);

    readonly Func<int, Pixels>? read;
    readonly bool isMask;

    /// <summary>What <see cref="Read"/> gave, while there is room for it: pictures of one page are often read one after another.</summary>
    readonly WeakReference<byte[]> whole = new([]);

    /// <summary>
    /// The picture and its smaller copies, until they are on the graphics card.
    /// Its driver could make the copies too, but some keep the game waiting.
    /// </summary>
    Task<Pixels[]>? copies;

    /// <summary>How often the picture has been halved that is on the graphics card, or on its way there.</summary>
    int halvings;

    GraphicsDevice? device;
    uint texture;

    public Texture2D(string name, Pixels pixels) : base(name, pixels.Width, pixels.Height) =>
        copies = Task.Run(pixels.WithSmallerCopies);

    /// <summary>A picture that is read when it is needed, and let go when nobody has drawn it for a while.</summary>
    /// <param name="read">Gives the picture after so many halvings. Width and height stay those of the whole.</param>
    public Texture2D(string name, int width, int height, Func<int, Pixels> read) : base(name, width, height) => this.read = read;

    Texture2D(string name, int width, int height) : base(name, width, height)
    {
        copies = Task.FromResult<Pixels[]>([new(width, height, new byte[width * height])]);
        isMask = true;
    }

    /// <summary>An empty page of coverage, one byte a pixel, which is drawn as white. It has no smaller copies.</summary>
    internal static Texture2D CreateMask(string name, int width, int height) => new(name, width, height);

    /// <summary>How often pictures are halved before they go to the graphics card: a small window shows no more of them.</summary>
    public static int Halvings { get; set; }

    /// <summary>Whether the window has another size now than when the picture was read.</summary>
    internal bool IsOutgrown => read != null && texture != 0 && copies == null && halvings != Halvings;

    /// <summary>Whether it can be drawn without waiting for it.</summary>
    public bool IsReady => texture != 0 || copies is { IsCompleted: true };

    internal bool IsBeingRead => copies is { IsCompleted: false };

    /// <summary>The room that it takes on the graphics card, in bytes; its smaller copies take a third of its own.</summary>
    internal long Room => texture == 0 ? 0 : (Width * Height * 4L >> 2 * halvings) * 4 / 3;

    /// <summary>When it was last drawn, by the clock of <see cref="Environment.TickCount64"/>.</summary>
    internal long LastDrawn { get; set; }

    /// <summary>
    /// Has a worker read the picture, so that it is ready when it is first drawn.
    /// One that is on the graphics card stays as it is.
    /// </summary>
    public void Request()
    {
        // A client without a window would only collect what nobody will ever draw.
        if (texture != 0 || copies != null || read == null || Window.Current == null)
            return;
        BeginReading();
        Requested.Enqueue(this);
    }

    void BeginReading()
    {
        var wanted = halvings = Halvings;
        copies = Task.Run(() => read!(wanted).WithSmallerCopies());
    }

    /// <summary>
    /// Brings the picture to the graphics card before it is drawn. After each frame a few of those that are asked for go there,
    /// so that a scene full of new pictures doesn't stop the window. One that is there in another size is shown until then.
    /// Without a window there is nothing to wait for.
    /// </summary>
    public Task Bring()
    {
        if (IsOutgrown)
            BeginReading();
        else
            Request();
        if (copies == null)
            return Task.CompletedTask;
        var arrival = new TaskCompletionSource();
        awaited.Enqueue((this, arrival));
        return arrival.Task;
    }

    /// <summary>Reads the picture in the size that the window has by now. Until it comes, the old one is shown.</summary>
    internal void Renew()
    {
        BeginReading();
        awaited.Enqueue((this, new()));
    }

    /// <param name="isPatient">Waits until all of them are there.</param>
    internal static void BringAwaited(GraphicsDevice device, bool isPatient)
    {
        var begin = Stopwatch.GetTimestamp();
        while (awaited.TryPeek(out var next) && (isPatient || !next.Picture.IsBeingRead && Stopwatch.GetElapsedTime(begin) < LongestTurn))
        {
            awaited.Dequeue();
            if (next.Picture.copies != null)
                Guard.Run(() => next.Picture.Upload(device));
            next.Arrival.SetResult();
        }
    }

    /// <summary>The bytes of the whole picture; those that nobody else has any more come back from the graphics card.</summary>
    public byte[] Read()
    {
        if (read == null)
            return copies?.GetAwaiter().GetResult()[0].Bytes ?? ReadBack();
        lock (whole)
        {
            if (whole.TryGetTarget(out var bytes) && bytes.Length > 0)
                return bytes;
            whole.SetTarget(bytes = read(0).Bytes);
            return bytes;
        }
    }

    internal override uint Prepare(GraphicsDevice device)
    {
        LastDrawn = Environment.TickCount64;
        if (texture == 0)
            Upload(device);
        return texture;
    }

    unsafe void Upload(GraphicsDevice device)
    {
        Request();
        var sizes = copies?.GetAwaiter().GetResult() ?? throw new ObjectDisposedException(Name);
        copies = null;
        this.device = device;

        var gl = device.Gl;
        gl.DeleteTexture(texture);
        texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        foreach (var (level, size) in sizes.Index())
        {
            fixed (byte* start = size.Bytes)
                gl.TexImage2D(TextureTarget.Texture2D, level, isMask ? InternalFormat.R8 : InternalFormat.Rgba8,
                    (uint)size.Width, (uint)size.Height, 0, isMask ? PixelFormat.Red : PixelFormat.Rgba, PixelType.UnsignedByte, start);
        }
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        if (isMask)
        {
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleG, (int)GLEnum.Red);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleB, (int)GLEnum.Red);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleA, (int)GLEnum.Red);
        }
        else
        {
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter,
                (int)(Device.IsThrifty ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear));
        }
    }

    /// <summary>Replaces a part of a mask, upper row first.</summary>
    /// <param name="rows">The first pixel of the new part.</param>
    /// <param name="rowLength">Pixels from one row to the next.</param>
    internal unsafe void Update(GraphicsDevice device, int x, int y, int width, int height, byte* rows, int rowLength)
    {
        var gl = device.Gl;
        device.Bind(this);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, rowLength);
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Red, PixelType.UnsignedByte, rows);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    unsafe byte[] ReadBack()
    {
        var bytes = new byte[Width * Height * 4];
        (device ?? throw new ObjectDisposedException(Name)).Bind(this);
        fixed (byte* start = bytes)
            device.Gl.GetTexImage(TextureTarget.Texture2D, 0, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        return bytes;
    }

    /// <summary>Frees the room on the graphics card. A picture that can be read again comes back when it is drawn again.</summary>
    public override void Dispose()
    {
        copies = null;
        device?.Gl.DeleteTexture(texture);
        texture = 0;
        device = null;
    }
}
