namespace Game.Data;

/// <summary>How the server makes up a computer player.</summary>
public sealed class RobotData
{
    public string moneyScript = "";
    public string lvScript = "";
    public string roleScript = "";
    public string sumJuNumScript = "";
    public string winRateScript = "";
    public string uidRange = "";
    public string competitionIntegralScript = "";
    public string skillCards = "";
    public string roleStarRange = "";
}
