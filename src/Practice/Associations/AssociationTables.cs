/*
 * Looks up the table rows that the rules for associations rest on, such as posts, levels, gifts,
 * buildings and requirements for joining. Settings, buildings and trophy steps are read at first
 * use and then kept; the other lookups ask GameTables each time.
 */
using Game.Data;
using Practice.Files;

namespace Practice.Associations;

/// <summary>What the tables say of associations.</summary>
public sealed class AssociationTables(GameTables tables)
{
    /// <summary>
    /// If the table has several rows, the last one counts; an empty table makes the first use
    /// throw.
    /// </summary>
    readonly Lazy<AssociationSettingData> setting = new(() => tables.Read<AssociationSettingData>().Last());
    /// <summary>
    /// An id returns for each level, so only both together make a key. A repeated pair would make
    /// ToDictionary throw.
    /// </summary>
    readonly Lazy<Dictionary<(int Id, int Level), AssociationBuildingData>> buildings =
        new(() => tables.Read<AssociationBuildingData>().ToDictionary(row => (row.id, row.level)));
    /// <summary>
    /// The first row is skipped, so its minNum does not become a step.
    /// </summary>
    readonly Lazy<HashSet<int>> trophySteps = new(() => [.. tables.Read<TrophyNumData>().Skip(1).Select(row => row.minNum)]);

    public AssociationSettingData Setting => setting.Value;

    /// <summary>
    /// Max throws on an empty table.
    /// </summary>
    public int TopLevel => tables.Rows<AssociationLevelData>().Keys.Max();

    public AssociationLevelData Level(int level) => tables.Row<AssociationLevelData>(level);

    public AssociationPositionData Post(int post) => tables.Row<AssociationPositionData>(post);

    public IEnumerable<int> Buildings => buildings.Value.Keys.Select(key => key.Id).Distinct();

    /// <summary>Null beyond the last level.</summary>
    public AssociationBuildingData? Building(int id, int level) => buildings.Value.GetValueOrDefault((id, level));

    public AssociationDonateData? Gift(int id) => tables.Rows<AssociationDonateData>().GetValueOrDefault(id);

    public bool IsEmblem(int id) => tables.Rows<AssociationIconData>().ContainsKey(id);

    public bool IsLabel(int id) => tables.Rows<AssociationLabelData>().ContainsKey(id);

    /// <summary>Whether one may ask this of those who want to join: a level or a number of trophies, not both.</summary>
    public bool IsRequirement(int level, int trophies) => trophies == 0
        ? level > 0 && level % Setting.joinLevelLimit == 0 && level / Setting.joinLevelLimit <= AssociationSettingData.MostLevelSteps
        : level == 0 && trophies >= Setting.joinTrophyNumLimit && trophySteps.Value.Contains(trophies);
}
