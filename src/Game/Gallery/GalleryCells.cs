/*
 * Fills fixed places of the gallery with sample data once, when the component starts. Item builds
 * the data of one cell, Show hands a list of them to RewardRow, and ShowPlayer writes a name, a
 * head and, if given, a place into a row. Most ids are taken from the loaded tables, so
 * DataManager must be filled by then. The paths must match the scene, as what Find returns is used
 * mostly without a null check.
 */
using static Game.Data.ItemType;

namespace Game;

/// <summary>Fills the gallery's cells and rows with things and people of the game.</summary>
public sealed class GalleryCells : Component
{
    static DataManager Tables => DataManager.Instance;

    protected override void Started()
    {
        // First throws if the table has no item of one of the qualities 1 to 7. The counts rise
        // from 3 to 21.
        Show("Ranks", [.. Enumerable.Range(1, 7).Select(rank =>
            Item(DATA_JSON_TYPE_ITEM, Tables.ItemTable.Values.First(item => item.quality == rank).id, rank * 3))]);
        // Take gives fewer cells where a table is short, and doesn't fail. Among the roles, an odd
        // id gets 7 days (3 % 2 * 7) and an even one 0.
        Show("Kinds",
        [
            Item(DATA_JSON_TYPE_MONEY, 0, 12_860_000), Item(DATA_JSON_TYPE_JEWEL, 0, 60), Item(DATA_JSON_TYPE_INTEGRAL, 0, 300),
            .. Tables.RoleTable.Values.Skip(2).Take(7).Select(role => Item(DATA_JSON_TYPE_ITEM, role.suiPianItemId, 10)),
            .. Tables.RoleTable.Keys.Skip(2).Take(7).Select(role => Item(DATA_JSON_TYPE_ROLE, role, 1, day: role % 2 * 7)),
            .. Tables.SkillCardTable.Keys.Take(7).Select(card => Item(DATA_JSON_TYPE_SKILL_CARD, card, 1, lv: 2)),
            .. Tables.PetTable.Keys.Take(7).Select(pet => Item(DATA_JSON_TYPE_PET_ID, pet, 1, lv: 12)),
            Item(DATA_JSON_TYPE_CONTRIBUTION, 0, 20), Item(DATA_JSON_TYPE_ASSOCIATION_FUNDS, 0, 1_500_000),
            Item(DATA_JSON_TYPE_ASSOCIATION_EXP, 0, 100), Item(DATA_JSON_TYPE_PETCOIN, 0, 40),
            .. Tables.RoleEmojiTable.Keys.Take(3).Select(emoji => Item(DATA_JSON_TYPE_EMOJI, emoji, 1)),
            .. Tables.HeadBoxTable.Keys.Take(3).Select(box => Item(DATA_JSON_TYPE_HEAD_BOX, box, 1)),
            .. Tables.RoleFurnitureTable.Keys.Take(2).Select(piece => Item(DATA_JSON_TYPE_FURNITURE, piece, 1)),
            .. Tables.RoleClothesTable.Keys.Take(2).Select(piece => Item(DATA_JSON_TYPE_CLOTHING, piece, 1)),
        ]);

        ShowPlayer("Rows/First", "旺角美姐", role: 19, headBox: 5, place: 1);
        ShowPlayer("Rows/Fourth", "有人起了十多字的名字，所以在排行榜上放不下", role: 11, headBox: 0, place: 4);
        ShowPlayer("Rows/Own", "<b>旺角茶客</b>", role: 2, headBox: 0, place: 0);
        ShowPlayer("Rows/Friend", "小梅", role: 1, headBox: 3);
        ShowPlayer("Table/Row", "青青", role: 12, headBox: 0);

        StarRow.Show(SceneObject.Find("Table/Row/Stars")!, 8);
        // The name of each child is the number of its stars, so one that isn't a whole number
        // makes int.Parse throw.
        foreach (var stars in SceneObject.Find("Panel/Stars")!.Transform.Children)
            StarRow.Show(stars.SceneObject, int.Parse(stars.Name));

        RewardRow.Show(SceneObject.Find("Panel/Rewards")!, ItemKit.TranslateItemsData("""
            [{"type":1,"num":5000},{"type":4,"id":11013,"num":10},{"type":2,"num":20},{"type":5,"id":13,"num":1,"day":3}]
            """));
        ShowPrices(SceneObject.Find("Panel/Prices")!);
    }

    /// <summary>The gallery's guest has gold enough, but too few jewels.</summary>
    static void ShowPrices(SceneObject prices)
    {
        // A player who is there already keeps his own sums. For the guest, 20,000 covers the 5,000
        // below, while 60 falls short of 300.
        LocalPlayerData.player ??= new() { Money = 20_000, Jewel = 60 };
        prices.Find<Price>("Gold")?.Show(DATA_JSON_TYPE_MONEY, 5000);
        prices.Find<Price>("Jewels")?.Show(DATA_JSON_TYPE_JEWEL, 300);
        // Reckoned from the server's time at the start, so the countdown begins anew whenever the
        // gallery does.
        var end = ServerTimeManager.GetServerUnixTime() + 90_000;
        Countdown.Start(prices.Find("Left")!, end, left => prices.SetText("Left", Tool.TimeToString(left)));
    }

    static GameItemData? Item(int type, int id, long num, int lv = 0, int day = 0) => ItemKit.TranslateItemData(type, id, num, lv, day);

    void Show(string row, GameItemData?[] items) => RewardRow.Show(SceneObject.Find(row)!, items, showItemEffect: true);

    void ShowPlayer(string path, string name, int role, int headBox, int? place = null)
    {
        var row = SceneObject.Find(path)!;
        row.SetPlainText("Name", name);
        PlayerKit.SetHead(row.Find("Head")!, "", role, headBox);
        // Only null skips this: the 0 of the row "Own" is passed on like any other place.
        if (place is { } shown)
            PlayerRow.ShowPlace(row, shown);
    }
}
