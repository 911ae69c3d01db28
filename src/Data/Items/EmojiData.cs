namespace Game.Data;

/// <summary>An emoji, free or unlocked by a role's star.</summary>
public sealed class EmojiData
{
    [Key] public int id;
    [Row(typeof(RoleData))] public int roleId;
    public int roleStar;
    /// <summary>The price that unlocks it before the star is reached.</summary>
    public long unlockMoney;
    public long unlockJewel;
    [Sprite] public string emoji = "";
    public int quality;
    public string name = "";
    public int repeatMailId;
    public string repeatReturn = "";
}
