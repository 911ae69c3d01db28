namespace Game.Hall;

/// <summary>The next step, in a window of its own; <see cref="GrowthTask"/> fills it.</summary>
public sealed class ViewGrowthTask : PopWindowBase
{
    public override bool NeedEffectBG => false;

    /// <summary>After the last step there is nothing more to show.</summary>
    protected override void Created()
    {
        base.Created();
        MissionManager.Listen(this, (_, _) =>
        {
            if (!MissionManager.HasGrowth)
                Close();
        });
    }

    protected override void Started()
    {
        base.Started();
        MissionManager.Refresh();
    }
}
