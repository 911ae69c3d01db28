namespace Ginkgo;

/// <summary>A moment of the frame at which parts of the engine and the game have something to do.</summary>
public sealed class Phase
{
    Action[] steps = [];

    /// <summary>Adds a step after the present ones.</summary>
    public void Add(Action step) => steps = [.. steps, step];

    public void Remove(Action step) => steps = [.. steps.Where(s => s != step)];

    internal void Run()
    {
        foreach (var step in steps)
            Guard.Run(step);
    }
}
