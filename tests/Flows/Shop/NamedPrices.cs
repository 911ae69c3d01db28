/*
 * Visits each place that asks for a price and lets Pay compare the numbers shown there with what
 * leaves the purse. Play prepares the account on the server and then goes from the shop to the
 * wishes, the yard, the phrases, the companion, the pets and the auction. Before each payment Fill
 * sets gold and jewels back to the same small sums, so that gold alone doesn't reach. Owned is the
 * shared measure, read before and after the click. The order of places matters where one uses up
 * what another needs.
 */
using System.Text.RegularExpressions;
using Game;
using Game.Data;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// Somebody with 101 gold and 2000 jewels pays at every place where jewels or things make up for what is missing:
/// what the button or the question has named is what goes, and once, though they click twice.
/// </summary>
public sealed class NamedPrices : SocialFlow
{
    const int Gold = 101, Jewels = 2000, Companion = 15, AnyFragment = 10702, Fish = 10610;
    const string Ticket = "UIStoreSystem(Clone)/Panel/Pages/Prop/Viewport/Content/cell_5";
    const string Presents = "ViewWishSystem/UIFabriWish(Clone)/WishListPanel";
    const string Clothes = $"{Presents}/Page/Boy/Middle", Sending = $"{Presents}/SureGive/Panel";
    const string Wishes = $"{Presents}/Page/Wish/Friends/SureFriendGive", Card = "UIPersionSystem(Clone)/Panel";
    const string Grant = "ViewWishSystem/UIFabriWish(Clone)/GivingPanel/Panel", Yard = "UILifeTree(Clone)/Panel";
    const string Night = "UIAuction(Clone)", Star = "UIRolePanel(Clone)/Panel/Left/RoleInfoPanel/Apply";
    const string Emoji = "UIEmojiUnlock(Clone)/Emoji/Viewport/Content", Pet = "UIPetPanel(Clone)/Panel/RolePanel";

    Player player = null!;

    /// <summary>All that prices here are paid with, but for the materials that stand beside a button.</summary>
    static long[] Owned =>
    [
        LocalPlayerData.money, LocalPlayerData.player!.Jewel, LocalPlayerData.player.PetCoin,
        ItemManager.GetItemNumber(AnyFragment), ItemManager.GetItemNumber(Fish),
    ];

    public override async Task Play(Player player)
    {
        this.player = player;
        // Runs on the server's account before the windows are opened: the level, the companion,
        // the yard and the materials are what the later places ask for.
        await Enter(player, self =>
        {
            var hall = player.Server.Hall;
            self.Record.Lv = 10;
            self.State<HeldRoles>().Add(new() { Id = Companion, Star = 3 });
            self.State<Practice.Yard.LifeTree>().Level = 9;
            hall.Ledger.Give(self,
                Reward.Item(11015, 9), Reward.Item(AnyFragment, 200), Reward.Item(10801, 9), Reward.Item(10813, 9),
                Reward.Pet(1), Reward.Jade(900), Reward.Item(Fish, 9));
            // Sets one known lot for today, so that the first place in the auction at the end is
            // sure to hold it.
            var hammer = hall.Accounts.House.State<Practice.Shop.Auction.Hammer>();
            (hammer.Day, hammer.Lots) = (hall.Today.ToUnixTimeMilliseconds(), [new() { Id = 7 }]);
        });

        ViewStoreSystem.OpenPage((int)MarketLableType.Prop);
        await Pay($"{Ticket}/Pay");
        // The same ware is paid for twice, once by the button in the list and once in its own
        // window.
        await player.Click(Ticket);
        await Pay("StoreItemData(Clone)/Panel/Buy");

        ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)!.ShowWishListPanel();
        await player.Click($"{Wishes}/0");
        // The price stands apart from the button here, so its path is given as well. Without it,
        // Pay reads the texts of the button itself.
        await Pay($"{Wishes}/Btn_SureGive", $"{Wishes}/Sum");
        await player.Click($"{Presents}/Label/Girl");
        await player.Click($"{Clothes}/ScrollView/Viewport/Content/cell_2");
        await player.Click($"{Clothes}/ScrollView/Viewport/Content/cell_5");
        await player.Click($"{Clothes}/Basket/Btn_Give");
        await Pay($"{Sending}/FriendView/Viewport/Content/cell_1/SendBtn", $"{Sending}/GiftView/Sum");
        await player.Click($"{Presents}/Close");

        await player.OpenCard(Regular(player, friends[1]).Id);
        await player.Click($"{Card}/Label/Wish");
        await player.Click($"{Card}/Page/Wish/Root/0");
        await Pay($"{Grant}/GivingBtn", $"{Grant}/Item/Price");
        await player.Click($"{Card}/Close");

        ScreenManager.Instance.CreateMenu(UIPath.UI_LifeTree);
        await player.Click($"{Yard}/State/UpGrade");
        await Pay($"{Yard}/UpgradePanel/Window/UpGrade");
        await player.Click($"{Yard}/UpgradePanel/Window/Close");
        await player.Click($"{Yard}/TeaSign/Go");
        await player.Wait(2);
        await player.Click($"{Yard}/Panel2/State/UpGrade");
        await Pay($"{Yard}/UpgradePanel2/Window/UpGrade");

        ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayEditor);
        await player.Click("UIFastSayEditor(Clone)/RoleFastSay/Viewport/Content/117");
        // The question is open already and names the old purse. The purse changes under it, so the
        // first Yes only brings a new question; Fill inside Pay then finds the sums right and
        // leaves that question valid.
        await Fill();
        // It has named what the purse held before, so it asks once more.
        await player.Click("UITip(Clone)/Yes");
        await Pay("UITip(Clone)/Yes", "UITip(Clone)/Text");
        await player.Click("UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel/Ensure");

        // What the emoji takes, the star below can't take any more.
        ScreenManager.Instance.CreateMenu<ViewRolePanel>("UIRolePanel")!.SetRoleData(Companion, "");
        await player.Click("UIRolePanel(Clone)/Panel/RolePanel/Emoji");
        await Pay($"{Emoji}/Item(Clone)/Unlock", $"{Emoji}/Item(Clone)/Price");
        // The praise lies over the window: it has to come and go before the close button can be
        // clicked.
        await player.Until(() => player.Sees("UIEmojiUnlockEffect(Clone)"), "the emoji is praised");
        await player.Until(() => !player.Sees("UIEmojiUnlockEffect(Clone)"), "and makes way");
        await player.Click("UIEmojiUnlock(Clone)/Close");
        await Pay(Star, $"{Star}/Content");
        await player.Until(() => player.Sees("UIRoleUpLv(Clone)"), "the star is praised");
        await player.Wait(1);
        await player.Press(new(Ginkgo.Key.Escape));

        ScreenManager.Instance.CreateMenu(UIPath.UI_Pet);
        await Pay($"{Pet}/FuncBtn", $"{Pet}/Info/Costs", isForQuickHands: true);
        await player.Click($"{Pet}/Info/Toggle");
        // The same button again with the toggle turned, since the costs shown may be others then.
        await Pay($"{Pet}/FuncBtn", $"{Pet}/Info/Costs", isForQuickHands: true);

        // The last one: a bid that is overtaken comes back.
        ScreenManager.Instance.CreateMenu("UIAuction");
        await player.Click($"{Night}/Panel/Content/0/FuncBtn");
        await Pay($"{Night}/TipPanel/Panel/Ensure", $"{Night}/TipPanel/Panel/Content");
    }

    /// <summary>
    /// Brings the guest to exactly 101 gold and 2000 jewels on the server, then waits until the
    /// client knows it. Pay reads its price and its starting sums only after that.
    /// </summary>
    async Task Fill()
    {
        var hall = player.Server.Hall;
        await hall.Ask(() =>
        {
            var self = hall.Accounts.FindByAccount(Guest)!;
            // The client may know a full purse already: if it were emptied first, the price would be read meanwhile.
            if ((self.Record.Money, self.Record.Jewel) != (Gold, Jewels))
            {
                // Takes the whole purse and gives the wanted sums, whatever was there. The amounts
                // are cast, so they have to fit into an int.
                hall.Ledger.Take(self, Reward.Gold((int)self.Record.Money), Reward.Jewels((int)self.Record.Jewel));
                hall.Ledger.Give(self, Reward.Gold(Gold), Reward.Jewels(Jewels));
            }
        });
        await player.Until(() => (LocalPlayerData.money, LocalPlayerData.player!.Jewel) == (Gold, Jewels), "the purse is as it should be");
    }

    /// <summary>Fills the purse while the price stands there, presses the button, and compares.</summary>
    /// <param name="isForQuickHands">Each click counts there.</param>
    async Task Pay(string button, string? price = null, bool isForQuickHands = false)
    {
        // The button must be there before the purse changes, so that a price shown beside it has
        // to follow the change.
        await player.Until(() => player.CanClick(button), $"\"{button}\" is there");
        await Fill();
        // A moment for the window to name the price that fits the new purse, before its texts are
        // read.
        await player.Wait(.1f);
        var texts = Ginkgo.Scene.Current.Find(price ?? button)!.GetComponentsBelow<Ginkgo.Text>();
        var words = string.Join(' ', texts.Select(text => text.PlainContent));
        // Owned is worked out anew at each reading; this keeps the state before the click.
        var before = Owned;
        if (isForQuickHands)
            await player.Click(button);
        else
            await player.ClickTwice(button, .2f);
        // Any change ends the wait, even if only part of the price has gone so far.
        await player.Until(() => !Owned.SequenceEqual(before), $"\"{button}\" takes something");
        // Leaves time for the rest of the price, and for a second payment if the double click was
        // taken as two.
        await player.Wait(.5f);
        // Keeps only what has changed. From 101 gold and 2000 jewels to 0 and 1950, this gives 101
        // and 50; something gained would be negative and match no number.
        var taken = before.Zip(Owned, (had, has) => had - has).Where(part => part != 0).ToArray();
        // The order doesn't matter, but each number in the texts must be a part of the price.
        // Digits are read in unbroken runs, so "1,000" would count as 1 and 0: prices have to
        // stand there without separators.
        Expect(Regex.Matches(words, @"\d+").Select(number => long.Parse(number.Value)).Order().SequenceEqual(taken.Order()),
            $"\"{button}\" takes {string.Join(" and ", taken)}, and has named \"{words}\"");
    }
}
