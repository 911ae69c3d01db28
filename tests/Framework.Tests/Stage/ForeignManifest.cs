/*
 * Reads and builds manifests with the FlatBuffers runtime alone, so that the framework's own model
 * can be compared with an independent view. Read walks raw bytes and Describe walks the model;
 * equal content gives equal text, with "-" for whatever is absent. Write numbers the fields of a
 * table from 0, while the readers use vtable offsets, which are 4 + 2 × the number: fields 0 to 3
 * are found at 4, 6, 8 and 10.
 */
using Google.FlatBuffers;
using Quorvel.Stage.Core.Asset.Models.Data;

namespace Framework.Tests.Stage;

/// <summary>A manifest as a foreign library reads and writes it. Both ways go through one line of text for each thing in it.</summary>
static class ForeignManifest
{
    /// <summary>Each asset as: name hash exists [dependencies] [sprites]; a bundle's name and hash stand before its assets.</summary>
    public static string Read(byte[] file)
    {
        var buffer = new ByteBuffer(file);
        // The buffer begins with the position of its root table.
        var root = new Table(buffer.GetInt(0), buffer);
        return $"{Items(root, 4, Asset)}|{Items(root, 6, bundle => $"{Text(bundle, 4)} {Text(bundle, 6)} {Items(bundle, 8, Asset)}")}";
    }

    public static string Describe(AssetManifest manifest)
    {
        // Keeps a missing list, "-", apart from an empty one, "[]", just as Items does for raw
        // bytes.
        static string List<T>(IEnumerable<T>? items, Func<T, string> show) =>
            items == null ? "-" : $"[{string.Join(", ", items.Select(show))}]";
        static string Asset(Quorvel.Stage.Core.Asset.Models.Data.Asset asset)
        {
            if (asset.asset is not { } union)
                return "-";
            var isAtlas = union.Kind == AssetDataSetUnion.ItemKind.AtlasAssetData;
            // Both kinds wrap the same asset data; an atlas adds its sprites.
            var data = isAtlas ? union.AtlasAssetData.AssetData : union.NormalAssetData.AssetData;
            var text = data == null ? "-" : $"{data.Name ?? "-"} {data.Hash ?? "-"} {data.Exists} {List(data.Dependencies, name => name)}";
            return isAtlas ? $"{text} {List(union.AtlasAssetData.Sprites, sprite => sprite.Name ?? "-")}" : text;
        }
        var bundles = List(manifest.Bundles, bundle => $"{bundle.Name ?? "-"} {bundle.Hash ?? "-"} {List(bundle.Assets, Asset)}");
        return $"{List(manifest.Assets, Asset)}|{bundles}";
    }

    /// <summary>One archive with an atlas and an asset, as the library lays it out: from back to front.</summary>
    public static byte[] Write(string bundle, string atlas, string sprite, string asset, string dependency)
    {
        var builder = new FlatBufferBuilder(1);
        // Arguments are evaluated before the call, so nested tables, lists and strings are
        // complete before StartTable. The builder does not allow one object to be begun inside
        // another.
        int Table(params (int Field, int Place)[] fields)
        {
            builder.StartTable(4);
            foreach (var (field, place) in fields)
                builder.AddOffset(field, place, 0);
            return builder.EndTable();
        }
        int List(params int[] items)
        {
            builder.StartVector(4, items.Length, 4);
            // The builder fills a vector from its end, so the items go in reversed to be read in
            // order.
            foreach (var item in items.Reverse())
                builder.AddOffset(item);
            return builder.EndVector().Value;
        }
        int Union(byte kind, int item)
        {
            builder.StartTable(2);
            builder.AddByte(0, kind, 0);
            builder.AddOffset(1, item, 0);
            return builder.EndTable();
        }
        int Text(string text) => builder.CreateString(text).Value;

        // Only the name is set, so this asset reads as its name, then "- False -", then the list
        // with the sprite.
        var atlasAsset = Union(2, Table((0, Table((0, Text(atlas)))), (1, List(Table((0, Text(sprite)))))));

        var dependencies = List(Text(dependency));
        var name = Text(asset);
        // Written out by hand because the helper adds only offsets and this table holds a bool.
        // The strings and the list are therefore made beforehand.
        builder.StartTable(4);
        builder.AddOffset(0, name, 0);
        builder.AddBool(2, true, false);
        builder.AddOffset(3, dependencies, 0);
        var normalAsset = Union(1, Table((0, builder.EndTable())));

        // The bundle's hash and the root's loose assets are left out. The whole reads as
        // "-|[bundle - [atlas - False - [sprite], asset - True [dependency]]]", with the arguments
        // in place of these names.
        var bundles = List(Table((0, Text(bundle)), (2, List(atlasAsset, normalAsset))));
        builder.Finish(Table((1, bundles)));
        return builder.SizedByteArray();
    }

    static string Asset(Table asset)
    {
        // Without a kind byte the union is empty. The pattern also declares the variable that
        // takes the real kind below.
        if (asset.__offset(4) is 0 and var kind)
            return "-";
        kind = asset.bb.Get(asset.bb_pos + asset.__offset(4));
        var member = Follow(asset, 6);
        var data = member.__offset(4) == 0 ? "-" : Data(Follow(member, 4));
        return kind == 2 ? $"{data} {Items(member, 6, sprite => Text(sprite, 4))}" : data;
    }

    static string Data(Table data)
    {
        // A bool equal to its default is normally not stored, so a missing field means false.
        var exists = data.__offset(8) is not 0 and var place && data.bb.Get(data.bb_pos + place) != 0;
        // Each element is a 4-byte offset relative to its own position, which __string follows to
        // the text.
        var dependencies = data.__offset(10) is var list and not 0
            ? $"[{string.Join(", ", Enumerable.Range(0, data.__vector_len(list)).Select(i => data.__string(data.__vector(list) + 4 * i)))}]"
            : "-";
        return $"{Text(data, 4)} {Text(data, 6)} {exists} {dependencies}";
    }

    /// <summary>
    /// Does not check that the field is there: offset 0 would lead back to the table's own start,
    /// so a caller must know that it exists.
    /// </summary>
    static Table Follow(Table table, int field) => new(table.__indirect(table.bb_pos + table.__offset(field)), table.bb);

    static string Text(Table table, int field) => table.__offset(field) is var place and not 0 ? table.__string(table.bb_pos + place) : "-";

    static string Items(Table table, int field, Func<Table, string> show) => table.__offset(field) is var place and not 0
        ? $"[{string.Join(", ", Enumerable.Range(0, table.__vector_len(place)).Select(i => show(Item(table, place, i))))}]"
        : "-";

    /// <summary>
    /// __vector adds the table's position itself and skips the length, whereas __indirect wants an
    /// absolute position; hence no bb_pos here, unlike in Follow.
    /// </summary>
    static Table Item(Table table, int list, int index) => new(table.__indirect(table.__vector(list) + 4 * index), table.bb);
}
