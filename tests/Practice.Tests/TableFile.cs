/*
 * Fills a test's asset folder with serialized tables, one file for each row type, named after the
 * type. The first Write creates the folder, puts an empty table there for each row type and then
 * the house's own rows; later calls replace whole tables. A server has to be started after the
 * writing to see it.
 */
using Game.Data;
using Quorvel.Core.Serialization;
using static Game.Data.Gender;

namespace Practice.Tests;

/// <summary>Writes tables as the packer leaves them for the server.</summary>
static class TableFile
{
    /// <summary>The first table brings along what the house needs to let people in; a test replaces what it asks about.</summary>
    public static void Write<T>(string assetFolder, params T[] rows)
    {
        if (!Directory.Exists($"{assetFolder}/tables"))
        {
            // Comes before the two calls below, which use Write themselves: with the folder in
            // place they don't end up here again.
            Directory.CreateDirectory($"{assetFolder}/tables");
            WriteEmptyTables(assetFolder);
            WriteHouse(assetFolder);
        }
        // Create empties an existing file, so rows replace the table and are never added to it.
        using var file = File.Create($"{assetFolder}/tables/{typeof(T).Name}");
        rows.ToList().SerializeBytes().CopyTo(file);
    }

    /// <summary>Features ask all kinds of tables, also in tests about something else.</summary>
    static void WriteEmptyTables(string assetFolder)
    {
        // Row types are known only at run time, so Write is closed over each by reflection; a
        // second public overload would make this lookup ambiguous.
        var write = typeof(TableFile).GetMethod(nameof(Write))!;
        var rows = typeof(GoodsData).Assembly.GetExportedTypes()
            .Where(type => type.GetConstructor([]) != null && type.GetFields().Length > 0);
        // Reflection knows no params: the empty array must be passed as such.
        foreach (var row in rows)
            write.MakeGenericMethod(row).Invoke(null, [assetFolder, Array.CreateInstance(row, 0)]);
    }

    /// <summary>What the house needs to greet people and to let them talk.</summary>
    public static void WriteHouse(string assetFolder)
    {
        // Tests count on these numbers, such as level 3 for talking and 10 gold for a code.
        Write(assetFolder, new PlayerCommongData
        {
            chatLevelLimit = 3, newMailId = 1001, exchangeRate = 100,
            concernSize = 100, blacklistSize = 50, emojiMaxNum = 8, hotLanguageMaxNum = 8,
            invitationCodeReward = """[{"type":1,"id":1,"num":10}]""",
        });
        Write(assetFolder,
            new MailData { id = 1001, annexs = """[{"type":1,"id":1,"num":700}]""" },
            new MailData { id = 1701, mailType = 1 });
        Write(assetFolder,
            new EmojiData { id = 1, roleId = 1 },
            new EmojiData { id = 12, roleId = 15, unlockMoney = 100 },
            new EmojiData { id = 13, roleId = 1, unlockMoney = 100 });
        Write(assetFolder,
            new HotLanguageData { id = 11, roleId = 1, voiceType = 1 },
            new HotLanguageData { id = 18, roleId = 1, voiceType = 1, unlockJewel = 60 });
        Write(assetFolder,
            new InviteTaskData { id = 1, lv = 3, items = """[{"type":1,"id":1,"num":20}]""" },
            new InviteTaskData { id = 2, lv = 90 });
        Write(assetFolder, new RoleData { id = 11, isValid = 1, sex = Man });
        Write(assetFolder, [.. Enumerable.Range(0, 60).Select(number => new RobotNameData { name = $"N{number}" })]);
        Write(assetFolder, new BuffData { id = 7, funType = 5, day = 1 });
        Write(assetFolder, new CompetitionData());
        Write(assetFolder, new AssociationSettingData { receiveGoodsChatTime = 1440 });
        Write(assetFolder, new TrophySeasonData());
        Write(assetFolder, new PlayerLvData { lv = 1, exp = 1_000_000 });
        Write(assetFolder, new TrophyData { lv = 1, num = 10 });
        Write(assetFolder, new PetRecruitData());
        // One row for each board, so new ones are covered too.
        Write(assetFolder, [.. Enum.GetValues<BoardType>().Select(board => new RankingData { type = (int)board, size = 100 })]);
    }
}
