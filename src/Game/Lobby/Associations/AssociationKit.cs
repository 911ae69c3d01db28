using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>What several windows say of an association.</summary>
static class AssociationKit
{
    /// <summary>Lower requirements keep nobody out.</summary>
    public const int LeastLevel = 5, LeastTrophies = 50;

    const string FirstEmblem = "Conf_Icon_1";

    /// <summary>An association without an emblem has the first, and so has one whose emblem isn't painted here.</summary>
    public static string EmblemOf(int icon) =>
        DataManager.Instance.AssociationIconTable.GetValueOrDefault(Math.Max(1, icon))?.icon is { } emblem
        && AssetManage.Instance.GetSprite(emblem) != null
            ? emblem
            : FirstEmblem;

    /// <summary>Beyond the table its last row counts, and before it the first: without a row nobody would be let in.</summary>
    public static AssociationLevelData LevelOf(AssociationMessage.MsgAssociation association)
    {
        var levels = DataManager.Instance.AssociationLevelTable.Values;
        return levels.LastOrDefault(row => row.level <= association.Level) ?? levels.FirstOrDefault() ?? new();
    }

    public static int TopLevel => DataManager.Instance.AssociationLevelTable.Values.LastOrDefault()?.level ?? 0;

    /// <summary>A post for which no plate is painted here has that of ordinary members.</summary>
    public static void ShowPost(SceneObject plate, int post)
    {
        var row = DataManager.Instance.AssociationPositionTable.GetValueOrDefault(post);
        plate.IsActive = row != null;
        plate.SetImage("", $"AssocPos_{post}", neutral: "AssocPos_5");
        plate.SetText("Name", row?.nameF ?? "");
        // The leader's plate is of gold.
        plate.SetTextColor("Name", Color.Parse(post == AssociationPost.Leader ? "#4A2A0C" : "#FFF6E3"));
    }

    /// <summary>What somebody must have reached to ask for a place, in a few words.</summary>
    public static string RequirementOf(AssociationMessage.MsgAssociation association) =>
        association.ApplyLevelLimit > 0
            ? TextLanguage.Choose($"{association.ApplyLevelLimit}级", $"{association.ApplyLevelLimit}級")
        : association.ApplyTrophyNumLimit > 0
            ? TextLanguage.Choose($"{association.ApplyTrophyNumLimit}奖杯", $"{association.ApplyTrophyNumLimit}獎盃")
        : TextLanguage.Choose("无", "無");

    /// <summary>What the statistics hear of an association, each value behind the same words.</summary>
    public static JObject Report(string about, AssociationMessage.MsgAssociation association) => new()
    {
        [$"{about}_ID"] = association.Id,
        [$"{about}_NAME"] = association.Name,
        [$"{about}_LEVEL"] = association.Level,
        [$"{about}_POPULATION"] = association.MemberCount,
    };
}
