/*
 * Presses buttons twice through Player.ClickTwice and checks after a pause that the effect came
 * once. Play prepares the festival, the jewels and an association, then runs the four scenes at
 * two speeds and the following once more, slowly. The scenes share the player and the association,
 * which must be set before the first of them. Each scene notes its counts anew, because the round
 * before has changed them.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>Somebody clicks everything twice, faster or slower: each time counts once.</summary>
public sealed class DoubleClicks : EventFlow
{
    const string Goods = "UIStoreSystem(Clone)/Panel/Pages/Gold/Viewport/Content";
    const string Diamonds = "UIStoreSystem(Clone)/Panel/Pages/Diamond/Viewport/Content";
    const string House = "UIAssociationDetail(Clone)/Panel/BGPanel";

    Player player = null!;
    /// <summary>
    /// Set in Play before the first round; RefuseAndGive finds the applicants in it.
    /// </summary>
    Practice.Associations.Association circle = null!;

    static long Jewels => LocalPlayerData.player!.Jewel;

    public override async Task Play(Player player)
    {
        this.player = player;
        await EnterFestival(player);
        Main.Host = new PracticeHost();
        await Do(player, (hall, guest) =>
        {
            hall.Ledger.Give(guest, Reward.Jewels(20_000));
            circle = AssociationFlow.Found(hall, guest);
        });
        // Seconds from press to press: at .15 the button is held for .05 and the second press
        // follows .1 after the release.
        foreach (var pause in new[] { .15f, .3f })
        {
            await Buy(pause);
            await FollowSomebody(pause);
            await RefuseAndGive(pause);
            await GoToTheLobby(pause);
        }
        await FollowSomebody(pause: .7f);
        // Searches all roots of the scene, since the message may hang anywhere, and one with these
        // words is enough.
        var messages = Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<IL_UIExplain>());
        Expect(messages.Any(message => message.content == "操作過快，請稍後"),
            "the player hears that the second press came too soon, though the first was praised");
    }

    async Task Buy(float pause)
    {
        ViewStoreSystem.OpenPage((int)MarketLableType.Gold);
        // The second round starts with one purchase of 60 behind it, so 19,940 must do. Waiting
        // for the sum also gives the gift of jewels time to arrive.
        await player.Until(() => player.CanClick($"{Goods}/cell_1/Pay") && Jewels >= 20_000 - 60, "the shop is open, the jewels are there");
        var before = Jewels;
        await player.ClickTwice($"{Goods}/cell_1/Pay", pause);
        await player.Until(() => Jewels < before, "the gold is bought");
        // The wait above ends with the first payment; a second one would need this moment to show,
        // as 120 less instead of 60.
        await player.Wait(1);
        Expect(Jewels == before - 60, "the gold was bought once");

        await player.Click($"{Goods}/cell_3");
        await player.Wait(1);
        // ClickTwice doesn't ask whether the button is free, so the first press lands on whatever
        // covers cell_6 and the second on what is there afterwards.
        await player.ClickTwice($"{Goods}/cell_6/Pay", pause);
        await player.Wait(1);
        Expect(Jewels == before - 60 && player.CanClick($"{Goods}/cell_6/Pay"),
            "a double click beside a window closes it and buys nothing");

        await player.Click("UIStoreSystem(Clone)/Panel/Label/Diamond");
        await player.Until(() => player.CanClick($"{Diamonds}/cell_1/Pay"), "there are diamonds for money");
        await player.ClickTwice($"{Diamonds}/cell_1/Pay", pause);
        await player.Wait(1);
        // One Cancel has to be enough: a second slip would still be seen a second later.
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Cancel");
        await player.Wait(1);
        Expect(!player.Sees("PracticeSlip(Clone)"), "the host asks for money once");
        // Once the shop has gone, the second press falls on the lobby at the same place; a window
        // opened by it would cover the button that is checked below.
        await player.ClickTwice("UIStoreSystem(Clone)/Panel/Close", pause);
        await player.Wait(1);
        Expect(player.CanClick("UIMainInterface(Clone)/SocialContact"), "nothing opens when the shop has closed");
    }

    async Task FollowSomebody(float pause)
    {
        const string Card = "UIPersionSystem(Clone)/Panel", Follow = $"{Card}/Page/Detail/PlayerInfo/OtherMsg/Btns/Focus/Image";
        // Whoever was followed in an earlier round is no stranger any more, so each call takes
        // somebody else. First throws when no stranger is left.
        var somebody = player.Server.Hall.Regulars.All
            .First(regular => FriendManager.GetFriendType(regular.Id) == RelationType.Stranger).Id;
        await player.OpenCard(somebody);
        await player.ClickTwice(Follow, pause);
        await player.Until(() => FriendManager.GetFriendType(somebody) == RelationType.Followed, "the player follows somebody");
        await player.Wait(1);
        // Asked again after a second, in case the second press has taken the following back.
        Expect(FriendManager.GetFriendType(somebody) == RelationType.Followed, "the player still follows them");
        await player.Click($"{Card}/Close");
    }

    async Task RefuseAndGive(float pause)
    {
        ScreenManager.Instance.CreateMenu("UIAssociationDetail");
        await player.Click($"{House}/Lables/Member");
        await player.Click($"{House}/Pages/Member/Lables/Apply");
        // The row bears the applicant's id, which is read anew each time because the one refused
        // before has left the list.
        var refuse = $"{House}/Pages/Member/Pages/Apply/Scroll View/Viewport/Content/{circle.Applicants[0].Id}/No";
        await player.Until(() => player.CanClick(refuse), "somebody asks to join");
        var (applicants, gifts) = (circle.Applicants.Count, AssociationManager.GiftsToday);
        await player.ClickTwice(refuse, pause);
        await player.Until(() => circle.Applicants.Count < applicants, "somebody is refused");
        await player.Wait(1);
        Expect(circle.Applicants.Count == applicants - 1, "one applicant is refused");

        await player.Click($"{House}/Lables/Skill");
        await player.ClickTwice($"{House}/Pages/Skill/Pages/Donate/Scroll View/1/FuncBtn", pause);
        await player.Until(() => AssociationManager.GiftsToday > gifts, "a gift is given");
        await player.Wait(1);
        // Counts from the gifts before the press, as the second round already has the first
        // round's gift behind it.
        Expect(AssociationManager.GiftsToday == gifts + 1, "one gift is given");
        ScreenManager.Instance.FindMenu<ViewAssociationDetail>()!.Close();
        await player.Wait(3);
    }

    async Task GoToTheLobby(float pause)
    {
        const string Go = "Act_FestivalDayTask_3/Tasks/Viewport/Content/711/ClickButton/Go";
        await OpenPage(player, ActivityType.XianDingFuLi);
        // The 3 picks the page whose name ends in _3, where the path above looks for the button.
        player.Find<ViewFestivalActivitys>("UILimitActivitys_1").LableClick(ActivityType.QiRiRenWu, actTypeId: 3);
        await player.Until(() => player.CanClick(Go), "the tasks are there");
        await player.ClickTwice(Go, pause);
        await player.Wait(1);
        // The second press may hit something in the lobby, so besides the lobby being there, no
        // search for a match may have begun.
        Expect(player.Sees("UIMainInterface(Clone)") && FightNotify.matchStatus == MatchStatus.None,
            "the task leads to the lobby, not into a game");
    }
}
