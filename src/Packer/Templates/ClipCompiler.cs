/*
 * Builds an animation clip from XML steps. Compile walks them in document order, and each step
 * adds keys to the track of its node and value; unless it says otherwise, it starts from the value
 * that track ends with. Rotations stay angles until ToTrack converts them at the end. The tracks
 * and pictures are never cleared, so each clip needs a new instance.
 */
using System.Xml.Linq;

namespace Packer;

/// <summary>
/// Turns the steps of a clip into tracks:
/// each step leads one value of a node to another one, and the next begins where it ended.
/// </summary>
/// <param name="placeOf">Where a node stands by itself; "move" counts from there.</param>
public sealed class ClipCompiler(Node animated, Scope scope, Func<Node, Vector3> placeOf, ValueReader reader)
{
    const float FrameLength = 1f / Time.FramesPerSecond;

    /// <summary>A value that jumps is kept until just before.</summary>
    const float Moment = .0001f;

    /// <summary>
    /// Keys are sorted by time, so the last value is the latest in the clip, even if a step written
    /// afterwards starts earlier. A second key at the same time replaces the first.
    /// </summary>
    readonly OrderedDictionary<(string Node, ClipValue What), SortedList<float, Vector4>> tracks = [];

    /// <summary>The pictures of each node; its keys hold their numbers.</summary>
    readonly Dictionary<string, List<string>> pictures = [];

    public AnimationClip Compile(XElement element)
    {
        var settings = scope.Read(element);
        var length = Read<float>(settings, "length") ?? 0;
        // The work goes on after this fault, so that faults in the steps are reported too.
        if (length <= 0)
            reader.Faults.Add(element, "a clip needs its length in seconds");
        AddAll(element, scope, length);
        return new(settings.Text("name") ?? "", length, settings.Text("loop") == "true",
            [.. tracks.Select(track => ToTrack(track.Key.Node, track.Key.What, track.Value))]);
    }

    void AddAll(XElement element, Scope inside, float clipLength)
    {
        foreach (var step in element.Elements())
        {
            if (step.Name.LocalName != "repeat")
            {
                Add(step, inside.Read(step), clipLength);
                continue;
            }
            // The steps inside run once for each row, with that row's scope, and may hold further
            // repeats.
            foreach (var row in inside.Repeat(step, reader.Faults))
                AddAll(step, row, clipLength);
        }
    }

    void Add(XElement step, Settings settings, float clipLength)
    {
        var path = settings.Text("node") ?? "";
        if (animated.Find(path) is not { } node)
        {
            reader.Faults.Add(step, $"there is no node \"{path}\" in \"{animated.Name}\"");
            return;
        }
        if (step.Name.LocalName == "sprite")
        {
            AddPictures(step, settings, path, clipLength);
            return;
        }
        if (FindValue(step.Name.LocalName, node) is not var (what, natural, read))
        {
            reader.Faults.Add(step, $"clips have no <{step.Name}>");
            return;
        }

        if (!tracks.TryGetValue((path, what), out var keys))
            tracks[(path, what)] = keys = [];
        var start = Read<float>(settings, "at") ?? 0;
        // Without "for" a step lasts to the end of the clip: at .5 in a clip of 2 seconds it takes
        // 1.5. Showing and hiding are jumps and take no time.
        var length = what == ClipValue.Shown ? 0 : Read<float>(settings, "for") ?? clipLength - start;
        var before = keys.Count > 0 ? keys.Values[^1] : (Vector4?)null;
        // The start is the step's own "from", else the track's last value, else the natural one.
        // The end falls back to the natural value, so a fade with only from 0 ends at 1.
        var from = settings.TryGetValue("from", out var begin) ? read(begin) : before ?? natural;
        var to = settings.TryGetValue("to", out var end) ? read(end) : natural;
        // Holds the earlier value until just before the start, so that it doesn't drift towards
        // this step during the gap. If the track is still empty, showing and hiding assume the
        // opposite before: "show" at 1 puts 0 at .9999 and 1 at 1.
        if (start > 0)
            keys[start - Moment] = before ?? (what == ClipValue.Shown ? Vector4.One - to : from);

        var easing = settings.TryGetValue("ease", out var ease) ? (Easing)(reader.Read(ease, typeof(Easing)) ?? 0) : Easing.Linear;
        // A linear change needs only its two ends. Other easings are sampled about once a frame,
        // and so are rotations: a turn from 0 to 360 has the same rotation at both ends, and would
        // stand still without the angles between.
        var steps = easing == Easing.Linear && what != ClipValue.Rotation ? 1 : Math.Max(1, (int)(length / FrameLength));
        // A step without duration skips its start and writes only its end value, in one key.
        for (var i = length > 0 ? 0 : steps; i <= steps; i++)
            keys[start + length * i / steps] = Vector4.Lerp(from, to, easing.At((float)i / steps));
    }

    /// <summary>Shows one picture after the other, each for the same time.</summary>
    void AddPictures(XElement step, Settings settings, string path, float clipLength)
    {
        if (!settings.TryGetValue("names", out var names) || reader.Read(names, typeof(Sprite[])) is not object?[] links)
        {
            reader.Faults.Add(step, "it needs the names of its pictures");
            return;
        }
        var start = Read<float>(settings, "at") ?? 0;
        var length = Read<float>(settings, "for") ?? clipLength - start;
        // The list of pictures is made together with the track, because the track's keys are
        // positions in that list.
        if (!tracks.TryGetValue((path, ClipValue.Sprite), out var keys))
            (tracks[(path, ClipValue.Sprite)], pictures[path]) = (keys = [], []);
        foreach (var (i, link) in links.OfType<AssetLink>().Index())
        {
            // Three pictures from second 1 for .6 seconds begin at 1, 1.2 and 1.4. The count
            // before adding is the new picture's position, so a second step on the same node
            // numbers on from the first.
            keys[start + length * i / links.Length] = new(pictures[path].Count);
            pictures[path].Add(link.Path);
        }
    }

    /// <summary>What a step changes, the value that the node has by itself, and how values are written.</summary>
    (ClipValue What, Vector4 Natural, Func<Setting, Vector4> Read)? FindValue(string step, Node node) => step switch
    {
        "move" => (ClipValue.AnchoredPosition, new(placeOf(node), 0), setting => new(placeOf(node) + ReadVector(setting), 0)),
        "turn" => (ClipValue.Rotation, Vector4.Zero, setting => new(setting.Text.Contains(' ') ? ReadVector(setting) : new(0, 0, ReadNumber(setting)), 0)),
        "scale" => (ClipValue.Scale, Vector4.One, setting => new((Vector3)(reader.Read(setting, typeof(Vector3)) ?? Vector3.One), 0)),
        "size" => (ClipValue.Size, Vector4.Zero, setting => new(ReadVector(setting), 0)),
        "color" => (ClipValue.Color, Vector4.One, setting => reader.Read(setting, typeof(Color)) is Color color ? new(color.R, color.G, color.B, color.A) : default),
        "fade" => (ClipValue.Alpha, Vector4.One, setting => new(ReadNumber(setting))),
        "show" => (ClipValue.Shown, Vector4.One, setting => new(setting.Text == "false" ? 0 : 1)),
        "hide" => (ClipValue.Shown, Vector4.Zero, _ => Vector4.Zero),
        _ => null,
    };

    /// <summary>
    /// Conversion waits until here because steps interpolate between angles and take over the
    /// previous step's end as angles.
    /// </summary>
    ClipTrack ToTrack(string node, ClipValue what, SortedList<float, Vector4> keys) =>
        new(node, what, [.. keys.Keys], [.. keys.Values.Select(value => what == ClipValue.Rotation ? ToRotation(value) : value)],
            what == ClipValue.Sprite ? [.. pictures[node]] : null);

    static Vector4 ToRotation(Vector4 angles) =>
        Angles.ToRotation(angles.AsVector3()) is var turn ? new(turn.X, turn.Y, turn.Z, turn.W) : default;

    /// <summary>Reads two numbers or three.</summary>
    Vector3 ReadVector(Setting setting) =>
        setting.Words.Length == 2
            ? new((Vector2)(reader.Read(setting, typeof(Vector2)) ?? Vector2.Zero), 0)
            : (Vector3)(reader.Read(setting, typeof(Vector3)) ?? Vector3.Zero);

    float ReadNumber(Setting setting) => (float)(reader.Read(setting, typeof(float)) ?? 0f);

    /// <summary>
    /// Gives null both for a missing setting and for one that the reader can't turn into a value,
    /// so the caller's default covers both.
    /// </summary>
    T? Read<T>(Settings settings, string name) where T : struct =>
        settings.TryGetValue(name, out var setting) ? (T?)reader.Read(setting, typeof(T)) : null;
}
