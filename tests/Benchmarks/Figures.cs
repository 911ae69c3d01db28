/*
 * Measures four lasting figures in a frame, and the dressing of figures by itself. Open prepares
 * the component types and archives, builds the people and derives the outfits from the first one's
 * default clothes. Move is the frame itself, and Rest wraps it with the animators switched off, so
 * the two differ by the animation. SitDown uses guests of its own and leaves `people` alone.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Game;
using Game.General;
using Ginkgo;

namespace Benchmarks;

/// <summary>What people cost: four of them in one frame up to the point where the driver draws, and getting somebody dressed.</summary>
[MemoryDiagnoser]
public class Figures
{
    const int Layer = ModelContainer.FigureLayer;

    readonly List<ModelContainer> people = [];
    FrameLoop loop = null!;
    ClothMsg[][] outfits = null!;
    int change;

    [GlobalSetup]
    public void Open()
    {
        loop = new();
        ComponentType.Register(typeof(Main).Assembly);
        Gallery.OpenArchives();
        // The sexes alternate as 2, 1, 2, 1.
        for (var sex = 1; sex <= 4; sex++)
            people.Add(Build(1 + sex % 2));
        // Takes just the first type among the default clothes and makes an outfit of each single
        // piece, so that a change swaps one piece for another of its type.
        outfits = [.. people[0].GetDefaultClothData(people[0].Sex).GroupBy(cloth => cloth.Type).First().Select(cloth => (ClothMsg[])[cloth])];
        loop.Step(1 / 60f);
    }

    [GlobalCleanup]
    public void Close() => loop.End();

    [Benchmark(Description = "a frame with four people who move")]
    public int Move()
    {
        loop.Step(1 / 60f);
        var bones = 0;
        // Asks for the matrices as drawing would; the returned sum keeps this work from being
        // optimised away.
        foreach (var person in people)
            bones += person.Role!.GetComponent<Rig>()!.Matrices().Length;
        return bones;
    }

    [Benchmark(Description = "the same when they hold still", Baseline = true)]
    public int Rest()
    {
        foreach (var person in people)
            person.Role!.GetComponent<Animator>()!.Enabled = false;
        var bones = Move();
        // Switched on again for the next call; both loops over the animators are part of the
        // measured time.
        foreach (var person in people)
            person.Role!.GetComponent<Animator>()!.Enabled = true;
        return bones;
    }

    [Benchmark(Description = "somebody changes clothes")]
    public void Dress() => people[0].RefreshClothData("", outfits[++change % outfits.Length], Layer);

    [Benchmark(Description = "three people sit down")]
    public void SitDown()
    {
        ModelContainer[] guests = [Build(1), Build(2), Build(1)];
        foreach (var guest in guests)
            guest.Dispose();
        loop.Step(1 / 60f);
    }

    static ModelContainer Build(int sex)
    {
        var figure = new ModelContainer(AssetManage.Instance.LoadSceneObject("RoleContainer")!, Vector3.Zero, isNeedCamera: false) { IsFar = true };
        figure.ChangeRole(sex, sit: true);
        figure.RefreshModelData("");
        figure.RefreshClothData("", null, Layer);
        return figure;
    }
}
