/*
 * Turns garment tables, two sets of body measures, pets, furniture and a slider table into packed
 * assets. The constructor reads the tables and reports unknown cuts; Pack then builds everything,
 * or returns nothing if such a cut remains. Meshes, movements, folds, things and pets go through
 * the cache, while materials, templates and sliders are written afresh. Assets refer to each other
 * by name alone, so the prefix, cut and sheet names put together in one method must match those in
 * the others.
 */
using Game.General;
using Packer.Figures.Body;
using Packer.Figures.Furniture;
using Packer.Figures.Motion;
using Packer.Figures.Output;
using Packer.Figures.Pets;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures;

/// <summary>Makes the people of the game: bodies, faces, hair, clothes, and how they move; and the things around them.</summary>
public sealed class FigurePacker
{
    const string Folder = "figures/";

    /// <summary>Everything is made twice: for close views, and with fewer corners for figures at the card table.</summary>
    internal static readonly (string Ending, float Coarse)[] Stages = [("", 1), ("_far", 1.5f)];

    /// <summary>
    /// Shared by the parallel work in Pack, so it is called from several threads at once.
    /// </summary>
    readonly Cache cache;
    readonly FaultList faults;
    readonly string sliderFile;
    /// <summary>
    /// The first list comes from garments.tsv alone and feeds the lists shown to players; the
    /// second adds the companions' garments and is what gets packed.
    /// </summary>
    readonly Garment[] wardrobe, garments;
    readonly Sex woman = new("w_", Measures.Woman), man = new("m_", Measures.Man);

    /// <summary>One of the two bodies, made when somebody needs it.</summary>
    sealed class Sex(string prefix, Measures measures)
    {
        /// <summary>
        /// Within this class it is read only inside factories handed to the cache, so a run that
        /// invokes none of them never builds a body.
        /// </summary>
        readonly Lazy<Mannequin> mannequin = new(() => new(measures));

        public string Prefix => prefix;
        public Measures Measures => measures;
        public Mannequin Mannequin => mannequin.Value;
        public string BonesName => prefix + "bones";
        /// <summary>
        /// The factory reads instance members, which a field initializer may not do, so the Lazy is
        /// created at first use and kept in the backing field.
        /// </summary>
        public Lazy<Skeleton> Bones => field ??= new(() => SkeletonMaker.Make(BonesName, Mannequin.Joints));
    }

    /// <param name="folder">Holds the texts that say what garments there are.</param>
    public FigurePacker(string folder, Cache cache, FaultList faults)
    {
        (this.cache, this.faults) = (cache, faults);
        sliderFile = Path.Combine(folder, "sliders.tsv");
        wardrobe = [.. Garment.ReadAll(Path.Combine(folder, "garments.tsv"), faults)];
        garments = [.. wardrobe, .. Garment.ReadAll(Path.Combine(folder, "companions.tsv"), faults)];
        // Checked per garment, not per cut: two rows with the same unknown cut give two faults,
        // each with its own file and line.
        foreach (var garment in garments.Where(garment => !PieceMaker.Knows(garment.Cut)))
            faults.Add(garment.File, garment.Line, $"there is no cut \"{garment.Cut}\"");
    }

    /// <summary>The templates of garments and pets.</summary>
    public IEnumerable<string> Models => garments.Select(garment => garment.Model).Concat(Menagerie.All.Keys).Select(name => Folder + name);

    /// <summary>Those garments that lists show by themselves: all but the features of a face, and what only companions wear.</summary>
    public IEnumerable<string> Wardrobe => wardrobe.Where(garment => !PieceMaker.IsFeature(garment.Cut)).Select(garment => Folder + garment.Model);

    /// <summary>Meshes that templates may ask for.</summary>
    public static IEnumerable<string> Meshes => Things.All.Keys.Select(name => Folder + name);

    /// <summary>
    /// These names are put together from the prefix, so asking for them makes no skeleton.
    /// </summary>
    public IEnumerable<string> Skeletons => [Folder + woman.BonesName, Folder + man.BonesName];

    /// <summary>
    /// Garments of one sex with the same cut share their meshes and differ in material. Three such
    /// garments give two meshes, one per stage, but three materials and three templates.
    /// </summary>
    public IReadOnlyCollection<PackedAsset> Pack()
    {
        // One unknown cut stops the whole pack, because the steps below look each cut up in
        // PieceMaker. The reason is already in the fault list since the constructor ran.
        if (!garments.All(garment => PieceMaker.Knows(garment.Cut)))
            return [];
        (Sex Sex, string Cut)[] shapes = [(woman, "body"), (man, "body"), .. garments.Select(garment => (SexOf(garment), garment.Cut)).Distinct()];
        // Those that take longest come first, or the last of them would keep one core busy when all others are done.
        var made = shapes.SelectMany(shape => Stages.Select(stage => (shape.Sex, shape.Cut, stage.Ending, stage.Coarse)))
            .OrderBy(shape => shape.Coarse).ThenBy(shape => shape.Cut.Contains('-')).ToArray()
            .AsParallel().SelectMany(shape => MakeShape(shape.Sex, shape.Cut, shape.Ending, shape.Coarse));
        // The query for the meshes is deferred and runs here, when it is spread into the result.
        // Parallel queries without AsOrdered keep no order, so nothing may rely on where an asset
        // stands in the list.
        return
        [
            .. made, .. PackBones(woman), .. PackBones(man), .. garments.SelectMany(PackGarment),
            PackBodyLook(woman), PackBodyLook(man), .. PackFolds(woman), .. PackFolds(man), PackSliders(), .. Menagerie.All.AsParallel().SelectMany(pet => PackPet(pet.Key, pet.Value)),
            .. Things.All.AsParallel().SelectMany(thing => PackThing(thing.Key, thing.Value)),
        ];
    }

    Sex SexOf(Garment garment) => garment.IsForMen ? man : woman;

    IReadOnlyList<PackedAsset> MakeShape(Sex sex, string cut, string ending, float coarse)
    {
        // Gives, for example, "w_body" and "w_body_far". PackGarment links to the name without an
        // ending, so both have to be changed together.
        string name = sex.Prefix + cut + ending;
        // The key takes its hash from Clothes or Body, depending on where the cut is defined. The
        // ending within the name keeps the two stages apart in the cache.
        return cache.Get(Cache.Key("figure", MakerSources.Hash(Clothes.Cuts.All.ContainsKey(cut) ? nameof(Clothes) : nameof(Body)), name), () =>
            [PackedAsset.Compress(AssetKind.Mesh, Folder + name, PieceMaker.Make(cut, name, sex.Mannequin, sex.Bones.Value, coarse).Write())]);
    }

    IReadOnlyList<PackedAsset> PackThing(string name, Action<Workbench> make) => cache.Get(Cache.Key("thing", MakerSources.Hash(nameof(Furniture)), name), () =>
    {
        // The maker has to fill the bench before its parts are read. Things get no skeleton and
        // only one stage.
        var bench = new Workbench();
        make(bench);
        return [PackedAsset.Compress(AssetKind.Mesh, Folder + name, MeshMaker.Make(name, skeleton: null, bench.Parts).Write())];
    });

    IReadOnlyList<PackedAsset> PackPet(string name, Pet pet) =>
        cache.Get(Cache.Key("pet", MakerSources.Hash(nameof(Pets)), name), () => PetPacker.Pack(Folder, name, pet));

    /// <summary>The skeleton and all clips of one sex.</summary>
    IReadOnlyList<PackedAsset> PackBones(Sex sex) => cache.Get(Cache.Key("movement", MakerSources.Hash(nameof(Motion)), sex.Prefix), () =>
    {
        // One maker serves all clips of this sex, and Make runs on several threads at once, so it
        // must not keep changing state between calls.
        var maker = new ClipMaker(sex.Mannequin);
        var scores = new Scores(sex.Measures).All();
        return
        [
            PackedAsset.Compress(AssetKind.Skeleton, Folder + sex.Bones.Value.Name, sex.Bones.Value.Write()),
            .. scores.AsParallel().Select(score => maker.Make($"{sex.Measures.Sex}_{score.Key}", score.Value))
                .Select(clip => PackedAsset.Compress(AssetKind.Clip, Folder + clip.Name, clip.Write())),
        ];
    });

    /// <summary>The folds of all clothes of one sex: one sheet for trunk and arms, one for legs.</summary>
    IReadOnlyList<PackedAsset> PackFolds(Sex sex) => cache.Get(Cache.Key("folds", MakerSources.Hash(nameof(Clothes)), sex.Prefix), () =>
    {
        var assets = new List<PackedAsset>();
        var folds = new Clothes.Folds(sex.Mannequin);
        foreach (var (name, relief) in ((string, Clothes.Relief)[])[("folds", folds.Upper()), ("folds_low", folds.Lower())])
        {
            // Texture and sprite share this path and are told apart by their kind. PackGarment
            // builds the same path for its material.
            var path = Folder + sex.Prefix + name;
            var sheet = relief.Paint();
            assets.Add(PackedAsset.Compress(AssetKind.Texture, path, PageFormat.Write(sheet)));
            using var stream = new MemoryStream();
            using var writer = new BinaryWriter(stream);
            // The sprite's rectangle covers the whole sheet. BinaryWriter passes its bytes
            // straight on to the memory stream, so ToArray below needs no flush first.
            new SpriteData(path, new(0, 0, sheet.Width, sheet.Height), new(sheet.Width, sheet.Height)).Write(writer);
            assets.Add(PackedAsset.Compress(AssetKind.Sprite, path, stream.ToArray()));
        }
        return assets;
    });

    /// <summary>
    /// An iterator: nothing here runs, and no fault is reported, until Pack enumerates it.
    /// </summary>
    IEnumerable<PackedAsset> PackGarment(Garment garment)
    {
        var material = garment.ToMaterial(faults);
        var (layer, replaces) = PieceMaker.LayersOf(garment.Cut);
        // Where a sheet of folds lies depends on the body alone.
        var folds = PieceMaker.FoldsOf(garment.Cut);
        if (folds != "")
        {
            // The name decides which sheet is meant, so it must stay the same as in PackFolds.
            // Measures are enough here, and no mannequin is built.
            var sheet = Clothes.Folds.PlaceOf(SexOf(garment).Measures, upper: folds == "folds");
            // X and Y are divided by the scale by which lengths are multiplied, since they are
            // factors per length. If places grow a hundredfold and the factor shrinks a
            // hundredfold, their product stays the same. Z and W need no scaling.
            material.Set("_FoldPlace", new(-sheet.X / Units.PerMetre, sheet.Y / Units.PerMetre, sheet.Z, sheet.W));
            // Patterns turn into the sleeves at their seams.
            var m = SexOf(garment).Measures;
            // Only the first three are lengths and get scaled; the fourth is a plain number and
            // has to stay outside the product.
            var shoulder = new Vector4(new Vector3(m.ShoulderX, m.ShoulderY, m.Arm) * Units.PerMetre, m.Female ? .82f : 1);
            // Garments with the lower sheet get a zero vector, so the property is set for both
            // sheets.
            material.Set("_Shoulder", folds == "folds" ? shoulder : default);
        }

        yield return PackedAsset.Compress(AssetKind.Material, Folder + garment.Model, material.Write(folds == "" ? "" : Folder + SexOf(garment).Prefix + folds));
        yield return PackedAsset.Compress(AssetKind.Template, Folder + garment.Model, TemplateFormat.Write(
        [
            new(garment.Model, -1, IsHidden: false, Layers.Default,
            [
                new(nameof(Transform), []),
                new(typeof(Game.General.Garment).FullName!,
                    [new(nameof(Game.General.Garment.Layer), layer), new(nameof(Game.General.Garment.Replaces), replaces.Cast<object>().ToArray())]),
            ]),
            new("Mesh", 0, IsHidden: false, Layers.Default,
            [
                new(nameof(Transform), []),
                new(nameof(SkinnedMeshRenderer),
                [
                    new(nameof(SkinnedMeshRenderer.Mesh), new AssetLink(AssetKind.Mesh, Folder + SexOf(garment).Prefix + garment.Cut)),
                    new(nameof(SkinnedMeshRenderer.SharedMaterials), new object[] { new AssetLink(AssetKind.Material, Folder + garment.Model) }),
                ]),
            ]),
        ]));
    }

    /// <summary>Every slider that figures are saved with has to move something.</summary>
    PackedAsset PackSliders()
    {
        var text = File.ReadAllText(sliderFile);
        foreach (string missing in Enum.GetNames<BodyPart>().Except(SliderTable.Rows(text).Select(row => row[0])))
            faults.Add(sliderFile, 0, $"the slider \"{missing}\" is missing");
        return PackedAsset.Compress(AssetKind.Text, Folder + "sliders", System.Text.Encoding.UTF8.GetBytes(text));
    }

    /// <summary>The bare body is never bare: a fitted top and shorts are drawn on it.</summary>
    static PackedAsset PackBodyLook(Sex sex)
    {
        var m = sex.Measures;
        var material = new Material(sex.Prefix + "body") { Pattern = "BASECLOTHES" };
        material.Set("_MainColor", Vector4.One);
        material.Set("_PatternColor", new(Palette.Linen, 1));
        material.Set("_PatternLine", new(Hex("17423F"), 1));
        // Sums are formed in metres and scaled together at the end, so offsets such as .16 mean 16
        // cm whatever the output scale.
        material.Set("_PatternSize", new Vector4(m.Hip - .16f, m.Pelvis + .024f, m.ShoulderX, m.ShoulderY) * Units.PerMetre);
        return PackedAsset.Compress(AssetKind.Material, Folder + material.Name, material.Write());
    }
}
