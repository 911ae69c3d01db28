namespace Packer;

/// <summary>Where a node lies in the rectangle of its parent, from what its element says.</summary>
/// <remarks>
/// Lengths are design units, y points up. "at" names one of nine places: the node's own corner, edge or middle lies on the parent's,
/// moved by x and y. "box" counts left, top, width and height from the parent's upper left corner;
/// the node still holds on to the place that "at" names. A node without any size fills its parent.
/// </remarks>
/// <param name="natural">The size that the node has by itself, as pictures have one.</param>
public sealed class Placement(Settings settings, Vector2 parent, Vector2? natural, ValueReader reader)
{
    /// <summary>The size of the window for which everything is designed.</summary>
    public static readonly Vector2 Design = new(1280, 720);

    /// <summary>The attributes that every node understands; all others belong to its components.</summary>
    public static readonly IReadOnlySet<string> Names = new HashSet<string>(StringComparer.OrdinalIgnoreCase)
    {
        "at", "x", "y", "z", "size", "width", "height", "box", "fill", "margins", "cover", "pivot", "turn", "scale",
    };

    /// <summary>The node's size in a window of the design size. What lies flat on a node in space has the whole window.</summary>
    public Vector2 Size { get; private set; } = Design;

    /// <summary>What the transform of a flat node is told.</summary>
    public List<TemplateMember> ToRect()
    {
        var at = ReadPlace("at") ?? new(.5f);
        var pivot = ReadPlace("pivot") ?? at;
        var offset = new Vector2(Number("x"), Number("y"));
        var size = Read<Vector2>("size") ?? natural;
        if (Read<Vector4>("box") is { } box)
        {
            size = new(box.Z, box.W);
            offset += new Vector2(box.X, parent.Y - box.Y - box.W) + at * (size.Value - parent);
        }
        if (settings.ContainsKey("width") || settings.ContainsKey("height"))
            size = new(Number("width", size?.X ?? 0), Number("height", size?.Y ?? 0));

        // Margins say that the node fills its parent, whatever size its picture has.
        var (margins, areShares) = ReadMargins();
        var hasSize = settings.Keys.Any(name => name is "size" or "width" or "height" or "box");
        var fill = settings.Text("fill") ?? (size == null || settings.ContainsKey("margins") && !hasSize ? "parent" : "");
        var x = fill is "parent" or "width"
            ? Stretch(margins.Left, margins.Right, areShares, pivot.X, offset.X)
            : Hold(at.X, pivot.X, offset.X, size?.X ?? 0);
        var y = fill is "parent" or "height"
            ? Stretch(margins.Bottom, margins.Top, areShares, pivot.Y, offset.Y)
            : Hold(at.Y, pivot.Y, offset.Y, size?.Y ?? 0);
        Size = new Vector2(x.Max - x.Min, y.Max - y.Min) * parent + new Vector2(x.Delta, y.Delta);

        var members = new List<TemplateMember>
        {
            new(nameof(RectTransform.AnchorMin), new Vector2(x.Min, y.Min)),
            new(nameof(RectTransform.AnchorMax), new Vector2(x.Max, y.Max)),
            new(nameof(RectTransform.Pivot), pivot),
            new(nameof(RectTransform.SizeDelta), new Vector2(x.Delta, y.Delta)),
            new(nameof(RectTransform.AnchoredPosition3D), new Vector3(x.Position, y.Position, Number("z"))),
        };
        if (settings.Text("cover") is { } cover)
        {
            var shape = cover == "parent" ? natural ?? Design : Read<Vector2>("cover") ?? Design;
            members.Add(new(nameof(RectTransform.Cover), shape));
            Size = shape * MathF.Max(parent.X / shape.X, parent.Y / shape.Y);
        }
        AddTurnAndScale(members);
        return members;
    }

    /// <summary>What the transform of a node in space is told.</summary>
    public List<TemplateMember> ToSpace()
    {
        var members = new List<TemplateMember> { new(nameof(Transform.LocalPosition), new Vector3(Number("x"), Number("y"), Number("z"))) };
        AddTurnAndScale(members);
        return members;
    }

    void AddTurnAndScale(List<TemplateMember> members)
    {
        if (settings.Text("turn") is { } turn)
        {
            var angles = turn.Contains(' ') ? Read<Vector3>("turn") : new Vector3(0, 0, Number("turn"));
            members.Add(new(nameof(Transform.LocalEulerAngles), angles));
        }
        if (Read<Vector3>("scale") is { } scale)
            members.Add(new(nameof(Transform.LocalScale), scale));
    }

    static (float Min, float Max, float Delta, float Position) Hold(float at, float pivot, float offset, float size) =>
        (at, at, size, offset + (pivot - at) * size);

    static (float Min, float Max, float Delta, float Position) Stretch(
        float before, float after, bool areShares, float pivot, float offset) =>
        areShares ? (before / 100, 1 - after / 100, 0, offset) : (0, 1, -before - after, before - (before + after) * pivot + offset);

    /// <summary>Reads margins in design units, or in shares of the parent, with which they grow: "10% 8% 10% 12%".</summary>
    (Borders Margins, bool AreShares) ReadMargins()
    {
        if (!settings.TryGetValue("margins", out var setting))
            return default;
        var areShares = setting.Text.Contains('%');
        return (reader.Read(setting with { Text = setting.Text.Replace("%", "") }, typeof(Borders)) as Borders? ?? default, areShares);
    }

    float Number(string name, float otherwise = 0) => Read<float>(name) ?? otherwise;

    T? Read<T>(string name) where T : struct => settings.TryGetValue(name, out var setting) ? (T?)reader.Read(setting, typeof(T)) : null;

    /// <summary>Reads one of the nine places, or two shares of width and height.</summary>
    Vector2? ReadPlace(string name) =>
        settings.Text(name) is { } text ? ValueReader.ReadPlace(text) ?? Read<Vector2>(name) : null;
}
