using System.Collections;

namespace Quorvel.Core.Tasks;

/// <summary>Drives a step enumerator (a routine) as a task that resumes where it was started.</summary>
static class StepRunner
{
    public static async Task Run(IEnumerator steps, bool awaitTasks, CancellationToken token)
    {
        while (steps.MoveNext())
        {
            token.ThrowIfCancellationRequested();
            switch (steps.Current)
            {
                case IEnumerator inner:
                    await Run(inner, awaitTasks, token);
                    break;
                case Task task when awaitTasks:
                    await task;
                    break;
                default:
                    await Task.Yield();
                    break;
            }
        }
    }
}
