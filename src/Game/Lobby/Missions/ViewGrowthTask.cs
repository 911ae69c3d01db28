namespace Game.Hall;

/// <summary>The growth mission in a window of its own; <see cref="GrowthTask"/> fills it.</summary>
public sealed class ViewGrowthTask : PopWindowBase
{
    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        base.Started();
        MissionManager.Listen(this, (_, _) =>
        {
            // That was the last step.
            if (!MissionManager.HasGrowth)
                Close();
        });
        MissionManager.Refresh();
    }
}
