/*
 * Follows a friendship from the first dot in the lobby to the present in a letter. The steps build
 * on each other: a regular follows back, the player looks at the followers, the clock moves on by
 * a day, and then the letter comes. Waits on the dots tie the steps together, and the bag is
 * counted before and after.
 */
using Game.Data;
using Ginkgo;
using Practice.Social;

namespace Flows;

/// <summary>
/// Some of those whom the player follows follow back, and one of them writes on the day after:
/// what lies in the letter is in the bag, once.
/// </summary>
public sealed class Friendship : SocialFlow
{
    const string People = "UISocialSystem(Clone)", Window = "ViewFriend/UIFriendSystem(Clone)";
    const string Mail = "ViewEmailSystem/UIEmailSystem(Clone)/Panel";

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await Enter(player, self => self.State<MailBox>().LastId = 1);
        // Without this check a dot that was there from the start would pass for the new follower
        // below.
        Expect(!player.Sees($"{Lobby}/SocialContact/mark"), "nobody has come yet");
        await player.Until(() => player.Sees($"{Lobby}/SocialContact/mark"), "somebody follows back", 120);
        await player.Click($"{Lobby}/SocialContact");
        await player.Click($"{People}/Cards/Friends");
        await player.Until(() => player.Sees($"{Window}/Buttons/FS/mark"), "the dot leads on to the followers");
        await player.Lose(4207, $"{Window}/Buttons/FS");
        // The first page has to fill although the line was lost on the way to it.
        await player.Until(() => FriendManager.myFS.TryGetValue(1, out var page) && page.Count > 0, "the followers are there");
        var hall = player.Server.Hall;
        var id = Game.LocalPlayerData.id;
        var latest = Regular(player, 50).Id;
        hall.Post(() => hall.People.AddFollower(id, latest));
        // Nothing is clicked in between, so the open list has to take in the new follower by
        // itself, and quickly.
        await player.Until(() => player.Sees($"{Window}/Page/Friend/Players/Viewport/Content/{latest}"),
            "whoever comes while the list is open stands in it", seconds: 2);
        Expect(!player.Sees($"{Window}/Buttons/FS/mark"), "the dot is out while the player looks at them");
        await player.Click($"{Window}/Close");
        // Waits for the dot on the card as well, so the visit has counted before the window
        // closes.
        await player.Until(() => player.CanClick($"{People}/Close") && !player.Sees($"{People}/Cards/Friends/mark"),
            "the player has looked");
        await player.Click($"{People}/Close");

        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromDays(1));
        await player.Until(() => player.Sees($"{Lobby}/Email/mark"), "a friend has written");
        await player.Click($"{Lobby}/Email");
        await player.Click($"{Mail}/Lable/1");
        // Single demands exactly one letter with exactly one thing in it, and throws otherwise.
        var thing = Reward.ReadAll(EmailManager.GetMails().Single().MailDetails.Annexs).Single();
        var before = ItemManager.GetItemNumber(thing.Id);
        await player.Click($"{Mail}/Pages/Detail/FuncBtn");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        // The exact sum shows that the thing came once: with 3 before and 2 in the letter it must
        // be 5, and 7 would never pass.
        await player.Until(() => ItemManager.GetItemNumber(thing.Id) == before + thing.Num && !player.Sees($"{Lobby}/Email/mark"),
            "it is in the bag");
        await player.Until(() => player.CanClick($"{Mail}/Pages/Detail/DelBtn"), "the letter is empty");
    }
}
