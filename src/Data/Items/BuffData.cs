/*
 * Carries one effect's values and lets TextLanguage choose between its paired texts on each read.
 */
namespace Game.Data;

/// <summary>An effect that lasts for a time.</summary>
public sealed class BuffData
{
    [Key] public int id;
    public long day;
    /// <summary>
    /// Rows with the same number share one BuffDescData row, found by its funType key.
    /// </summary>
    [Row(typeof(BuffDescData))] public int funType;
    public string funScript = "";
    public string nameJ = "";
    public string nameF = "";
    public string desJ = "";
    public string desF = "";
    public int mailId;

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string des => TextLanguage.Choose(desJ, desF);
}
