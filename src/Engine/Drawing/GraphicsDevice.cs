using System.Reflection;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>The graphics card: what is drawn into, with which shaders, and how the result is read back.</summary>
public sealed class GraphicsDevice : IDisposable
{
    /// <summary>How long a page stays that nobody draws, in milliseconds.</summary>
    const long Patience = 30_000;

    /// <summary>How long it stays when pages fill the room that they are meant to take: a player can open many windows quickly.</summary>
    const long PatienceWhenFull = 2000;

    const long MostRoom = 100 << 20, MostForWholePictures = 250 << 20;

    /// <summary>What was drawn so few milliseconds ago will be drawn again.</summary>
    const long Fresh = 1000;

    readonly Window window;
    readonly List<Texture2D> pages = [];
    readonly Dictionary<(string Name, string Variant), ShaderProgram> programs = [];
    RenderTexture? target;
    uint noCorners;

    public GraphicsDevice(Window window)
    {
        this.window = window;
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        Device.Graphics = GraphicsLimits.Of(Gl);
        // Windows without a driver gives what it has, and calls that a success.
        if (Device.Graphics.Version < 33)
            throw GraphicsLimits.TooLow($"OpenGL {Gl.GetStringS(StringName.Version)}");
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        Gl.Enable(EnableCap.Blend);
        Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        SetTarget(null);
        Device.LowMemory += DropHiddenPages;
    }

    internal GL Gl { get; }

    /// <summary>One white pixel, for what has a colour and no picture.</summary>
    internal Texture White { get; } = new Texture2D("white", new Pixels(1, 1, [255, 255, 255, 255]));

    /// <summary>What the pictures take on the graphics card, in bytes.</summary>
    public long Room { get; private set; }

    /// <summary>The size of what is being drawn into.</summary>
    public (int Width, int Height) TargetSize => target is null ? window.SizeInPixels : (target.Width, target.Height);

    /// <summary>Draws into a texture from now on, or into the window if there is none.</summary>
    public void SetTarget(RenderTexture? next)
    {
        if (next != target)
            target?.Finish();
        target = next;
        RestoreTarget();
    }

    internal void RestoreTarget()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, target?.Frame(this) ?? 0);
        var (width, height) = TargetSize;
        Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>Fills the whole target with a colour and empties its depth and its masks.</summary>
    public void Clear(Color color)
    {
        Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        Gl.DepthMask(true);
        Gl.StencilMask(0xff);
        Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
    }

    /// <summary>
    /// The shader of this name in a folder "Shaders", in use from now on. It is made when it is first used;
    /// a variant is the same source with these words defined.
    /// </summary>
    public ShaderProgram Use(string shader, string variant = "")
    {
        if (!programs.TryGetValue((shader, variant), out var program))
        {
            programs[(shader, variant)] = program = new(Gl, shader,
                ReadShader(shader + ".vert", variant), ReadShader(shader + ".frag", variant));
        }
        program.Use();
        return program;
    }

    static string ReadShader(string file, string variant)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("Shaders/" + file)
            ?? throw new FileNotFoundException("No such shader", file);
        var words = string.Concat(variant.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => $"#define {word}\n"));
        return $"#version 330 core\n{words}#line 1\n{new StreamReader(stream).ReadToEnd()}";
    }

    /// <summary>Fills what is drawn into with a picture whose edges it smooths. Leaves another shader in use.</summary>
    internal void SmoothEdges(uint picture, int width, int height)
    {
        Use("smooth");
        Gl.Viewport(0, 0, (uint)width, (uint)height);
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.BindTexture(TextureTarget.Texture2D, picture);
        Gl.Disable(EnableCap.Blend);
        // The shader knows its three corners, but something has to be bound.
        if (noCorners == 0)
            noCorners = Gl.GenVertexArray();
        Gl.BindVertexArray(noCorners);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Gl.Enable(EnableCap.Blend);
    }

    public void Bind(Texture texture, int slot = 0)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + slot);
        var name = texture.Prepare(this);
        Gl.BindTexture(TextureTarget.Texture2D, name);
    }

    /// <summary>Shows what has been drawn, lets go of pages that nobody has drawn for a while, and takes in some that will be.</summary>
    /// <param name="isNew">Whether there is another picture than the one in the window.</param>
    /// <param name="isPatient">Waits for all pages that somebody has asked for, so that a scripted run always shows the same.</param>
    public void Present(bool isNew = true, bool isPatient = false)
    {
        if (isNew)
            window.Present();
        while (Texture2D.Requested.TryDequeue(out var page))
        {
            page.LastDrawn = Environment.TickCount64;
            pages.Add(page);
        }
        Room = 0;
        foreach (var page in pages)
        {
            Room += page.Room;
            if (page.IsOutgrown && Environment.TickCount64 - page.LastDrawn < Fresh)
                page.Renew();
        }
        var most = Texture2D.Halvings > 0 ? MostRoom : MostForWholePictures;
        DropPages(Room > most ? PatienceWhenFull : Patience);
        Texture2D.BringAwaited(this, isPatient);
    }

    void DropHiddenPages() => DropPages(unusedFor: Fresh);

    void DropPages(long unusedFor)
    {
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            if (Environment.TickCount64 - pages[i].LastDrawn < unusedFor || pages[i].IsBeingRead)
                continue;
            pages[i].Dispose();
            pages.RemoveAt(i);
        }
    }

    /// <summary>What has been drawn so far, into the window before it is shown or into a texture.</summary>
    public unsafe Pixels Read(RenderTexture? from = null)
    {
        from?.Prepare(this);
        if (from == target)
            from?.Finish();
        var (width, height) = from is null ? window.SizeInPixels : (from.Width, from.Height);
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from?.FinishedFrame ?? 0);
        var rows = new byte[width * height * 4];
        fixed (byte* start = rows)
            Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        RestoreTarget();
        return new(width, height, TurnOver(rows, width * 4));
    }

    static byte[] TurnOver(byte[] rows, int length)
    {
        var turned = new byte[rows.Length];
        for (var from = 0; from < rows.Length; from += length)
            rows.AsSpan(from, length).CopyTo(turned.AsSpan(rows.Length - length - from));
        return turned;
    }

    public void Dispose()
    {
        Device.LowMemory -= DropHiddenPages;
        foreach (var program in programs.Values)
            program.Dispose();
        Gl.Dispose();
    }
}
