/*
 * Measures creating a screen from a loaded template and destroying it again. PutTogether writes
 * 400 nodes into an archive in memory, loads the template from it and opens a scene with a canvas,
 * so that Open is left with the creation alone.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Ginkgo;

namespace Benchmarks;

/// <summary>Opens a screen as large as the card table, 400 nodes, that was opened before, and closes it.</summary>
[MemoryDiagnoser]
public class TemplateOpening
{
    Template template = null!;
    Transform canvas = null!;

    [GlobalSetup]
    public void PutTogether()
    {
        // Each node has up to eight children and comes after its parent: 1 to 8 belong to node 0,
        // 9 to 16 to node 1. Multiples of three are texts, even 15, as that is asked first.
        TemplateNode[] nodes =
        [
            Node(0, -1, "Image"),
            .. Enumerable.Range(1, 399).Select(i => Node(i, (i - 1) / 8, i % 3 == 0 ? "Text" : i % 5 == 0 ? "Button" : "Image")),
        ];
        var content = TemplateFormat.Write(nodes);
        var checksum = ArchiveIndex.Checksum(content);
        var index = ArchiveIndex.Write([new(AssetKind.Template, "screen", false, 0, content.Length, content.Length, checksum)]);
        template = ArchiveTable.Open("benchmark", (byte[])[.. index, .. content])!.Load<Template>("screen")!;
        Scene.Open();
        canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>().Transform;
    }

    [Benchmark]
    public void Open()
    {
        template.Create(canvas);
        // Destroyed at once, so that the next call finds its own screen as child 0.
        canvas.GetChild(0).SceneObject.DestroyNow();
    }

    static TemplateNode Node(int number, int parent, string component) => new($"{component}{number}", parent, false, Layers.UI,
    [
        new(nameof(RectTransform), [new("SizeDelta", new Vector2(80, 30)), new("AnchoredPosition3D", new Vector3(number, 0, 0))]),
        new(component, component == "Text" ? [new("Content", "茶樓陳伯"), new("FontSize", 18f), new("Alignment", 4)] : []),
    ]);
}
