using Game;
using Game.Data;
using Game.General;
using Ginkgo;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>Whatever is worn below something else stays below it, however its wearer stands or sits.</summary>
public sealed class ClothesOverClothesTests
{
    /// <summary>
    /// A seam that peeps out of an armhole is smaller, a patch on a lap or a hem larger.
    /// Figures are some 300 pixels high.
    /// </summary>
    const int MostPixels = 70;

    static readonly string[] poses = ["Stand_Standby_03", "Stand_Win_01", "Card_Sit_Playcard_single_01"];
    static readonly float[] views = [0, 60, 180, 300];

    [Theory]
    [InlineData(Man, false)]
    [InlineData(Man, true)]
    [InlineData(Woman, false)]
    [InlineData(Woman, true)]
    public void Nothing_comes_through_what_is_worn_over_it(int sex, bool isFar)
    {
        var (figure, bones) = Bring(sex, isFar);
        var places = Outfits(sex).SelectMany(outfit => Through(figure, bones, outfit));
        Assert.Empty(places.Where(place => place.Pixels > MostPixels).OrderDescending().Take(10));
    }

    /// <summary>An apron lies on the thighs and gets slim with them; a skirt hangs around them as wide as the hips.</summary>
    [Fact]
    public void Skirts_stay_below_an_apron_on_slim_legs()
    {
        var (figure, bones) = Bring(Woman, isFar: false);
        foreach (var (part, size) in new[] { (BodyPart.UpperLeg_Size, 0), (BodyPart.SmallLeg_Size, 0), (BodyPart.Pelvis_Size, 1) })
            figure.SetRenderValue($"{part}", size);
        var rows = OneOfEachCut(Woman);
        var apron = rows[EquipType.Coat].Single(row => row.model == "w_apron_jade");
        var places = rows[EquipType.Trouser].SelectMany(bottom => Through(figure, bones, [apron, bottom]));
        Assert.DoesNotContain(places, place => place.Pixels > MostPixels);
    }

    /// <summary>Small things hide nothing, so that no coat is pressed below them: they have to lie on the widest.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_watch_is_seen_on_every_coat(bool isFar)
    {
        // Its chain goes over the button of a coat.
        const int MostHidden = 1;

        var (figure, bones) = Bring(Man, isFar);
        var watch = DataManager.Instance.RoleClothesTable.Values.Single(row => row.model == "m_watch_gold");
        Assert.All(OneOfEachCut(Man)[EquipType.Coat], coat =>
        {
            var worn = Wear(figure, [coat, watch]);
            foreach (var pose in poses)
            {
                Play(figure, pose);
                Silhouette[] seen = [.. worn.Select(cloth => new Silhouette(MeshOf(cloth)!, bones.Move(MeshOf(cloth)!), degrees: 0))];
                Assert.InRange(seen[1].PixelsBehind(seen[0]), 0, MostHidden);
            }
        });
    }

    static (ModelContainer, PosedBones) Bring(int sex, bool isFar)
    {
        Scene.Reset();
        Scene.Open();
        ComponentType.Register(typeof(Main).Assembly);
        Gallery.OpenArchives();
        var container = AssetManage.Instance.LoadSceneObject("RoleContainer")!;
        var figure = new ModelContainer(container, default, isNeedCamera: false) { IsFar = isFar };
        figure.ChangeRole(sex, sit: false);
        return (figure, new(figure.Role!.GetComponent<Rig>()!));
    }

    /// <summary>Dresses a figure, and gives back what it wears from the skin outwards.</summary>
    static SceneObject[] Wear(ModelContainer figure, IReadOnlyCollection<RoleClothingData> outfit)
    {
        figure.RefreshClothData("", [.. outfit.Select(row => new ClothMsg(0, row.id))], ModelContainer.FigureLayer);
        var pieces = outfit.Select(row => figure.GetTarget((EquipType)row.mountpoint)!);
        return [.. pieces.Where(cloth => MeshOf(cloth) != null).OrderBy(LayerOf)];
    }

    static void Play(ModelContainer figure, string pose) =>
        figure.Role!.GetComponent<Animator>()!.Play((figure.Sex == Man ? "m_" : "f_") + pose, .5f);

    /// <summary>How much of each garment comes through another in all poses and from all sides.</summary>
    static IEnumerable<(int Pixels, string Where)> Through(
        ModelContainer figure, PosedBones bones, IReadOnlyCollection<RoleClothingData> outfit)
    {
        var worn = Wear(figure, outfit);
        return poses.SelectMany(pose =>
        {
            Play(figure, pose);
            var moved = worn.Select(cloth => bones.Move(MeshOf(cloth)!)).ToArray();
            return views.AsParallel().SelectMany(view =>
            {
                Silhouette[] seen = [.. worn.Select((cloth, i) => new Silhouette(MeshOf(cloth)!, moved[i], view))];
                return Compare(worn, seen, $"{pose} from {view} degrees");
            }).ToArray();
        });
    }

    /// <summary>One garment of each cut, every coat over every top and over every skirt and trousers, every hat on every hairdo.</summary>
    static IEnumerable<RoleClothingData[]> Outfits(int sex)
    {
        var rows = OneOfEachCut(sex);
        var bottoms = rows[EquipType.Trouser].ToArray();
        var coats = rows[EquipType.Coat].SelectMany((coat, i) =>
            rows[EquipType.Shirt].Select((top, j) => new[] { coat, top, bottoms[(i + j) % bottoms.Length] }));
        var tops = rows[EquipType.Shirt].SelectMany(top => bottoms.Select(bottom => new[] { top, bottom }));
        var hats = rows[EquipType.Hat].SelectMany(hat => rows[EquipType.Hair].Select(hair => new[] { hat, hair }));
        return coats.Concat(tops).Concat(hats);
    }

    static ILookup<EquipType, RoleClothingData> OneOfEachCut(int sex) => DataManager.Instance.RoleClothesTable.Values
        .Where(row => row.baseModelId == sex)
        .DistinctBy(row => MeshOf(AssetManage.Instance.LoadSceneObject(row.model)!)!.Name)
        .ToLookup(row => (EquipType)row.mountpoint);

    static IEnumerable<(int, string)> Compare(SceneObject[] worn, Silhouette[] seen, string where)
    {
        for (var inner = 0; inner < worn.Length; inner++)
        {
            for (var outer = inner + 1; outer < worn.Length; outer++)
            {
                var pixels = seen[inner].PixelsThrough(seen[outer], MeshOf(worn[outer])!.Cover);
                yield return (pixels, $"{worn[inner].Template} through {worn[outer].Template} in {where}");
            }
        }
    }

    static Mesh? MeshOf(SceneObject cloth) => cloth.Find<SkinnedMeshRenderer>("Mesh") is { Enabled: true } surface ? surface.Mesh : null;

    static int LayerOf(SceneObject cloth) => cloth.GetComponent<Garment>()!.Layer;
}
