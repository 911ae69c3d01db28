/*
 * Mounts two skill cards by messages to the server, then opens the own card and counts the frames
 * shown on two of its pages. Afterwards it scrolls the companions' list, lets the server give
 * coins and checks that the list has not jumped. Mounting comes first, so that the card opens with
 * both cards in place.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>The own card tells which skill cards the companions carry, and its lists stay where they are when coins arrive.</summary>
public sealed class OwnCard : Flow
{
    const string Card = "UIPersionSystem(Clone)/Panel", Companions = $"{Card}/Page/YingLing/Scroll View";

    public override async Task Play(Player player)
    {
        await Household.Enter(player);
        await Mount(SkillCardType.Tool, 305);
        await Mount(SkillCardType.Function, 308);
        PlayerKit.ShowPersionMessage(LocalPlayerData.id);
        await player.Click($"{Card}/Label/Skill");
        Expect(Shown($"{Card}/Page/Skill/SkillInfo", "Frame") == 2, "both cards are in their places");
        await player.Click($"{Card}/Label/YingLing");
        Expect(Shown(Companions, "RoleSkill/Viewport/Content/skillItem(Clone)/Frame") == 1, "one companion carries a card for a function");

        var list = player.Find<ScrollRect>(Companions).Content!;
        await player.Drag(Companions, new(0, 200));
        await player.Wait(2);
        // Noted only after the wait, when the drag has had time to run out; otherwise leftover
        // motion would look like a jump.
        var (place, gold) = (list.AnchoredPosition, LocalPlayerData.money);
        player.Server.Hall.Post(() => player.Server.Hall.Ledger.Give(
            player.Server.Hall.Accounts.Find(LocalPlayerData.id)!, Reward.ReadAll("""[{"type":1,"num":50}]""")));
        await player.Until(() => LocalPlayerData.money == gold + 50, "some coins have come");
        Expect(Math.Abs(list.AnchoredPosition.Y - place.Y) < 1, "the list stays where it is");
        await player.Wait(1);

        // Counts the rows directly under the list's content in which the part is shown. A row
        // without the part yields null, fails the pattern and is not counted.
        int Shown(string page, string part) =>
            player.Find<ScrollRect>(page).Content!.Children.ToArray().Count(row => row.SceneObject.Find(part) is { IsShown: true });

        async Task Mount(int type, int card)
        {
            // First throws if no free card has this template, so the player must own one of each
            // kind mounted.
            var mounting = Pending.Send<SkillMessage.MosaicSkillCardResp_2002>(new SkillMessage.MosaicSkillCardReq_2002
            {
                RoleId = LocalPlayerData.player!.MsgRole.Id,
                GroovesType = type,
                SkillCardId = SkillCardManager.GetFreeCards().First(free => free.TemplateId == card).Id,
            });
            await player.Until(() => mounting.IsOver, "the card is mounted");
        }
    }
}
