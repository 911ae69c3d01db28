namespace Game.Data;

/// <summary>The rules of the card rooms.</summary>
public sealed class RoomRuleData
{
    /// <summary>The type of the row by which the game plays.</summary>
    public const int Played = 1;

    [Key] public int type;
    public string desc = "";
    public long roomMoney;
    /// <summary>Base score of the gold game; 0 counts as 100.</summary>
    public long endPoints;
    /// <summary>Gold that a player must have to sit down.</summary>
    public long minMoney;
    public long moneyJackpot;
    /// <summary>Base score of the cup game.</summary>
    public long competitionEndPoints;
    public long competitionInitPoint;
    /// <summary>Base score of the card game.</summary>
    public long scoreEndPoints;
    public long scoreInitPoint;
    public int matchingWinMailId;
    public int matchingLoseMailId;
    public int competitionWinMailId;
    public int competitionLoseMailId;
    public int liujuMailId;
    public string matchingMoneyRange = "";
    /// <summary>The room's share of a win, in ten-thousandths.</summary>
    public int matchingCommission;
    public int minHisNum;
    /// <summary>Base score of the game for two.</summary>
    public long twoPersonEndPoints;
    /// <summary>Base score of the low room.</summary>
    public long lowRoomEndPoints;
    public long donateMoneyLimit;
    /// <summary>The life with which the boss begins.</summary>
    public long bossInitMoney;
    public int bossFreeTimes;
    /// <summary>Jewels for the first, the second … extra challenge: "[20,40]".</summary>
    [Json] public string bossBuyTimesItem = "";
    /// <summary>Tiers of damage and what they bring: "[[from,to,item,item …]]".</summary>
    [Json] public string bossChallengeAward = "";
    [Row(typeof(RoleData))] public int bossRole;
    public string bossCloth = "";
    public int bossModel;
    [Text] public string bossName = "";
    /// <summary>The ticket for a challenge.</summary>
    [Row(typeof(ItemData))] public int bossChallengeItem;
    public int bossLv;
    public int bossKillBossMail;
    public int bossAwardMailId;
    public string bossNotice = "";
    public int bossChallengeLose;
    public int hostPlayerRewardPct;
    /// <summary>The modes in which everybody gives cards to the next player: "10" or "8,10".</summary>
    public string swapSwitch = "";
    /// <summary>Seconds to choose them.</summary>
    public int swapTimeOut;
    public string gameTime = "";
}
