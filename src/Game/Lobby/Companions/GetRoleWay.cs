namespace Game.Hall;

/// <summary>Tells how companions can be met.</summary>
public sealed class GetRoleWay : PopWindowBase
{
    public override bool NeedEffectBG => false;
}
