using Game.Data;

namespace Game.Hall;

/// <summary>在線茶點: the welfare that everybody has.</summary>
public sealed class ViewOnLine : WelfarePage
{
    public override ActivityType ActType => ActivityType.ActionFuliOnLine;

    protected override IReadOnlyList<Tab> AllTabs => Common;
}
