using System.Runtime.InteropServices;
using SkiaSharp;

namespace Packer;

/// <summary>
/// Takes the pictures of garments and furniture from their models, with the eyes of the game,
/// so that a shop always shows what it sells.
/// </summary>
public sealed class ModelPainter(Cache cache)
{
    /// <summary>Part of the key in the cache: raise it when the same models are to give other pictures.</summary>
    const int Version = 3;

    const string Folder = "models/";

    /// <summary>The size of a picture in design units.</summary>
    const float Size = 96;

    /// <summary>From how far away pictures are taken, in sizes of the model, and what part of the picture stays free around it.</summary>
    const float Distance = 6, Rim = .04f;

    const int Samples = 4;

    const string Rooms = "table/Background_";

    static readonly string[] furniture = ["table/Desk_", "table/Chair_", Rooms];

    /// <param name="models">Templates by their paths; of all others only furniture is drawn.</param>
    public static IEnumerable<string> Names(IEnumerable<string> models) => models.Select(PictureOf);

    public static bool IsFurniture(string template) => Array.Exists(furniture, template.StartsWith);

    static string PictureOf(string template) => Folder + template[(template.LastIndexOf('/') + 1)..];

    /// <param name="assets">Everything that the models are made of.</param>
    public IReadOnlyList<PackedAsset> Pack(IReadOnlyCollection<string> models, IReadOnlyCollection<PackedAsset> assets)
    {
        if (models.Count == 0)
            return [];
        var parts = assets
            .Where(asset => asset.Kind is AssetKind.Mesh or AssetKind.Material or AssetKind.Skeleton || models.Contains(asset.Path))
            .OrderBy(asset => asset.Path, StringComparer.Ordinal).Select(asset => (object)$"{asset.Path} {asset.Checksum}");
        return cache.Get(Cache.Key([nameof(ModelPainter), Version, PageFormat.Version, .. parts]), () =>
        {
            // The game reads what it shows from archives, and so does this.
            var file = Path.GetTempFileName();
            var names = AssetNames.ByKind(assets);
            ArchiveWriter.Write(file, assets, asset => names[asset.Kind].HasShortName(asset.Path));
            var archive = ArchiveTable.Open(file)!;
            try
            {
                return ArtPacker.PackPages(Folder + "page", Draw(models));
            }
            finally
            {
                ArchiveTable.Close(archive);
                File.Delete(file);
            }
        });
    }

    static List<Painting> Draw(IEnumerable<string> models)
    {
        Scene.Open();
        using var window = new Window("", 16, 16, isHidden: true);
        using var device = new GraphicsDevice(window);
        using var painter = new FramePainter(device);
        ArchiveTable.Find<Template>("RoleLight")!.Create().SetLayer(Layers.Default);
        var pixels = (int)(Size * Painter.Scale);
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Target = new("picture", pixels, pixels, Samples);
        camera.ClearColor = Color.Clear;

        return [.. models.Select(model =>
        {
            var stand = new SceneObject(model);
            var shown = ArchiveTable.Find<Template>(model)!.Create(stand.Transform);
            if (shown.GetComponentBelow<SkinnedMeshRenderer>()?.Mesh?.Skeleton is { } bones)
                stand.AddComponent<Rig>().Skeleton = bones;
            foreach (var surface in shown.GetComponentsBelow<SkinnedMeshRenderer>())
                surface.Mesh = WithoutJewels(surface.Mesh!);
            if (shown.GetComponentBelow<SkinnedMeshRenderer>()?.Mesh is { Parts: [{ Stuff: Stuff.Hair }, ..] })
                AddHead(stand, model.Split('/')[^1][..2]);

            if (model.StartsWith(Rooms))
                LookInto(camera);
            else
                Aim(camera, stand);
            painter.Draw(Scene.Current);
            stand.DestroyNow();
            return ToPainting(PictureOf(model), device.Read(camera.Target));
        })];
    }

    /// <summary>Hair is shown on a head: alone nobody would know it.</summary>
    static void AddHead(SceneObject stand, string sex)
    {
        var body = ArchiveTable.Find<Mesh>(sex + "body")!;
        // The neck ends level, a little below the chin.
        var neck = (short)(((sex == "w_" ? .5535f : .594f) - body.Centre.Y) / body.Half.Y * short.MaxValue);
        var skin = Array.Find(body.Parts, part => part.Stuff == Stuff.Skin);
        var corners = body.Corners[skin.First..(skin.First + skin.Count)].Chunk(3)
            .Where(three => three.Any(i => body.Vertices[i].Y > neck))
            .SelectMany(three => three).ToArray();
        var head = new SceneObject("Head", stand.Transform).AddComponent<SkinnedMeshRenderer>();
        var vertices = body.Vertices.Select(vertex => vertex with { Y = Math.Max(vertex.Y, neck) });
        head.Mesh = body.With([.. vertices], corners, [skin with { First = 0, Count = corners.Length }]);
        head.SharedMaterials = [ArchiveTable.Find<Material>(sex + "body")!];
        string[] features =
            ["brow_left", "brow_right", "eye_left", "eye_right", "pupil_left", "pupil_right", "cheek_left", "cheek_right", "mouth"];
        foreach (var feature in features)
            ArchiveTable.Find<Template>(sex + feature)?.Create(stand.Transform);
    }

    /// <summary>The jewels of a hairdo would hang in the air where nobody wears it.</summary>
    static Mesh WithoutJewels(Mesh mesh) =>
        Array.Find(mesh.Parts, part => part.Stuff == Stuff.Hair) is { Count: > 0 } hair
            ? mesh.With(mesh.Vertices, mesh.Corners[hair.First..(hair.First + hair.Count)], [hair with { First = 0 }])
            : mesh;

    /// <summary>Rooms are seen from the middle of the card table.</summary>
    static void LookInto(Camera camera)
    {
        camera.Transform.Position = new(0, .42f, .45f);
        camera.Transform.LocalEulerAngles = new(10, 180, 0);
        camera.FieldOfView = 34;
        camera.Near = .05f;
        camera.Far = 8;
    }

    /// <summary>Puts a camera so that it just sees all of a model.</summary>
    static void Aim(Camera camera, SceneObject model)
    {
        camera.Transform.LocalEulerAngles = new(14, 202, 0);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        var toCamera = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(camera.Transform.Rotation));
        foreach (var corner in model.GetComponentsBelow<Renderer>().SelectMany(Corners))
        {
            var seen = Vector3.Transform(corner, toCamera);
            (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
        }
        var size = MathF.Max(high.X - low.X, high.Y - low.Y) * (1 + 2 * Rim);
        camera.Transform.Position = Vector3.Transform((low + high) / 2 - new Vector3(0, 0, Distance * size), camera.Transform.Rotation);
        camera.FieldOfView = 2 * MathF.Atan(.5f / Distance) * 180 / MathF.PI;
        (camera.Near, camera.Far) = (Distance * size / 4, Distance * size * 4);
    }

    static IEnumerable<Vector3> Corners(Renderer renderer)
    {
        var (mesh, world) = renderer is SkinnedMeshRenderer skin
            ? (skin.Mesh, Matrix4x4.Identity)
            : (renderer.GetComponent<MeshFilter>()?.Mesh, renderer.Transform.World);
        return mesh == null ? [] : mesh.Corners.Distinct().Select(i => mesh.Vertices[i]).Select(vertex =>
            Vector3.Transform(mesh.Centre + new Vector3(vertex.X, vertex.Y, vertex.Z) / short.MaxValue * mesh.Half, world));
    }

    static Painting ToPainting(string name, Pixels pixels)
    {
        var bitmap = new SKBitmap(new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Marshal.Copy(pixels.Bytes, 0, bitmap.GetPixels(), pixels.Bytes.Length);
        return new(new(name, "", [], new(Size), default, default), bitmap, 0, 0, pixels.Width, pixels.Height);
    }
}
