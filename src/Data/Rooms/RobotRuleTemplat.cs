namespace Game.Data;

/// <summary>When computer players take a free seat.</summary>
public sealed class RobotRuleTemplat
{
    public int id;
    public string pattern = "";
    public int matchTimeOut;
    public int huCardLv;
    public string selectRobotLvRange = "";
    public string matchRange = "";
    public int robotDayAgo;
    public int roomRule;
    public string noAssignLv = "";
    public string idCreateRule = "";
    public int sort;
    public int memory;
}
