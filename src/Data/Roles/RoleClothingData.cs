namespace Game.Data;

/// <summary>A garment, or a part of the face.</summary>
public sealed class RoleClothingData
{
    [Key] public int id;
    /// <summary>Only rows with 1 are loaded.</summary>
    public int isValid;
    /// <summary>0 never listed, 1 for sale, 2 listed for those who have it.</summary>
    public int showWay;
    public long money;
    /// <summary>Above 79,999 it isn't for sale yet.</summary>
    public long jewel;
    public string jewelReturn = "";
    public int gotItemId;
    /// <summary>The thing that pays instead of jewels, or alone.</summary>
    [Row(typeof(ItemData))] public int itemId;
    public long itemNum;
    [Text] public string name = "";
    [Text] public string desc = "";
    /// <summary>The <see cref="Gender"/> that can wear it; 0 is both.</summary>
    public int baseModelId;
    /// <summary>See <see cref="ClothType"/>.</summary>
    public int type;
    /// <summary>The place where it is worn.</summary>
    public int mountpoint;
    [Sprite] public string emoji = "";
    [Model] public string model = "";
    public int qulity;
    public int isDefault;
    public int noticeId;
    public int mailId;
    [Row(typeof(SkillData))] public int skillId;
    public long glamour;

    /// <summary>Whether everybody with such a figure has it.</summary>
    public bool IsFree => isDefault == 1 || showWay != 0 && this is { money: 0, jewel: 0, itemId: 0 };

    /// <summary>Whether the shop sells it now.</summary>
    public bool IsForSale => this is { isValid: 1, showWay: 1, isDefault: not 1, jewel: < 80_000 } && Price.Num > 0;

    /// <summary>Whether it can be wished for and given to others; hair and gowns can't.</summary>
    public bool CanBeGiven => IsForSale && type is >= ClothType.Shirt and <= ClothType.Decoration && itemId == 0;

    public Reward Price =>
        jewel < 1 && (money > 0 || itemId == 0) ? Reward.Gold(money)
        : itemId != 0 ? Reward.Item(itemId, itemNum)
        : Reward.Jewels(jewel);

    /// <summary>Garments are cut for one figure: on the other one they tear its body open.</summary>
    public bool Fits(int figure) => baseModelId == 0 || baseModelId == figure;
}
