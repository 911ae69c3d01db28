namespace Game.Data;

/// <summary>A sign-in day of a new player, with a reward for men and one for women.</summary>
public sealed class NewPlayerSignInData
{
    [Key] public int day;
    [Rewards] public string nanRewardJson = "";
    [Rewards] public string nvRewardJson = "";
}
