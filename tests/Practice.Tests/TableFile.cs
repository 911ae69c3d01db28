using Game.Data;
using Quorvel.Core.Serialization;

namespace Practice.Tests;

/// <summary>Writes tables as the packer leaves them for the server.</summary>
static class TableFile
{
    /// <summary>The first table brings along what the house needs to let people in; a test replaces what it asks about.</summary>
    public static void Write<T>(string assetFolder, params T[] rows)
    {
        if (!Directory.Exists($"{assetFolder}/tables"))
        {
            Directory.CreateDirectory($"{assetFolder}/tables");
            WriteHouse(assetFolder);
        }
        using var file = File.Create($"{assetFolder}/tables/{typeof(T).Name}");
        rows.ToList().SerializeBytes().CopyTo(file);
    }

    /// <summary>What card tables ask about skills; nobody has any.</summary>
    public static void WriteNoSkills(string assetFolder)
    {
        Write<SkillData>(assetFolder);
        Write<SkillCardData>(assetFolder);
        Write<RoleStarSkillData>(assetFolder);
        Write<RoleStarHonorData>(assetFolder);
        Write<RoleHonorData>(assetFolder);
        Write<RoleGroupData>(assetFolder);
        Write<RoleGroupSkillData>(assetFolder);
    }

    /// <summary>What the house needs to greet people and to let them talk.</summary>
    public static void WriteHouse(string assetFolder)
    {
        WriteNoSkills(assetFolder);
        Write(assetFolder, new PlayerCommongData
        {
            chatLevelLimit = 3, newMailId = 1001, concernSize = 100, blacklistSize = 50, emojiMaxNum = 8, hotLanguageMaxNum = 8, exchangeRate = 100,
            invitationCodeReward = """[{"type":1,"id":1,"num":10}]""",
        });
        Write(assetFolder, new MailData { id = 1001, annexs = """[{"type":1,"id":1,"num":700}]""" }, new MailData { id = 1701, mailType = 1 });
        Write(assetFolder, new EmojiData { id = 1, roleId = 1 }, new EmojiData { id = 12, roleId = 15, unlockMoney = 100 });
        Write(assetFolder, new HotLanguageData { id = 11, roleId = 1, voiceType = 1 }, new HotLanguageData { id = 18, roleId = 1, voiceType = 1, unlockJewel = 60 });
        Write(assetFolder, new InviteTaskData { id = 1, lv = 3, items = """[{"type":1,"id":1,"num":20}]""" }, new InviteTaskData { id = 2, lv = 90 });
        Write(assetFolder, new RoleData { id = 11, isValid = 1, sex = 1 });
        Write<RoleFigureData>(assetFolder);
        Write<RoleClothingData>(assetFolder);
        Write<RoleFurnitureData>(assetFolder);
        Write(assetFolder, [.. Enumerable.Range(0, 60).Select(number => new RobotNameData { name = $"N{number}" })]);
        Write(assetFolder, new CompetitionData());
        Write<ActivityTimeData>(assetFolder);
        Write<ActXsmsData>(assetFolder);
        Write<PetQualityData>(assetFolder);
        Write<PetData>(assetFolder);
    }
}
