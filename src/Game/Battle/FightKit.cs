using Game.Data;
using Game.General;

namespace Game.Fight;

/// <summary>What several views of the table need: values of the play types, how a bonus reads, what a player looks like.</summary>
public static class FightKit
{
    const long UsualEndPoint = 100;

    /// <summary>Shows a player of the table on a "WholeFigure".</summary>
    public static void ShowWhole(SceneObject place, MsgDataMessage.MsgPlayerInfo player) =>
        place.GetComponent<WholeFigure>()!.Show(
            player.MsgRoleInfo.Id, player.CreateRoleId,
            player.CreateRoleModelData, ClothDataConvert.ConvertTo(player.CreateRoleClothing));

    /// <param name="strength">In hundredths of a percent.</param>
    public static string Bonus(long strength) => $"{strength / 100m:+0.##;-0.##}%";

    /// <summary>The base score with which a game of this type begins.</summary>
    public static long GetEndPoint(PlayType playType)
    {
        var rules = DataManager.Instance.MatchingRoomTable.GetValueOrDefault(RoomRuleData.Played) ?? new RoomRuleData();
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
