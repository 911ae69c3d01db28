/*
 * Seats a companion on trial with the player, gives them a card, and lets the trial run out.
 * Change alters the companion on the server and then has the game refresh, so each step waits
 * until the game shows the result. The end is checked in three places: the figure worn, the free
 * cards, and the companion's open page.
 */
using Game;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// A companion's trial ends while they sit with the player and carry a skill card:
/// the player's own figure is back, and the card can be used again.
/// </summary>
public sealed class TrialOver : Flow
{
    const string Collection = "UITrophySystem(Clone)/Panel", Cell = $"{Collection}/RoleScrollView/Viewport/Content/cell_3";
    const string Page = "UIRolePanel(Clone)/Panel";
    const int Nurse = 21;

    static PlayerMessage.MsgPlayer Self => LocalPlayerData.player!;

    public override async Task Play(Player player)
    {
        await Household.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role");
        // Without this wait the free cards might be counted before they are known, and both later
        // comparisons would rest on a wrong number.
        await player.Until(() => SkillCardManager.skillCard != null && RoleManager.IsRoleValid(Nurse), "companions and cards are known");
        var cards = SkillCardManager.GetFreeCards().Count();
        // Takes the last card held, since Household has given the first two to another companion.
        Change(player, (guest, nurse) => nurse.Cards = [new(1, guest.State<HeldCards>().Cards[^1].Number)]);
        await player.Until(() => SkillCardManager.GetFreeCards().Count() == cards - 1, "the companion carries a card");
        await player.Until(() => player.Read($"{Cell}/RoleInfo/Head/Name") == "晚晴", "the companion is in the collection");
        await player.Click(Cell);
        await player.Click($"{Page}/RolePanel/FuncBtn");
        await player.Until(() => Self.MsgRole.Id == Nurse, "the companion sits with the player");

        // The 2.5 seconds count from when the hall runs the change, and leave the game time to
        // learn of the new end before it comes.
        Change(player, (_, nurse) => nurse.EndTime = player.Server.Hall.Now + 2500);
        await player.Until(() => Self.MsgRole.Id == Self.CreateRoleId, "the player's own figure is back");
        await player.Until(() => SkillCardManager.GetFreeCards().Count() == cards, "the card is free");
        await player.Until(() => !player.Sees($"{Page}/RolePanel/RoleStatus") && player.Says($"{Page}/RolePanel/FuncBtn/Text", "獲取"),
            "the page has noticed");
        await player.Wait(1);
    }

    static void Change(Player player, Action<Practice.Accounts.Player, HeldRole> change)
    {
        player.Server.Hall.Post(() =>
        {
            var guest = player.Server.Hall.Accounts.Find(Self.Id)!;
            // Relies on Household having added this companion; the hall changes its own record,
            // not the game's copy.
            change(guest, guest.State<HeldRoles>().Find(role => role.Id == Nurse)!);
        });
        RoleManager.Refresh();
    }
}
