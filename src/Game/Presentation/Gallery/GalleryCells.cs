/*
 * Builds sample items from the data tables when the component starts, and shows them in two rows
 * of the screen, "Ranks" and "Kinds". Started describes the items to ItemKit by type, id and
 * further numbers. Show then clones the row's pattern cell once for each item and has ItemKit fill
 * the clone.
 */
namespace Game;

/// <summary>Fills the gallery's cells with real things.</summary>
public sealed class GalleryCells : Component
{

    protected override void Started()
    {
        var tables = DataManager.Instance;
        // Takes the first item of each quality from 1 to 7; First throws if a quality has none.
        // The remainder varies the third number between 0 and 49: an item with id 1234 gets 34.
        Show("Ranks", Enumerable.Range(1, 7).Select(rank => tables.ItemTable.Values.First(item => item.quality == rank))
            .Select(item => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, item.id, item.id % 50, 0, 0)));
        // Take gives fewer cells when a table is short, without failing. The last number of a role
        // is 7 for an odd id and 0 for an even one.
        Show("Kinds",
        [
            ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_MONEY, 0, 12_860_000, 0, 0),
            ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_JEWEL, 0, 60, 0, 0),
            ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_INTEGRAL, 0, 300, 0, 0),
            .. tables.RoleTable.Values.Take(6).Select(role => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, role.suiPianItemId, 10, 0, 0)),
            .. tables.RoleTable.Values.Skip(2).Take(6).Select(role => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ROLE, role.id, 1, 0, role.id % 2 * 7)),
            .. tables.SkillCardTable.Keys.Take(6).Select(card => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card, 1, 2, 0)),
            .. tables.PetTable.Keys.Take(5).Select(pet => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_PET_ID, pet, 1, 1, 0)),
            ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_CONTRIBUTION, 0, 20, 0, 0),
            ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ASSOCIATION_FUNDS, 0, 1_500_000, 0, 0),
            ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ASSOCIATION_EXP, 0, 100, 0, 0),
            ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_PETCOIN, 0, 40, 0, 0),
            .. tables.RoleEmojiTable.Keys.Take(2).Select(emoji => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_EMOJI, emoji, 1, 0, 0)),
            .. tables.HeadBoxTable.Keys.Take(3).Select(box => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_HEAD_BOX, box, 1, 0, 0)),
            .. tables.RoleFurnitureTable.Keys.Take(2).Select(piece => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_FURNITURE, piece, 1, 0, 0)),
            .. tables.RoleClothesTable.Keys.Take(2).Select(piece => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_CLOTHING, piece, 1, 0, 0)),
        ]);
    }

    void Show(string row, IEnumerable<GameItemData?> items)
    {
        var pattern = SceneObject.Find($"{row}/Item")!;
        // Where ItemKit gave null, OfType drops it, so no empty cell is cloned for it.
        foreach (var item in items.OfType<GameItemData>())
        {
            var cell = pattern.Clone(pattern.Transform.Parent);
            ItemKit.SetItemPropData(cell, item);
            // A clone of a hidden pattern is hidden too, so it is switched on once it has been
            // filled.
            cell.IsActive = true;
        }
    }
}
