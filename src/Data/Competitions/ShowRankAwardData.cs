namespace Game.Data;

/// <summary>The prize for a place in the beauty vote.</summary>
public sealed class ShowRankAwardData
{
    public int rank;
    public string boyAward = "";
    public string girlAward = "";
}
