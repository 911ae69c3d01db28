using Game.Data;

namespace Game.Hall;

/// <summary>One tab of the activity window or of the festival.</summary>
/// <param name="actIcon">The picture.</param>
/// <param name="actDesc">The title.</param>
/// <param name="actPage">The template of its page.</param>
public sealed record AcLableMsg(ActivityType actType, int actTypeId, string actIcon, string actDesc, string actPage)
{
    public string Name => $"{actType}_{actTypeId}";
}
