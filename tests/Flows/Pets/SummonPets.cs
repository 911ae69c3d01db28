namespace Flows;

/// <summary>Calls a pet on the terrace, where the summons is a page beside the others.</summary>
public sealed class SummonPets : Summon
{
    const string Pets = "UISummon(Clone)/Pages/ChongWuZhaoHuan/Panel", New = "UIPetGetPanel(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click("UISummon(Clone)/Hub/Lables/ChongWuZhaoHuan");
        await player.Click($"{Pets}/Button/Draws/FreeBtn");
        await player.Until(() => player.Sees(New), "the pet is there");
        await PetSummon.Receive(player);
        await player.Until(() => player.CanClick($"{Pets}/Button/Draws/TenBtn"), "the page is back");
        Expect(!player.Sees($"{Pets}/Close"), "the terrace has a way back of its own");
        await player.Wait(.5f);
    }
}
