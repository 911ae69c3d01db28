namespace Game.Hall;

/// <summary>A plain window that can only be closed.</summary>
public sealed class ViewCommonWindowPopUp : PopWindowBase
{
    public override bool NeedEffectBG => false;
}
