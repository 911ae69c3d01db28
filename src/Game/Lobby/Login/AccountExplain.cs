namespace Game.Hall;

/// <summary>Explains what an account is.</summary>
public sealed class AccountExplain : PopWindowBase
{
    public override bool NeedEffectBG => false;
}
