/*
 * Measures frames of one canvas under different kinds of change. Open builds a list node with
 * 1,000 plates, each holding a text, and puts the renderer into the loop's Draw, so that each
 * loop.Step includes drawing. The benchmarks alter texts or positions and then take one step,
 * while SendOnly leaves out the scene and sends a prepared buffer as the baseline. The counter
 * `frame` makes each call differ from the one before.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Ginkgo;

namespace Benchmarks;

/// <summary>What a frame costs on a canvas of 2,000 nodes, half of them texts, up to the point where the driver draws.</summary>
[MemoryDiagnoser]
public class CanvasFrames
{
    const int Columns = 20, Rows = 50;

    /// <summary>The letters and plates of the whole canvas.</summary>
    const int Quads = 5750;

    static readonly Vector2 cell = new(62, 14);

    readonly List<RectTransform> plates = [];
    readonly List<Text> texts = [];
    readonly string[] words = [.. Enumerable.Range(0, 1000).Select(number => $"牌局 {number}")];
    Window window = null!;
    GraphicsDevice device = null!;
    CanvasRenderer renderer = null!;
    FrameLoop loop = null!;
    RectTransform list = null!;
    QuadBuffer bare = null!;
    int frame;

    [GlobalSetup]
    public void Open()
    {
        window = new("benchmark", 1280, 720);
        device = new(window);
        loop = new();
        renderer = new(device);
        loop.Draw.Add(renderer.Update);

        var canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>();
        canvas.SceneObject.AddComponent<RectMask2D>();
        list = Place(canvas.Transform, Vector2.Zero);
        for (var i = 0; i < Columns * Rows; i++)
        {
            // Integer division gives the row: node 0 lies at (-10, -25) cells, or (-620, -350),
            // and node 999 at (9, 24) cells, or (558, 336).
            var plate = Place(list, new Vector2(i % Columns - Columns / 2, i / Columns - Rows / 2) * cell);
            plates.Add(plate);
            plate.SceneObject.AddComponent<Image>().Color = Color.Parse("#17423F");
            var text = Place(plate, Vector2.Zero).SceneObject.AddComponent<Text>();
            (text.FontSize, text.Content) = (10, words[i]);
            texts.Add(text);
        }

        // Filled once with 23,000 vertices, so that SendOnly measures the sending and not the
        // filling.
        bare = new(device);
        bare.Add(new QuadVertex[Quads * 4]);
        // Takes the first frame here, as the work for new nodes would otherwise fall into a
        // measurement.
        loop.Step(1 / 60f);
    }

    [GlobalCleanup]
    public void Close()
    {
        // Goes against the order of creation: the device needs its window, and the renderer its
        // device.
        loop.End();
        renderer.Dispose();
        device.Dispose();
        window.Dispose();
    }

    [Benchmark(Description = "nothing changes")]
    public void Rest() => loop.Step(1 / 60f);

    [Benchmark(Description = "one text changes")]
    public void ChangeOne()
    {
        // Counting up first makes the first call pick words[1], which differs from the words[0]
        // set in Open.
        texts[0].Content = words[++frame % words.Length];
        loop.Step(1 / 60f);
    }

    [Benchmark(Description = "every text changes")]
    public void ChangeAll()
    {
        frame++;
        // Shifts all words by one text per frame, so that no text keeps its content.
        for (var i = 0; i < texts.Count; i++)
            texts[i].Content = words[(i + frame) % words.Length];
        loop.Step(1 / 60f);
    }

    [Benchmark(Description = "all of it scrolls")]
    public void Scroll()
    {
        // Only the parent is written to; the offset runs from 0 to 199 and then jumps back.
        list.AnchoredPosition = new(0, ++frame % 200);
        loop.Step(1 / 60f);
    }

    [Benchmark(Description = "each plate moves by itself")]
    public void MoveEach()
    {
        // Gives 1 on odd frames and -1 on even ones, so the plates swing by one unit and don't
        // drift away.
        var step = new Vector2(0, ++frame % 2 * 2 - 1);
        foreach (var plate in plates)
            plate.AnchoredPosition += step;
        loop.Step(1 / 60f);
    }

    [Benchmark(Description = "the same quads sent to the driver without us", Baseline = true)]
    public void SendOnly() => bare.Send();

    static RectTransform Place(Transform parent, Vector2 place)
    {
        var rect = (RectTransform)new SceneObject("node", parent, hasRect: true).Transform;
        rect.Resize(cell - new Vector2(2, 1));
        rect.AnchoredPosition = place;
        return rect;
    }
}
