/*
 * Describes pet coins from constants; only the description depends on the chosen script here, as
 * the name is written alike in both.
 */
using Game.Data;

namespace Game;

/// <summary>The coins by which pets grow.</summary>
public sealed class Item_PetCoin : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_PETCOIN;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        item.m_Name = "魂玉";
        item.m_Desc = TextLanguage.Choose("通过礼包购买、打牌等获得，用于宠物升级", "通過禮包購買、打牌等獲得，用於寵物升級");
        item.m_Icon = ImageName.hunyu;
        item.m_Quality = 4;
    }
}
