using Game.Data;

namespace Game.Fight;

/// <summary>Values of the play types.</summary>
public static class FightKit
{
    const long UsualEndPoint = 100;

    /// <summary>The base score with which a game of this type begins.</summary>
    public static long GetEndPoint(PlayType playType)
    {
        var rules = DataManager.Instance.MatchingRoomTable.GetValueOrDefault(1) ?? new RoomRuleData();
        var endPoint = playType switch
        {
            PlayType.Gold => rules.endPoints,
            PlayType.Cup => rules.competitionEndPoints,
            PlayType.Card => rules.scoreEndPoints,
            PlayType.TwoPlayer => rules.twoPersonEndPoints,
            PlayType.DiFen => rules.lowRoomEndPoints,
            >= PlayType.SuperFight and <= PlayType.SuperP4JdFight => CommonManager.Instance.GetValue((int)playType, "EndPoints"),
            _ => 0,
        };
        return endPoint == 0 ? UsualEndPoint : endPoint;
    }
}
