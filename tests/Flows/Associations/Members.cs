/*
 * Goes to the member page of the house and works with the menus of two rows. The menu of cell_5
 * gives first a refusal with its reason, then a question before anything is done. The menu of
 * cell_4 is opened, put away by a press elsewhere, and opened again for the end.
 */
namespace Flows;

/// <summary>An officer hears that an ordinary member can't go lower, then looks at one whose post could change.</summary>
public sealed class Members : AssociationFlow
{
    const string People = $"{Root}/Pages/Member", Rows = $"{People}/Pages/Member/Scroll View/Viewport/Content";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Member");
        await player.Click($"{Rows}/cell_5/FuncBtn");
        await player.Click($"{People}/Chairman/OperaPanel/2");
        await player.Until(() => player.Says("UIExplain(Clone)/BG/Text", "當前成員已經是普通會員"), "the grey button says why");
        await player.Until(() => !player.Sees("UIExplain(Clone)"), "the words are gone");
        await player.Click($"{Rows}/cell_5/FuncBtn");
        await player.Click($"{People}/Chairman/OperaPanel/0");
        await player.Until(() => player.Sees("CW_Title_Content_Yes_Close(Clone)"), "nobody is put out by mistake");
        // Escape leaves the question without a yes.
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Click($"{Rows}/cell_4/FuncBtn");
        // The name belongs to another row, outside the open menu. The check follows at once, so
        // the menu has to close with the press itself.
        await player.ClickThrough($"{Rows}/cell_1/Name");
        Expect(!player.Sees($"{People}/Chairman"), "a press beside the menu puts it away");
        await player.Click($"{Rows}/cell_4/FuncBtn");
        await player.Wait(1);
    }
}
