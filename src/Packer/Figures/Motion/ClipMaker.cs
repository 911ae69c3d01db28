using Game.General;
using Packer.Figures.Body;
using Packer.Figures.Output;

namespace Packer.Figures.Motion;

/// <summary>Plays a score on a puppet and writes down what its joints do.</summary>
public sealed class ClipMaker(Mannequin mannequin)
{
    public AnimationClip Make(string name, Score score)
    {
        int frames = (int)MathF.Ceiling(score.Length * Time.FramesPerSecond);
        float[] times = [.. Enumerable.Range(0, frames + 1).Select(i => score.Length * i / frames)];
        var puppet = new Puppet(mannequin);
        var played = times.Select(time =>
        {
            puppet.Take(score.At(time));
            return mannequin.Joints.All.Select(joint => puppet[joint]).ToArray();
        }).ToArray();

        var tracks = new List<ClipTrack>();
        foreach (var joint in mannequin.Joints.All)
        {
            var limb = mannequin.Joints.Sides.FirstOrDefault(side => side.Skirt == joint || side.SkirtLow == joint);
            var places = played.Select(pose => new Vector4(Units.Point(joint.Rest - (joint.Parent?.Rest ?? default) + pose[joint.Index].Shift), 0)).ToArray();
            if (limb != null)
                tracks.Add(Keys.Thin(joint.Name, ClipValue.Scale, times, [.. played.Select(pose => new Vector4(pose[joint.Index].Scale, 0))], Keys.TurnError));
            else if (IsShifted(joint))
                tracks.Add(Keys.Thin(joint.Name, ClipValue.Position, times, places, Keys.ShiftError));
            if (IsTurned(joint) && limb == null)
                tracks.Add(Keys.Turns(joint.Name, times, played.Select(pose => pose[joint.Index].Turn)));
        }
        // Every clip says whether cards are shown, so that they go with whatever comes next.
        tracks.Add(new(ModelContainer.ShownCards, ClipValue.Shown, [0], [new(score.ShowsCards ? 1 : 0)]));
        return new(name, score.Length, score.Loops, [.. tracks]);
    }

    /// <summary>Only hips and faces move their joints; all others turn them.</summary>
    bool IsShifted(Joint joint)
    {
        var joints = mannequin.Joints;
        return joint == joints.Pelvis || joint == joints.Jaw || joint == joints.MouthLow
            || joints.Sides.Any(side => joint == side.UpperLid || joint == side.LowerLid || joint == side.Pupil || joint == side.Brow || joint == side.MouthEnd);
    }

    /// <summary>The brows are all that turns in a face.</summary>
    bool IsTurned(Joint joint) => joint.Name.StartsWith("Bip001 ") || mannequin.Joints.Sides.Any(side => joint == side.Brow);
}
