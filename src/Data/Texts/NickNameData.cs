namespace Game.Data;

/// <summary>Parts of a nickname that chance puts together.</summary>
public sealed class NickNameData
{
    [Key] public int id;
    /// <summary>See <see cref="NickNameType"/>.</summary>
    public int type;
    public string familyName = "";
    public string male = "";
    public string female = "";
}
