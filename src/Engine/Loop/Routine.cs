/*
 * Drives nested enumerators as one routine, with the innermost on top of a stack. Step runs the
 * top one until something yields a wait, and notes that wait as a due time, a condition or the end
 * of the frame. RunIfDue calls Step again once the wait is over. An exception is logged and ends
 * the whole routine, outer steps included.
 */
using System.Collections;

namespace Ginkgo;

/// <summary>A method that runs in steps over several frames; between them it waits for what it yields.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    readonly Component owner;
    Func<bool>? condition;
    double due;

    internal Routine(Component owner, IEnumerator first)
    {
        this.owner = owner;
        steps.Push(first);
    }

    public bool IsOver { get; private set; }

    internal Component Owner => owner;
    internal bool WaitsForEndOfFrame { get; private set; }

    public void Stop() => IsOver = true;

    internal void RunIfDue(Time time)
    {
        if (owner.IsDestroyed)
            IsOver = true;
        if (IsOver || time.Now < due || condition != null && !IsMet(condition))
            return;
        Step(time);
    }

    internal void Step(Time time)
    {
        // Clears the last wait, so that a plain yield such as null waits only for the next run;
        // the old due time has passed by then.
        condition = null;
        WaitsForEndOfFrame = false;
        while (!IsOver)
        {
            var step = steps.Peek();
            bool goesOn;
            try
            {
                goesOn = step.MoveNext();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
                IsOver = true;
                return;
            }

            if (!goesOn)
            {
                steps.Pop();
                // A step may have called Stop on its own routine, and that must not be undone
                // here.
                IsOver = steps.Count == 0 || IsOver;
                continue;
            }

            switch (step.Current)
            {
                case IEnumerator inner:
                    // The inner steps begin at once, and when they end the outer ones go on within
                    // the same call, so nesting costs no frame.
                    steps.Push(inner);
                    continue;
                case Routine other:
                    condition = () => other.IsOver;
                    break;
                case Task task:
                    // Failed and cancelled tasks count as completed too.
                    condition = () => task.IsCompleted;
                    break;
                case Wait wait:
                    WaitsForEndOfFrame = wait == Wait.EndOfFrame;
                    due = time.Now + wait.Time;
                    condition = wait.Condition;
                    break;
            }
            return;
        }
    }

    bool IsMet(Func<bool> test)
    {
        try
        {
            return test();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            IsOver = true;
            return false;
        }
    }
}
