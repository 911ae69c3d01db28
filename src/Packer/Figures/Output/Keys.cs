namespace Packer.Figures.Output;

/// <summary>Makes tracks of what joints did frame by frame, with as few keys as the eye needs.</summary>
public static class Keys
{
    /// <summary>How far what is shown may lie from what was played: in the parts of a quaternion, and in units of the game.</summary>
    public const float TurnError = .0015f, ShiftError = .00008f;

    public static ClipTrack Turns(string node, float[] times, IEnumerable<Quaternion> turns) =>
        Thin(node, ClipValue.Rotation, times, Continuous([.. turns.Select(Units.Rotation).Select(q => new Vector4(q.X, q.Y, q.Z, q.W))]), TurnError);

    /// <summary>Leaves out every key that its neighbours tell as well.</summary>
    public static ClipTrack Thin(string node, ClipValue what, float[] times, Vector4[] values, float error)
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
}
