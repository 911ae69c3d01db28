using System.Collections;
using System.Numerics;

namespace Game.General;

/// <summary>Lets a pet fly from its owner to the card table and back.</summary>
public sealed class PetFlight : Component
{
    /// <summary>One way through some points, and the turns that begin with it.</summary>
    sealed record Way(Vector3[] Points, float Seconds, params (float Angle, float Seconds)[] Turns);

    /// <summary>
    /// The ways are told for a table that stands further away, and to the other side of whoever sits there.
    /// At ours the pet rises beside it and comes down in its middle.
    /// </summary>
    static Vector3 ToTable(Vector3 place) => new(place.X * -.19f, .30f + (.87f - place.Y) * .68f, place.Z * .19f);

    /// <summary>There and back for the seats after the player's own: next, opposite, last. An empty way back leads home straight.</summary>
    static readonly (Way There, Way Back)[] ways =
    [
        (new([new(.389f, .648f, .414f), new(.491f, .648f, .903f), new(-.8356f, .8476f, 1.5576f)], 1, (-60, .3f), (-50, .3f)), new([], .5f, (0, .3f))),
        (new([new(.321f, .682f, .55f), new(.05f, .87f, 2.108f)], .7f, (45, .2f), (0, .2f)), new([new(-.321f, .682f, .55f)], .7f, (-135, .2f), (0, .2f))),
        (new([new(1.07f, .8507f, 1.4633f)], .5f, (50, .2f)), new([new(-.299f, .693f, .869f), new(-.257f, .693f, .495f)], 1, (200, .5f), (0, .2f))),
    ];

    bool isFlying;

    /// <param name="role">The owner's model, in whose space the ways are told.</param>
    /// <param name="seat">Counted from the player's own: 0 is the next one.</param>
    /// <param name="pause">Seconds that it stays there.</param>
    public void Fly(Transform role, int seat, float pause)
    {
        if (isFlying)
            return;
        isFlying = true;
        StartRoutine(FlyThereAndBack(role, ways[seat].There, ways[seat].Back, pause));
    }

    IEnumerator FlyThereAndBack(Transform role, Way there, Way back, float pause)
    {
        var (mount, place) = (Transform.Parent, Transform.LocalPosition);
        var shadow = SceneObject.Find("Shadow");
        var isOnFloor = shadow?.IsActive == true;
        shadow?.IsActive = false;
        Transform.SetParent(role, keepWorld: true);
        var home = Transform.LocalPosition;
        yield return StartRoutine(Follow([home, .. there.Points.Select(ToTable)], there));
        yield return Wait.Seconds(pause);
        yield return StartRoutine(Follow([Transform.LocalPosition, .. back.Points.Select(ToTable), home], back));
        Transform.SetParent(mount, keepWorld: true);
        (Transform.LocalPosition, Transform.LocalRotation) = (place, Quaternion.Identity);
        shadow?.IsActive = isOnFloor;
        isFlying = false;
    }

    IEnumerator Follow(Vector3[] points, Way way)
    {
        var from = Transform.LocalEulerAngles.Y;
        var path = new CurvedPath(points);
        for (var time = 0f; time < way.Seconds; time += Scene.Current.Time.Delta)
        {
            var left = 1 - time / way.Seconds;
            Transform.LocalPosition = path.At(1 - left * left);
            Transform.LocalEulerAngles = new(0, AngleAt(from, way, time), 0);
            yield return null;
        }
        Transform.LocalPosition = points[^1];
        Transform.LocalEulerAngles = new(0, way.Turns[^1].Angle, 0);
    }

    static float AngleAt(float angle, Way way, float time)
    {
        foreach (var (next, seconds) in way.Turns)
        {
            if (time < seconds)
                return angle + (next - angle) * time / seconds;
            (angle, time) = (next, time - seconds);
        }
        return angle;
    }
}
