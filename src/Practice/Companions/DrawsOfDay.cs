using Practice.Clocks;

namespace Practice.Companions;

/// <summary>What a player has drawn on a day.</summary>
public sealed class DrawsOfDay : TodayAndBefore<DrawsOfDay>
{
    /// <summary>Free draws, by machine.</summary>
    public Dictionary<int, int> Free { get; set; } = [];

    /// <summary>Machines from which ten at once have been drawn.</summary>
    public List<int> Tens { get; set; } = [];
}
