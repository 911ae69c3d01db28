namespace Practice.CardTable;

/// <summary>
/// What skills have brought beyond whole points, in ten-thousandths. It waits for the next game: else one percent more
/// of a game's experience would never come.
/// </summary>
public sealed class SkillRemainders
{
    public long Experience { get; set; }
    public long Trophies { get; set; }
    public long Beads { get; set; }
}
