using System.Collections;
using Quorvel.Core.Tasks;

namespace Quorvel.Core.Extensions;

/// <summary>Runs step enumerators.</summary>
public static class EnumeratorEx
{
    /// <summary>Drives a routine as a task; a task or another routine that a step yields is waited for.</summary>
    public static Task Start(this IEnumerator steps, CancellationToken token = default) =>
        StepRunner.Run(steps, awaitTasks: true, token);
}
