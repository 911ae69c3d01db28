namespace Game.Data;

/// <summary>An effect that hangs on a bone; no screen reads it.</summary>
public sealed class RoleEffectData
{
    public int id;
    public string bip = "";
    public string effect = "";
}
