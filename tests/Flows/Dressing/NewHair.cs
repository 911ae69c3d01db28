/*
 * Changes hairdo and hair colour in the dressing room, saves, and compares the own portrait before
 * and after. At the end it compares the portrait with the head that the server holds for the
 * account, so that the player and others see the same.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>Whoever comes out of the dressing room with other hair wears it on the portrait, too.</summary>
public sealed class NewHair : Flow
{
    const string Guest = "銀杏茶客";
    const int Fan = 10008;

    /// <summary>
    /// The look is computed anew at each read, which lets the wait below notice the change.
    /// </summary>
    static string Portrait => PlayerKit.LookOfOwn(PlayerKit.OwnHead);

    public override async Task Play(Player player)
    {
        await player.EnterLobby(Guest);
        var hall = player.Server.Hall;
        // Saving changed hair costs a fan, so some are given before the room is opened.
        hall.Post(() => hall.Ledger.Give(hall.Accounts.FindByAccount(Guest)!, Reward.Item(Fan, 5)));
        await player.Wait(1);
        await player.Click("UIMainInterface(Clone)/3DUI/CheckArea");
        await player.Click("UIMainInterface(Clone)/Team/MyOperate/Mask/FabridBtn");
        await player.Click($"{Dressing.Figure}/Hair");
        await player.Wait(1.5f);

        var before = Portrait;
        await player.Click($"{Dressing.Editor}/ItemPanel/PropertyPanel/Hair/Viewport/Content/cell_2");
        await player.Drag($"{Dressing.Editor}/RightPanel/Tools/ColorPicker/Picker", new(60, 10));
        await player.Click($"{Dressing.Editor}/Save");
        await player.Wait(.5f);
        var buttons = Scene.Current.Find("UIPopWindow_2(Clone)/Panel/FuncRoot")!.Transform.Children.ToArray();
        // Hidden children are passed over, so this presses the rightmost button that can be seen,
        // the one that agrees.
        buttons.Last(child => child.SceneObject.IsShown).GetComponent<Button>()!.Click();
        await player.Until(() => Portrait != before, "the portrait wears the new hair");
        await player.Wait(1);

        await player.Press(new(Key.Escape));
        await player.Until(() => player.Sees("UIMainInterface(Clone)/PlayerData"), "the lobby is back");
        await player.Wait(2);
        var record = hall.Accounts.FindByAccount(Guest)!;
        Expect(hall.People.HeadOf(record) == Portrait, "others see the same");
    }
}
