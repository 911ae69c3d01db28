namespace Game.Data;

/// <summary>A mission of any kind.</summary>
public sealed class MissionData
{
    /// <summary>The icon of what all members of an association do together.</summary>
    public const string ForAll = "全员";

    [Key] public int id;
    public bool open;
    public string topicJ = "";
    public string topicF = "";
    public string topic2J = "";
    public string topic2F = "";
    public string nameJ = "";
    public string nameF = "";
    /// <summary>A <see cref="MissionType"/>.</summary>
    public int type;
    public int subType;
    public int nextMissionId;
    [Rewards] public string rewardJson = "";
    public int funType;
    public string funScript = "";
    public int targetNum;
    /// <summary>Points for the chests of the day.</summary>
    public int active;
    [Sprite] public string icon = "";
    /// <summary>The level that invited friends must reach.</summary>
    public int targetNum2;
    /// <summary>The mission whose topic heads the group.</summary>
    public int groupNum;
    public int score;
    public int qsjqTask;

    public string topic => TextLanguage.Choose(topicJ, topicF);
    public string topic2 => TextLanguage.Choose(topic2J, topic2F);
    public string name => TextLanguage.Choose(nameJ, nameF);
    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
