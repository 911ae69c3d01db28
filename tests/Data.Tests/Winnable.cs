/*
 * Finds what players can get for good by following rewards through the tables. The constructor
 * gathers the marked reward lists by reflection, puts their rewards in a queue and opens the boxes
 * among them until nothing new turns up. What it meets stays in known as pairs of type and id.
 * Missing then holds ids from the tables against known, with exceptions for things that players
 * have or get in another way.
 */
using System.Collections;
using System.Reflection;
using Game;
using Game.Data;

namespace Data.Tests;

/// <summary>Everything that players can get for good by what the tables give.</summary>
sealed class Winnable
{
    readonly DataManager data;
    /// <summary>
    /// A pair enters only once, and a box is opened only when its pair is new, so boxes that hold
    /// each other can't keep the queue going forever.
    /// </summary>
    readonly HashSet<(int Type, int Id)> known = [];

    public Winnable(TableFiles files)
    {
        // Has to come first, because Contents looks up the boxes in it.
        data = new(files);
        // What comes for some days goes again, unless it can be bought anew.
        var given = new Queue<Reward>(Lists(files).SelectMany(list => list.Mark.Read(list.Text)
            .Where(thing => thing.Day < 0 || list.Table == typeof(GoodsData))));
        // A box gives what lies in it, once somebody can get the box.
        while (given.TryDequeue(out var thing))
            if (known.Add((thing.Type, thing.Id)) && thing.Type is ItemType.DATA_JSON_TYPE_ITEM)
                foreach (var gift in Contents(thing.Id).Where(gift => gift.Day < 0))
                    given.Enqueue(gift);
    }

    /// <summary>What stands in the tables, but nobody can ever get.</summary>
    public IEnumerable<string> Missing =>
    [
        .. Without("thing", data.ItemTable.Keys.Except(data.HeadBoxTable.Values.Select(frame => frame.itemId)), ItemType.DATA_JSON_TYPE_ITEM, ItemType.DATA_JSON_TYPE_PET_EGG),
        .. Without("companion", data.RoleTable.Values.Where(role => !role.create && !Has(ItemType.DATA_JSON_TYPE_ITEM, role.suiPianItemId)).Select(role => role.id), ItemType.DATA_JSON_TYPE_ROLE),
        .. Without("skill card", data.SkillCardTable.Keys, ItemType.DATA_JSON_TYPE_SKILL_CARD),
        .. Without("garment", data.RoleClothesTable.Values.Where(garment => garment is { showWay: not 0, IsFree: false, IsForSale: false }).Select(garment => garment.id), ItemType.DATA_JSON_TYPE_CLOTHING),
        .. Without("furniture", data.RoleFurnitureTable.Values.Where(piece => piece.isDefault == 0).Select(piece => piece.id), ItemType.DATA_JSON_TYPE_FURNITURE),
        .. Without("frame", data.HeadBoxTable.Values.Where(frame => frame.isDefault == 0).Select(frame => frame.id), ItemType.DATA_JSON_TYPE_HEAD_BOX),
        .. Without("effect", data.BuffTable.Keys, ItemType.DATA_JSON_TYPE_BUFF),
        .. Without("pet", data.PetTable.Keys, ItemType.DATA_JSON_TYPE_PET_ID),
    ];

    /// <summary>
    /// An id is missing only if none of the types has it: a thing may be won as an item or as a pet
    /// egg.
    /// </summary>
    IEnumerable<string> Without(string kind, IEnumerable<int> ids, params int[] types) =>
        ids.Where(id => !types.Any(type => Has(type, id))).Select(id => $"{kind} {id}");

    bool Has(int type, int id) => known.Contains((type, id));

    IReadOnlyList<Reward> Contents(int item) =>
        MarkOf(typeof(ItemData).GetField(nameof(ItemData.funScript))!)!.Read(data.ItemTable[item].funScript);

    /// <summary>
    /// Takes the public fields whose mark has Gives. ItemData is left out, since the contents of a
    /// box count only once the box itself can be won. Rows come last in the query, so tables
    /// without such a field aren't read.
    /// </summary>
    static IEnumerable<(Type Table, RewardsAttribute Mark, string Text)> Lists(TableFiles files) =>
        from table in typeof(ItemData).Assembly.GetExportedTypes()
        where table != typeof(ItemData)
        from field in table.GetFields()
        let mark = MarkOf(field)
        where mark is { Gives: true }
        from row in Rows(files, table)
        select (table, mark, (string)field.GetValue(row)!);

    static RewardsAttribute? MarkOf(FieldInfo field) => field.GetCustomAttribute<RewardsAttribute>();

    /// <summary>
    /// The row type is known only at run time, so the generic Read is called by reflection.
    /// GetMethod finds it by name alone and would throw if Read had overloads.
    /// </summary>
    static IEnumerable<object> Rows(TableFiles files, Type table) =>
        ((IEnumerable)typeof(TableFiles).GetMethod(nameof(TableFiles.Read))!.MakeGenericMethod(table).Invoke(files, null)!).Cast<object>();
}
