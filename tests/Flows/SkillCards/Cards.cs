/*
 * Opens the first role in the trophy window, picks three cards to feed to one of its skill cards
 * and presses Apply. The house must then ask before it takes them, and the run leaves that
 * question with Escape instead of agreeing.
 */
namespace Flows;

/// <summary>Chooses what a skill card is to eat, and is asked before a good one goes.</summary>
public sealed class Cards : Flow
{
    const string Slots = "UIRolePanel(Clone)/Panel/Right/RoleSkillPanel/SkillScrollView/Viewport/Content";

    public override async Task Play(Player player)
    {
        await Household.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role");
        await player.Click("UITrophySystem(Clone)/Panel/RoleScrollView/Viewport/Content/cell_1");
        await player.Click($"{Slots}/Item(Clone)/Loaded/UpLvBtn");
        await player.Click("UIRoleSkillExp(Clone)/Panel/ScrollView/Viewport/Content/cell_5/Item");
        await player.Click("UIRoleSkillExp(Clone)/Panel/ScrollView/Viewport/Content/cell_6/Item");
        await player.Click("UIRoleSkillExp(Clone)/Panel/ScrollView/Viewport/Content/cell_1/Item");
        await player.Click("UIRoleSkillExp(Clone)/Panel/Apply");
        // Without this wait, Escape could reach the window below before the question is there.
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)"), "the house asks");
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Wait(1);
    }
}
