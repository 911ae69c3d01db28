/*
 * Measures dressing figures, each time up to the end of the following frame. Open registers the
 * component types and opens the archives before the first Build, which loads its container through
 * AssetManage. Change then dresses that one lasting figure again and again, while SitDown builds
 * three guests of its own and disposes of them.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Game;
using Game.General;
using Ginkgo;

namespace Benchmarks;

/// <summary>What it costs until somebody stands there in their clothes, all of which have been seen before.</summary>
[MemoryDiagnoser]
public class Dressing
{
    const int Layer = ModelContainer.FigureLayer;

    /// <summary>Over the shirt, and without it.</summary>
    static readonly ClothMsg[][] outfits = [[new(0, 2103), new(0, 2212), new(0, 2303)], [new(0, 2101), new(0, 2301)]];

    FrameLoop loop = null!;
    ModelContainer figure = null!;
    int change;

    [GlobalSetup]
    public void Open()
    {
        loop = new();
        ComponentType.Register(typeof(Main).Assembly);
        Gallery.OpenArchives();
        figure = Build(2);
    }

    [GlobalCleanup]
    public void Close() => loop.End();

    [Benchmark(Description = "somebody changes clothes")]
    public void Change()
    {
        // Alternates between both outfits, beginning with the second, so that no call asks for the
        // clothes already worn.
        figure.RefreshClothData("", outfits[++change % outfits.Length], Layer);
        loop.Step(1 / 60f);
    }

    [Benchmark(Description = "three people sit down")]
    public void SitDown()
    {
        ModelContainer[] guests = [Build(1), Build(2), Build(1)];
        foreach (var guest in guests)
            guest.Dispose();
        // The guests are disposed of before this step, so the frame runs without them.
        loop.Step(1 / 60f);
    }

    static ModelContainer Build(int sex)
    {
        var container = AssetManage.Instance.LoadSceneObject("RoleContainer")!;
        var figure = new ModelContainer(container, Vector3.Zero, isNeedCamera: false) { IsFar = true };
        figure.ChangeRole(sex, sit: true);
        figure.RefreshModelData("");
        figure.RefreshClothData("", null, Layer);
        return figure;
    }
}
