/*
 * Turns a tab-separated text into controllers on an avatar that scale, shift or turn its joints.
 * Apply makes one controller for each slider name and calls Bind for each joint that a row
 * reaches. Bind finds the node below the avatar and writes the row's range, converted to the
 * game's units, into the bone's properties. An unknown joint or kind of change throws, and what
 * was bound before it stays.
 */
using Quorvel.Stage.Avatar;

namespace Game.General;

/// <summary>Gives a figure its sliders: which joints they move, and how far.</summary>
public static class SliderTable
{
    /// <summary>Figures are described in millimetres; this is one in the units of the game.</summary>
    const float Millimetre = .63f / 1520;

    static readonly string[] sides = ["L", "R"];

    /// <summary>The rows of the table's text: slider, joint, what, from, to, follow.</summary>
    public static IEnumerable<string[]> Rows(string text) =>
        text.Split('\n', StringSplitOptions.TrimEntries)
            .Where(line => line is not ("" or ['#', ..]))
            .Skip(1)
            .Select(line => line.Split('\t'));

    public static void Apply(AvatarController avatar, string text)
    {
        // Rows of one slider needn't stand together: grouping gathers them, so a name gets a
        // single controller.
        foreach (var slider in Rows(text).GroupBy(row => row[0]))
        {
            var controller = avatar.AddController();
            controller.Name = slider.Key;
            foreach (var row in slider)
            {
                // A # in the joint's name stands for the side: "#Hand" is bound as LHand and as
                // RHand, before the suffix is added. A name without it is bound once.
                foreach (var side in row[1].Contains('#') ? sides : [""])
                    Bind(controller, row, side);
            }
        }
    }

    static void Bind(Controller controller, string[] row, string side)
    {
        var joint = row[1].Replace("#", side) + controller.AvatarController.Manager.Suffix;
        var node = controller.AvatarController.Avatar?.Transform.FindDescendant(joint)
            ?? throw new InvalidDataException($"the slider {row[0]} moves \"{joint}\", which no figure has");
        // Several rows may change one joint, so a bone that the controller already has is used
        // again. A later row can't undo an earlier "follow".
        var bone = controller.BoneControllers.FirstOrDefault(known => known.Transform == node) ?? controller.Add(node);
        bone.TransformChildren |= row.Length > 5 && row[5] == "follow";
        var (from, to) = (Number(row[3]), Number(row[4]));
        // The figure's left is where x is negative.
        var outward = side == "L" ? -1 : 1;
        var (properties, factor) = row[2] switch
        {
            "size" => (Scales(Dimension.X, Dimension.Y, Dimension.Z), 1f),
            "width" => (Scales(Dimension.X), 1),
            "height" => (Scales(Dimension.Y), 1),
            "girth" => (Scales(Dimension.X, Dimension.Z), 1),
            "thickness" => (Scales(Dimension.Y, Dimension.Z), 1),
            "up" => ([new(TransformType.Position, Dimension.Y)], Millimetre),
            "out" => ([new(TransformType.Position, Dimension.X)], Millimetre * outward),
            "turn" => ([new(TransformType.Rotation, Dimension.Z)], outward),
            "yaw" => ([new(TransformType.Rotation, Dimension.Y)], outward),
            _ => throw new InvalidDataException($"no slider can change the \"{row[2]}\" of \"{joint}\""),
        };
        foreach (var property in properties)
        {
            var entry = bone.Properties[property];
            // Min takes "from" even where that becomes the larger end: "out" from 0 to 10 runs to
            // about 0.0041 on the right and to -0.0041 on the left.
            entry.Min = from * factor;
            entry.Max = to * factor;
            entry.IsEnabled = true;
        }

        static Property[] Scales(params Dimension[] dimensions) =>
            [.. dimensions.Select(dimension => new Property(TransformType.Scale, dimension))];
        static float Number(string text) => float.Parse(text);
    }
}
