using Game.Data;

namespace Game.Fight;

/// <summary>What a settlement means to one player: whose lines are whose, and how their gold has changed. Amounts are whole.</summary>
public sealed class GameOutcome
{
    /// <param name="player">The player with the trophies from before the game.</param>
    /// <param name="commission">The room's share of a win, in ten-thousandths.</param>
    public GameOutcome(PlayType playType, PlayerBroadMessage.PaiJuJieSuanResp_10 settlement, PlayerMessage.MsgPlayer player, int commission)
    {
        (PlayType, Commission) = (playType, commission);
        var lines = settlement.XiaoJieSuanPlayerInfo;
        Own = lines.FirstOrDefault(line => line.MsgPlayerInfo.PlayerId == player.Id) ?? Bystander(player);
        Others = [.. lines.Where(line => line != Own).OrderBy(line => (Own.MsgPlayerInfo.Weizhi - line.MsgPlayerInfo.Weizhi) & 3)];
        IsWinner = HasWon(Own);
        HostReward = player.Id != "" && settlement.HostPlayerId == player.Id ? settlement.HostPlayerReward : null;
    }

    public PlayType PlayType { get; }

    public int Commission { get; }

    public MsgDataMessage.MsgJieSuanPlayerInfo Own { get; }

    /// <summary>From the seat before the own one on, against the turn.</summary>
    public IReadOnlyList<MsgDataMessage.MsgJieSuanPlayerInfo> Others { get; }

    public bool IsWinner { get; }

    /// <summary>In a war also the partner of whoever went out has won.</summary>
    public static bool HasWon(MsgDataMessage.MsgJieSuanPlayerInfo line) => line.FinalLoseWin > 0 || line.MJ.Count == 0;

    /// <summary>What the game has brought to the player as host of the room; null for guests.</summary>
    public long? HostReward { get; }

    /// <summary>What reaches the purse, or has hurt a boss.</summary>
    public long Net => NetOf(Own);

    /// <summary>
    /// By how much skills have changed what the player's cards were worth.
    /// What they add to a win, the house pays in most modes.
    /// </summary>
    /// <param name="raised">By how much they have raised the base score, for whoever has no amounts to compare.</param>
    public static decimal SkillFactor(long plain, long amount, decimal raised) =>
        Math.Round(plain == 0 ? raised : (decimal)amount / plain, 2);

    /// <summary>Whether gold is at stake, so that a player can end up without any.</summary>
    public bool CanRuin => PlayType is PlayType.Gold or PlayType.TwoPlayer or PlayType.DiFen
        or PlayType.SuperFight or PlayType.SuperP4Fight or PlayType.SuperP4JdFight;

    /// <summary>The result of another player as it reaches their purse.</summary>
    public long NetOf(MsgDataMessage.MsgJieSuanPlayerInfo line) => NetOf(PlayType, line.FinalLoseWin, Commission, line.TaxRate);

    /// <summary>
    /// What is left of a win when the room and the winner's association have taken their shares.
    /// Nobody wins anything from a boss: he is hurt by all of it.
    /// </summary>
    public static long NetOf(PlayType playType, long amount, int commission, int tax) =>
        amount <= 0 || playType == PlayType.BossFight ? amount : amount - ShareOf(amount, commission) - ShareOf(amount, tax);

    /// <summary>What the player has after the game in the currency that it is played for.</summary>
    public long BalanceOf(long money, long points) => PlayType switch
    {
        PlayType.Cup => points,
        PlayType.Gold or PlayType.FriendFight or >= PlayType.TwoPlayer and <= PlayType.SuperP4JdFight => money,
        _ => 0,
    };

    /// <summary>The gold that a player needs for another game of this type.</summary>
    public static long LeastGold(PlayType playType, PlayerCommongData settings, RoomRuleData room) => playType switch
    {
        PlayType.SuperFight or PlayType.UnionWar or PlayType.SuperP4Fight or PlayType.SuperP4JdFight =>
            CommonManager.Instance.GetValue((int)playType, "MoneyMin"),
        PlayType.Gold or PlayType.TwoPlayer or PlayType.DiFen or PlayType.FriendFight => Math.Max(settings.brokeMoney, room.minMoney),
        _ => 0,
    };

    static long ShareOf(long amount, int share) => amount * share / Share.Whole;

    /// <summary>Somebody without a line of their own: nothing has changed for them.</summary>
    static MsgDataMessage.MsgJieSuanPlayerInfo Bystander(PlayerMessage.MsgPlayer player) => new()
    {
        MJ = { 0 },
        MsgPlayerInfo = new()
        {
            PlayerId = player.Id, PlayerName = player.Name, Lv = player.Lv, Money = player.Money,
            TrophyLv = player.TrophyLv, TotalTrophyNum = player.TotalTrophyNum,
        },
    };
}
