/*
 * Keeps the routines that still have steps to run and takes them on twice a frame, once for
 * ordinary waits and once for those that wait for the end of the frame.
 */
using System.Collections;

namespace Ginkgo;

/// <summary>All routines that are under way.</summary>
public sealed class Routines(Time time)
{
    readonly List<Routine> routines = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        routine.Step(time);
        if (!routine.IsOver)
            routines.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        // Only marks them, so a running routine can call this without disturbing the loop in Run.
        foreach (var routine in routines)
        {
            if (routine.Owner == owner)
                routine.Stop();
        }
    }

    internal void Run() => Run(atEndOfFrame: false);

    internal void RunAtEndOfFrame() => Run(atEndOfFrame: true);

    void Run(bool atEndOfFrame)
    {
        // Routines started during this pass have already taken their first step and wait for a
        // later pass.
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            if (routines[i].WaitsForEndOfFrame == atEndOfFrame)
                routines[i].RunIfDue(time);
        }
        routines.RemoveAll(static r => r.IsOver || r.Owner.IsDestroyed);
    }
}
