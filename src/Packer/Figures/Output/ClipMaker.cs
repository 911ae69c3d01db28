using Packer.Figures.Body;
using Packer.Figures.Motion;

namespace Packer.Figures.Output;

/// <summary>Plays a score on a puppet and writes down what its joints do, with as few keys as the eye needs.</summary>
public sealed class ClipMaker(Mannequin mannequin)
{
    const float FramesPerSecond = 30;

    /// <summary>How far what is shown may lie from what was played: in the parts of a quaternion, and in units of the game.</summary>
    const float TurnError = .0015f, ShiftError = .00008f;

    public AnimationClip Make(string name, Score score)
    {
        int frames = (int)MathF.Ceiling(score.Length * FramesPerSecond);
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
            var turns = played.Select(pose => Units.Rotation(pose[joint.Index].Turn)).Select(q => new Vector4(q.X, q.Y, q.Z, q.W)).ToArray();
            var places = played.Select(pose => new Vector4(Units.Point(joint.Rest - (joint.Parent?.Rest ?? default) + pose[joint.Index].Shift), 0)).ToArray();
            if (limb != null)
                tracks.Add(Sparse(joint.Name, ClipValue.Scale, times, [.. played.Select(pose => new Vector4(pose[joint.Index].Scale, 0))], TurnError));
            else if (IsShifted(joint))
                tracks.Add(Sparse(joint.Name, ClipValue.Position, times, places, ShiftError));
            if (IsTurned(joint) && limb == null)
                tracks.Add(Sparse(joint.Name, ClipValue.Rotation, times, Continuous(turns), TurnError));
        }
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

    /// <summary>A quaternion and its opposite are the same turn; neighbours must not change sides.</summary>
    static Vector4[] Continuous(Vector4[] turns)
    {
        for (int i = 1; i < turns.Length; i++)
        {
            if (Vector4.Dot(turns[i - 1], turns[i]) < 0)
                turns[i] = -turns[i];
        }
        return turns;
    }

    /// <summary>Leaves out every key that its neighbours tell as well.</summary>
    static ClipTrack Sparse(string node, ClipValue what, float[] times, Vector4[] values, float error)
    {
        var kept = new List<int> { 0 };
        while (kept[^1] < values.Length - 1)
        {
            int from = kept[^1], to = from + 1;
            while (to + 1 < values.Length && IsStraight(times, values, from, to + 1, error))
                to++;
            kept.Add(to);
        }
        if (kept.Count == 2 && (values[0] - values[^1]).Length() < error)
            kept.RemoveAt(1);
        return new(node, what, [.. kept.Select(i => times[i])], [.. kept.Select(i => values[i])]);
    }

    static bool IsStraight(float[] times, Vector4[] values, int from, int to, float error)
    {
        for (int i = from + 1; i < to; i++)
        {
            var told = Vector4.Lerp(values[from], values[to], (times[i] - times[from]) / (times[to] - times[from]));
            if ((told - values[i]).Length() > error)
                return false;
        }
        return true;
    }
}
