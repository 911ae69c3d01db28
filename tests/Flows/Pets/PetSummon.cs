namespace Flows;

/// <summary>Looks at the scrolls that say which pets may come.</summary>
public class PetSummon : Flow
{
    protected const string Page = "UIPetSummonPanel(Clone)/Panel", Draws = $"{Page}/Button/Draws";
    protected const string Eggs = "UIPetTenGetPanel(Clone)", New = "UIPetGetPanel(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Wait(1);
    }

    protected static async Task Open(Player player)
    {
        await Kennel.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await player.Click("UIPetPanel(Clone)/Panel/Bottom/Summon");
        await player.Until(() => player.Sees($"{Draws}/FreeBtn"), "a free call waits");
        // The answers to the lobby's requests are handed on one a frame, the list of pets among them.
        await player.Wait(1);
    }

    /// <summary>Takes the free call, and goes on to the list.</summary>
    protected static async Task TakeFreeCall(Player player)
    {
        await player.Click($"{Draws}/FreeBtn");
        await player.Click($"{Eggs}/FastBtn");
        await Receive(player);
    }

    /// <summary>Looks at each pet that is presented, and takes them all.</summary>
    internal static async Task Receive(Player player)
    {
        await player.Until(() => player.Sees(New), "the pets are there");
        while (player.Sees(New))
        {
            var buttons = ((string[])["Reward/Close", "Detail/FuncBtns/Close", "Detail/Close"]).Select(button => $"{New}/{button}");
            if (buttons.FirstOrDefault(player.CanClick) is { } button)
                await player.Click(button);
            await player.Wait(.1f);
        }
    }
}
