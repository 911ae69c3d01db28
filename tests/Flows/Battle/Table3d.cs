using Game.UI;

namespace Flows;

/// <summary>
/// A running game at the table in space, with guests who have played and hold their cards, and a play chosen.
/// A sweep over the cards may begin beside them.
/// </summary>
public sealed class Table3d : Flow
{
    const string Table = "UIFight(Clone)";

    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客", isFlat: false);
        await player.Wait(12);
        await player.ChoosePlay();
        await player.Click($"{Table}/Control/BaseLeft/ReSelect");
        await player.Drag($"{Table}/Ground", new(320, -260));
        Expect(!player.Find<ViewHandMahJong>(Table).Selected.IsEmpty, "the sweep has chosen cards");
        await player.ChoosePlay();
        await player.Wait(1);
    }
}
