/*
 * Fills two scroll lists and a plain row of pets when the component starts. The lists get a count
 * and a callback that fills one row by its index, while each pet gets a clone of its own.
 */
using Game.Data;

namespace Game;

/// <summary>Fills the gallery's lists: a ranking of ten thousand, a bag with everything there is, and all pets.</summary>
public sealed class GalleryLists : Component
{
    const int Players = 10_000;

    protected override void Started()
    {
        var roles = DataManager.Instance.RoleTable.Keys.ToArray();
        // Heads step through the roles by five and wrap around at the end of the array. Values
        // fall with the index, from 3,170,000 in the first row to 317 in the last.
        ListOf("Ranking").Open(Players, (index, row) =>
        {
            PlayerRow.ShowPlace(row, index + 1);
            PlayerKit.SetHead(row.Find("Head")!, "", roles[index * 5 % roles.Length], 0);
            row.SetPlainText("Name", $"茶客 {index + 1}");
            row.SetPlainText("Value", Tool.NumberToUint((Players - index) * 317L));
        });

        var things = DataManager.Instance.ItemTable.Keys.ToArray();
        ListOf("Bag").Open(things.Length, (index, cell) => ItemKit.SetItemPropData(
            cell, ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, things[index], index + 1, 0, 0)!, showItemEffect: false));

        var pattern = SceneObject.Find("Panel/Pets/Content/Item")!;
        foreach (var pet in DataManager.Instance.PetTable.Values)
        {
            var picture = pattern.Clone(pattern.Transform.Parent);
            picture.SetImage("", pet.icon);
            // Switched on by itself, whatever the state of the pattern.
            picture.IsActive = true;
        }
    }

    UIScrollControl ListOf(string name) => SceneObject.GetComponentsBelow<UIScrollControl>().Find(list => list.Name == name)!;
}
