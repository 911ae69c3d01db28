/*
 * Plays the free draw with an answer made up here, so that the outcome is certain, and then draws
 * ten through the hall. The hall's own answer to the free draw is held back meanwhile and let go
 * before the ten.
 */
using Game;
using Game.Data;

namespace Flows;

/// <summary>The free draw brings somebody who is here already, and says what has come instead. Then ten are drawn at once.</summary>
public sealed class SummonTen : Summon
{
    public override async Task Play(Player player)
    {
        const int One = 10002, Friend = 12;
        await Open(player);
        var hall = player.Server.Hall;
        hall.Hold(One);
        await player.Click($"{Draws}/FreeBtn");
        // Goes straight into the client's message queue, as if the hall had sent it. Friend has to
        // be somebody who already lives in the house, or no gold would be named.
        MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(new ActivityMessage.TwistedEggResp_10002
        {
            MsgTwistedEgg = new() { Id = 2 }, MsgDropInfo = new() { Type = ItemType.DATA_JSON_TYPE_ROLE, Id = Friend, Num = 1 },
        }));
        await player.Until(() => player.Sees($"{Page}/Room/SummonRoom(Clone)/jiantou"), "the card is in the case");
        await player.Click($"{Page}/CheckArea");
        await player.Until(
            () => player.Says("UIExplain(Clone)/BG/Text", $"已在樓裏，換成金幣。+{DataManager.Instance.RoleTable[Friend].GoldInstead():N0}"),
            "gold has come");
        await player.Click($"{Page}/After/FlyBtn");
        // Now the real answer arrives as well and opens its own window, which must be closed
        // before the page can be used again.
        hall.Post(() => hall.LetGo(One));
        await player.Click("UIAddItem(Clone)/Panel/Close");

        await player.Click($"{Draws}/TenBtn");
        await player.Until(() => player.Sees($"{Page}/Room/SummonRoom(Clone)/jiantou"), "ten cards are in the case");
        await player.Wait(1);
        await player.Click($"{Page}/CheckArea");
        await player.Until(() => player.Sees($"{Page}/After/TenBtn"), "all cards have turned");
        await player.Wait(.5f);
    }
}
