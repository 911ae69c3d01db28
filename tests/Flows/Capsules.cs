namespace Flows;

/// <summary>Looks at the capsule machines.</summary>
public sealed class Capsules : Summon
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click("UISummon(Clone)/Hub/Lables/JiNengNiuDan");
        await player.Until(() => player.Sees("UISummon(Clone)/Pages/JiNengNiuDan"), "the machines are there");
        await player.Wait(2);
    }
}
