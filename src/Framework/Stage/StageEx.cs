using System.Numerics;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using Ginkgo;
using Quorvel.Core.Diagnostics;
using Quorvel.Core.Drawing;
using Quorvel.Core.Linq;
using Quorvel.Core.Maths;
using Quorvel.Core.Networking;
using Quorvel.Core.Tasks;
using Color = Ginkgo.Color;

namespace Quorvel.Stage.Core;

/// <summary>
/// Helpers for engine objects. Those that search or change the scene belong to the main thread;
/// those that return tasks go there by themselves.
/// </summary>
public static class StageEx
{
    /// <summary>The first descendant of that name, depth first; there must be one.</summary>
    public static Transform FindRecursively(this Transform parent, string childName) =>
        parent.FindDescendant(childName)
        ?? throw new InvalidOperationException($"There is no \"{childName}\" below {parent.SceneObject.Path}");

    /// <summary>False where there is no object at all.</summary>
    public static bool IsDestroyed(this SceneObject? sceneObject) => sceneObject is { IsDestroyed: true };

    public static void SetLayer(this SceneObject sceneObject, int layer, bool recursively)
    {
        if (recursively)
            sceneObject.SetLayer(layer);
        else
            sceneObject.Layer = layer;
    }

    public static IEnumerable<SceneObject> GetChildren(this SceneObject sceneObject, bool recursively = false) =>
        sceneObject.Transform.GetChildren(recursively).Select(child => child.SceneObject);

    /// <summary>The children, or all descendants depth first. Read while the sequence is walked.</summary>
    public static IEnumerable<Transform> GetChildren(this Transform transform, bool recursively = false) => recursively
        ? transform.SelectRecursively(parent => parent.GetChildren())
        : Enumerable.Range(0, transform.ChildCount).Select(transform.GetChild);

    public static string GetPath(this SceneObject sceneObject) => "/" + sceneObject.Path;

    /// <summary>Makes the rectangle fill its parent.</summary>
    public static RectTransform SetFullSize(this RectTransform rectTransform)
    {
        rectTransform.Pivot = new(.5f);
        rectTransform.AnchoredPosition3D = default;
        rectTransform.Fill();
        return rectTransform;
    }

    public static bool HasAlpha(this Texture2D texture)
    {
        var pixels = texture.Read();
        for (var alpha = 3; alpha < pixels.Length; alpha += 4)
        {
            if (pixels[alpha] < byte.MaxValue)
                return true;
        }
        return false;
    }

    public static Vector2 Clamp(this Vector2 vector, float min, float max) =>
        new(MathEx.Clamp(vector.X, min, max), MathEx.Clamp(vector.Y, min, max));

    public static Vector3 Clamp(this Vector3 vector, float min, float max) =>
        new(MathEx.Clamp(vector.X, min, max), MathEx.Clamp(vector.Y, min, max), MathEx.Clamp(vector.Z, min, max));

    public static Vector2 Set(this Vector2 vector, float? x = null, float? y = null) => new(x ?? vector.X, y ?? vector.Y);

    public static Vector3 Set(this Vector3 vector, float? x = null, float? y = null, float? z = null) =>
        new(x ?? vector.X, y ?? vector.Y, z ?? vector.Z);

    public static Color Set(this Color color, float? r = null, float? g = null, float? b = null, float? a = null) =>
        new(r ?? color.R, g ?? color.G, b ?? color.B, a ?? color.A);

    /// <summary>"RRGGBBAA"; a channel that fits into no byte is an error.</summary>
    public static string ToHex(this Color color) => new Quorvel.Core.Drawing.Color(
        Convert.ToByte(color.R * 255), Convert.ToByte(color.G * 255), Convert.ToByte(color.B * 255), Convert.ToByte(color.A * 255)).ToHex();

    public static Color FromHex(string hex)
    {
        var color = ColorEx.Parse(hex);
        return new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);
    }

    /// <summary>Ends with the operation, whatever that has loaded.</summary>
    public static Task<Loading<T>> ToTask<T>(this Loading<T> operation) where T : class
    {
        var source = new TaskCompletionSource<Loading<T>>();
        operation.Completed += ended => source.TrySetResult(ended);
        return source.Task;
    }

    public static TaskAwaiter<Loading<T>> GetAwaiter<T>(this Loading<T> operation) where T : class =>
        operation.ToTask().GetAwaiter();

    public static Task<T?> LoadAssetTaskAsync<T>(this Archive archive, string name) where T : class, IAsset =>
        Load(() => archive.LoadAsync<T>(name));

    /// <summary>All that goes by this name.</summary>
    public static async Task<IAsset[]> LoadAssetWithSubAssetsTaskAsync(this Archive archive, string name) =>
        await Load(() => archive.LoadPartsAsync(name)) ?? [];

    public static Task<IAsset[]> LoadAllAssetsTaskAsync(this Archive archive) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => archive.LoadAll());

    /// <summary>Opens an archive that was never a file; the same bytes give the same archive.</summary>
    public static Task<Archive> LoadFromMemoryAsync(byte[] bytes, CancellationToken token = default)
    {
        var name = Convert.ToHexString(SHA256.HashData(bytes));
        return Open(name, () => ArchiveTable.OpenAsync(name, bytes), token);
    }

    public static Task<Archive> LoadFromFileAsync(string path, CancellationToken token = default) =>
        Open(path, () => ArchiveTable.OpenAsync(path), token);

    public static Task<string> WebRequestGet(string path) => WebClient.Get<string>(new Uri(path));

    /// <summary>All that goes by this name, or lies below it, in the archives that are open.</summary>
    public static Task<IAsset[]> LoadAllAssetAsync(string name) => ServiceLocator.Dispatcher.InvokeAsync(() =>
        ArchiveTable.All.SelectMany(archive => archive.LoadParts(name).Concat(archive.LoadAll(name))).Distinct().ToArray());

    /// <summary>The archives that a manifest lists, a line for each.</summary>
    public static Task<string[]> GetAllAssetBundlesAsync(this TextAsset manifest) =>
        ServiceLocator.Dispatcher.InvokeAsync(() => manifest.Text.Split('\n'));

    /// <summary>What has to be open before an archive of the manifest can be: nothing, since names are looked up when used.</summary>
    public static async Task<string[]> GetAllDependenciesAsync(this TextAsset manifest, string name) =>
        (await manifest.GetAllAssetBundlesAsync()).Contains(name)
            ? []
            : throw new FileNotFoundException($"The manifest lists no archive {name}");

    public static async Task<Sprite?> GetSpriteAsync(this SpriteAtlas atlas, string name)
    {
        using (Stopwatch.Start("GetSpriteAsync"))
            return await ServiceLocator.Dispatcher.InvokeAsync(() => atlas.GetSprite(name));
    }

    static async Task<Archive> Open(string name, Func<Loading<Archive>> begin, CancellationToken token) =>
        await Load(begin, token) ?? throw new InvalidDataException($"{name} can't be opened as an archive");

    static Task<T?> Load<T>(Func<Loading<T>> begin, CancellationToken token = default) where T : class =>
        ServiceLocator.Dispatcher.InvokeAsync(() => begin().ToTask().Select(loading => loading.Result), token);
}
