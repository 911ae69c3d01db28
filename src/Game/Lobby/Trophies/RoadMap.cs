namespace Game.Hall;

/// <summary>Knows where the steps of the road of trophies lie, and how far a player has come on it.</summary>
/// <param name="steps">The trophies that each step needs, in rising order.</param>
public sealed class RoadMap(IReadOnlyList<int> steps)
{
    public const float Interval = 200;

    /// <summary>Where the first step that waits is placed, from the left edge of the view.</summary>
    const float Eye = 470;

    /// <summary>A shorter bar would be no more than its own rim.</summary>
    const float ShortestBar = 12;

    public IReadOnlyList<int> Steps => steps;

    /// <summary>The room that all steps need, with some behind the last one.</summary>
    public float Length => (steps.Count + 1) * Interval;

    /// <summary>Where a step stands.</summary>
    public float PlaceOf(int index) => (index + 1) * Interval;

    /// <summary>How long the bar is for so many trophies; 0 where there is none to see.</summary>
    public float BarFor(long trophies) => Progress(trophies) * Interval is >= ShortestBar and var width ? width : 0;

    /// <summary>How far the road is scrolled at first: to the first reward that waits, or to where the player is.</summary>
    public float ScrollFor(long trophies, IReadOnlyCollection<int> taken)
    {
        int[] reached = [.. steps.TakeWhile(step => step <= trophies)];
        var waiting = Array.FindIndex(reached, step => !taken.Contains(step));
        return Eye - (waiting >= 0 ? PlaceOf(waiting) : Progress(trophies) * Interval);
    }

    /// <summary>The steps behind the player, with the share of the way to the next one.</summary>
    float Progress(long trophies)
    {
        var reached = steps.TakeWhile(step => step <= trophies).Count();
        if (reached == steps.Count)
            return reached;
        var before = reached == 0 ? 0 : steps[reached - 1];
        return reached + (float)(trophies - before) / (steps[reached] - before);
    }
}
