namespace Game.Data;

/// <summary>A day of the lucky-bag sign-in.</summary>
public sealed class ActSignInGiftData
{
    [Key] public int id;
    public int actTypeId;
    public int days;
    [Rewards] public string items = "";
}
