namespace Game;

/// <summary>Makes item records of all kinds.</summary>
public sealed class ItemFactory
{
    readonly Dictionary<int, ItemBase> kinds = new ItemBase[]
    {
        new Item_Money(), new Item_Jewel(), new Item_Integral(), new Item_Prop(), new Item_Role(), new Item_SkillCard(),
        new Item_DailyGift(), new Item_RoleClothing(), new Item_Contribution(), new Item_AssociFunds(), new Item_AssociExp(),
        new Item_Emoji(), new Item_PetCoin(), new Item_HeadBox(), new Item_PetEgg(),
        new Item_PetID(), new Item_Furniture(), new Item_Skill(),
    }.ToDictionary(kind => kind.Type);

    /// <summary>Gives nothing, and logs why, for kinds that have no record and for items that the tables don't know.</summary>
    public GameItemData? GetItemData(int type, int id, long num, int lv, int day)
    {
        try
        {
            return kinds[type].Package(id, num, lv, day);
        }
        catch (Exception exception)
        {
            Log.Error($"Type:{type},ID:{id} | Err:{exception.Message}");
            return null;
        }
    }
}
