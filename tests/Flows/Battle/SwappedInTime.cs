namespace Flows;

/// <summary>Whoever has chosen when the time ends gives these cards.</summary>
public sealed class SwappedInTime : Swapped
{
    protected override Task GiveAway(Player player) => player.Until(() => !player.Sees(Window), "the time is over");
}
