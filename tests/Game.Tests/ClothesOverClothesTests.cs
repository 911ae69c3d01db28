using Game;
using Game.Data;
using Game.General;
using Ginkgo;

namespace GameTests;

/// <summary>Whatever is worn below something else stays below it, however its wearer stands or sits.</summary>
public sealed class ClothesOverClothesTests
{
    /// <summary>A seam that peeps out of an armhole is smaller, a patch on a lap or a hem larger. Figures are some 300 pixels high.</summary>
    const int MostPixels = 70;

    static readonly string[] poses = ["Stand_Standby_03", "Stand_Win_01", "Card_Sit_Playcard_single_01"];
    static readonly float[] views = [0, 60, 180, 300];

    [Theory]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    public void Nothing_comes_through_what_is_worn_over_it(int sex, bool isFar)
    {
        Scene.Reset();
        Scene.Open();
        ComponentType.Register(typeof(Main).Assembly);
        Gallery.OpenArchives();
        var figure = new ModelContainer(AssetManage.Instance.LoadSceneObject("RoleContainer")!, default, isNeedCamera: false) { IsFar = isFar };
        figure.ChangeRole(sex, sit: false);
        var bones = new PosedBones(figure.Role!.GetComponent<Rig>()!);
        var found = new List<(int Pixels, string Where)>();
        foreach (var outfit in Outfits(sex))
        {
            figure.RefreshClothData("", [.. outfit.Select(row => new ClothMsg(0, row.id))], ModelContainer.FigureLayer);
            var worn = outfit.Select(row => figure.GetTarget((EquipType)row.mountpoint)!).Where(cloth => MeshOf(cloth) != null).OrderBy(LayerOf).ToArray();
            foreach (var pose in poses)
            {
                figure.Role.GetComponent<Animator>()!.Play((sex == 1 ? "m_" : "f_") + pose, .5f);
                var moved = worn.Select(cloth => bones.Move(MeshOf(cloth)!)).ToArray();
                found.AddRange(views.AsParallel().SelectMany(view =>
                    Compare(worn, [.. worn.Select((cloth, i) => new Silhouette(MeshOf(cloth)!, moved[i], view))], $"{pose} from {view} degrees")));
            }
        }
        Assert.Empty(found.Where(place => place.Pixels > MostPixels).OrderDescending().Take(10));
    }

    /// <summary>One garment of each cut, every coat over every top and over every skirt and trousers, every hat on every hairdo.</summary>
    static IEnumerable<RoleClothingData[]> Outfits(int sex)
    {
        var rows = DataManager.Instance.RoleClothesTable.Values.Where(row => row.baseModelId == sex)
            .DistinctBy(row => MeshOf(AssetManage.Instance.LoadSceneObject(row.model)!)!.Name).ToLookup(row => (EquipType)row.mountpoint);
        var bottoms = rows[EquipType.Trouser].ToArray();
        return rows[EquipType.Coat].SelectMany((coat, i) => rows[EquipType.Shirt].Select((top, j) => new[] { coat, top, bottoms[(i + j) % bottoms.Length] }))
            .Concat(rows[EquipType.Shirt].SelectMany(top => bottoms.Select(bottom => new[] { top, bottom })))
            .Concat(rows[EquipType.Hat].SelectMany(hat => rows[EquipType.Hair].Select(hair => new[] { hat, hair })));
    }

    static IEnumerable<(int, string)> Compare(SceneObject[] worn, Silhouette[] seen, string where)
    {
        for (var inner = 0; inner < worn.Length; inner++)
        {
            for (var outer = inner + 1; outer < worn.Length; outer++)
                yield return (seen[inner].PixelsThrough(seen[outer], MeshOf(worn[outer])!.Cover), $"{worn[inner].Template} through {worn[outer].Template} in {where}");
        }
    }

    static Mesh? MeshOf(SceneObject cloth) => cloth.Find<SkinnedMeshRenderer>("Mesh") is { Enabled: true } surface ? surface.Mesh : null;

    static int LayerOf(SceneObject cloth) => cloth.GetComponent<Garment>()!.Layer;
}
