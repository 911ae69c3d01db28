/*
 * Ties each kind of asset to its class and its reader in one table. Loading by class goes through
 * Of to a kind, and Archive then hands the entry it found to Read, which picks the reader by the
 * entry's kind.
 */
using System.Text;

namespace Ginkgo;

/// <summary>Which class each kind of asset becomes, and how that is read.</summary>
public static class AssetKinds
{
    /// <summary>
    /// HalfTexture has no row, so Read gives null for it; PageFormat fetches those entries itself.
    /// </summary>
    static readonly Dictionary<AssetKind, (Type Type, Func<Archive, ArchiveEntry, IAsset> Read)> kinds = new()
    {
        [AssetKind.Template] = (typeof(Template), Template.Read),
        [AssetKind.Sprite] = (typeof(Sprite), Sprite.Read),
        [AssetKind.Atlas] = (typeof(SpriteAtlas), (archive, entry) => new SpriteAtlas(archive, entry.Path, Encoding.UTF8.GetString(archive.Read(entry)))),
        [AssetKind.Texture] = (typeof(Texture2D), PageFormat.Read),
        [AssetKind.Material] = (typeof(Material), Material.Read),
        [AssetKind.Mesh] = (typeof(Mesh), Mesh.Read),
        [AssetKind.Clip] = (typeof(AnimationClip), AnimationClip.Read),
        [AssetKind.Skeleton] = (typeof(Skeleton), Skeleton.Read),
        [AssetKind.Font] = (typeof(FontFace), FontFace.Read),
        [AssetKind.Style] = (typeof(ControlStyle), StyleFormat.Read),
        [AssetKind.Sound] = (typeof(AudioClip), (archive, entry) => new AudioClip(entry.Name, archive.Read(entry))),
        [AssetKind.Text] = (typeof(TextAsset), (archive, entry) => new TextAsset(entry.Name, archive.Read(entry))),
    };

    /// <summary>
    /// Must stay below the table, as static fields are set in the order of the text. Two kinds with
    /// the same class would throw here.
    /// </summary>
    static readonly Dictionary<Type, AssetKind> byType = kinds.ToDictionary(kind => kind.Value.Type, kind => kind.Key);

    /// <summary>
    /// Only the exact class counts: Texture2D is found, its base Texture throws.
    /// </summary>
    public static AssetKind Of(Type type) =>
        byType.TryGetValue(type, out var kind) ? kind : throw new ArgumentException($"archives hold no {type.Name}");

    /// <summary>Reads an asset; null if this program knows nothing of its kind.</summary>
    internal static IAsset? Read(Archive archive, ArchiveEntry entry) =>
        kinds.TryGetValue(entry.Kind, out var kind) ? kind.Read(archive, entry) : null;
}
