/*
 * Uses a Satin box three times under different trouble: the answer is held back, the answer is
 * lost with the line, and the boxes are taken away while the window is open. The number in the bag
 * goes 6, 5, 4, 0, which shows after each part that no press has counted twice. Each trouble is
 * posted to the hall, and the first two before the press that they are meant for.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>
/// A box is to be opened just when the server is silent, when the line breaks, and when nothing is left:
/// nothing shows that hasn't come, and nothing is used twice.
/// </summary>
public sealed class BagBreaks : Flow
{
    const string Window = "UIBoxItemData(Clone)/Panel", Reward = "UIAddItem(Clone)";
    const int Satin = 10302, UseItem = 4402;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ItemManager.GetItemNumber(Satin) == 6, "the bag has come");
        var hall = player.Server.Hall;

        hall.Post(() => hall.Hold(UseItem));
        await Open(player);
        Expect(!player.Find<Button>($"{Window}/UseFunc").IsUsable, "a second press would open another one");
        // The answer is still held here, so the button has to come back without it.
        await player.Until(() => player.Find<Button>($"{Window}/UseFunc").IsUsable, "the player may try again");
        Expect(!player.Sees(Reward), "nothing has come yet");
        hall.Post(() => hall.LetGo(UseItem));
        await player.Until(() => player.Sees(Reward), "what comes late is shown, too");
        await player.Click($"{Reward}/Panel/Close");
        Expect(ItemManager.GetItemNumber(Satin) == 5, "one is gone");

        hall.Post(() => hall.LoseAnswerTo(UseItem));
        await Open(player);
        // The lost answer can't show a reward, but the box was opened: 5 - 1 = 4 is known only
        // from the bag that comes after the break.
        await player.Until(() => ItemManager.GetItemNumber(Satin) == 4, "the bag is told anew after the break");
        Expect(!player.Sees(Reward) && player.Find<Button>($"{Window}/UseFunc").IsUsable, "the window waits for another press");
        await player.Click($"{Window}/Close");

        ViewBoxItemData.ShowBoxItemDetail(Box, isShowUse: true);
        await player.Until(() => player.CanClick($"{Window}/UseFunc"), "the box lies there");
        // Takes exactly the 4 that are left, while the window was opened with them. The type needs
        // its longer name because Reward is a path in this class.
        hall.Post(() => hall.Ledger.Pay(hall.SessionOf(LocalPlayerData.id)!, [Game.Data.Reward.Item(Satin, 4)]));
        await player.Until(() => ItemManager.GetItemNumber(Satin) == 0, "somebody has taken them all");
        await player.Click($"{Window}/UseFunc");
        await player.Until(() => player.Sees("UIExplain(Clone)"), "the player hears why");
        Expect(!player.Sees(Reward) && player.Sees(Window), "nothing comes of nothing");
    }

    /// <summary>
    /// Made anew at each use, so a window opens with the number that the bag holds at that moment.
    /// </summary>
    static GameItemData? Box => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, Satin, ItemManager.GetItemNumber(Satin), 0, 0);

    static async Task Open(Player player)
    {
        ViewBoxItemData.ShowBoxItemDetail(Box, isShowUse: true);
        await player.Click($"{Window}/UseFunc");
    }
}
