namespace Flows;

/// <summary>The player sees a wish on a regular's card, and grants it.</summary>
public sealed class GrantWish : SocialFlow
{
    const string Wish = "UIPersionSystem(Clone)/Panel/Page/Wish/Root/0", Panel = "ViewWishSystem/UIFabriWish(Clone)/GivingPanel/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player);
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.Lv = 10);
        PlayerKit.ShowPersionMessage(Regular(player, friends[0]).Id);
        await player.Until(() => player.CanClick("UIPersionSystem(Clone)/Panel/Page/Detail/PlayerInfo/OtherMsg/Btns/Report"), "the card has come");
        await player.Click("UIPersionSystem(Clone)/Panel/Label/Wish");
        await player.Click(Wish);
        await player.Click($"{Panel}/GivingBtn");
        await player.Until(() => !player.Sees(Panel) && player.Sees($"{Wish}/Info/HasSend"), "the card says that the wish is granted");
    }
}
