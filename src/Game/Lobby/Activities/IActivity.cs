using Game.Data;

namespace Game.Hall;

/// <summary>What a page tells the windows about itself, and what they tell the page.</summary>
public interface IActivity
{
    ActivityType ActType { get; }

    /// <summary>The name of its template.</summary>
    string ActPageName { get; }

    int ActTypeId { get; set; }
    long ActStartTime { get; set; }
    long ActEndTime { get; set; }

    /// <summary>Whether it belongs to the festival.</summary>
    bool MiniPage { get; }

    /// <summary>Whether the window shows the player's gold and jewels beside it.</summary>
    bool ShowCurrency { get; }
}
