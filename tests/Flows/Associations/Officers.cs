/*
 * Writes a new notice in its window while the server changes emblem, signature and label, as
 * another officer would. The first sending loses its answer and must leave the typed words in
 * place; the second must close the window and change the notice alone. At the end the list of
 * members is asked for anew while the menu of a row is open.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Two officers change the association at the same time: neither undoes what the other has done.</summary>
public sealed class Officers : AssociationFlow
{
    const string Front = $"{Root}/Pages/AssocInfo/Info/OtherFunc";
    const string Dialog = "UIAssociationModifContent(Clone)/Panel", Menu = $"{Root}/Pages/Member/Chairman";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        var hall = player.Server.Hall;
        var house = hall.Associations.Of(LocalPlayerData.id)!;
        await player.Click($"{Front}/Notice/ModifNotice");
        player.Find<InputField>($"{Dialog}/Content/InputField").Focus();
        // Selects what the field already holds, so that the typing replaces the old notice instead
        // of adding to it.
        await player.Press(new(Key.A, Command: true));
        await player.Type("星期六，八點。");
        // Enter breaks the line here and doesn't send: the text expected below has a \n between
        // its halves.
        await player.Press(new(Key.Enter));
        await player.Type("帶杯來。");
        // This is awaited, so the other officer's changes are in place before the player sends
        // anything.
        await hall.Ask(() =>
        {
            house.Emblem = 3;
            house.Signature = "別人寫的。";
            house.Label = 2;
        });

        await player.ClickThrough($"{Root}/Lables/Member");
        Expect(player.Sees(Dialog), "a press beside the window costs nothing");
        await player.Lose(6003, $"{Dialog}/FuncBtn");
        Expect(player.Read($"{Dialog}/Content/InputField/Area/Text") == "星期六，八點。\n帶杯來。", "nor does a lost answer");
        await player.Click($"{Dialog}/FuncBtn");
        await player.Until(() => !player.Sees(Dialog), "the words have come through");
        Expect((house.Notice, house.Emblem, house.Signature, house.Label) == ("星期六，八點。\n帶杯來。", 3, "別人寫的。", 2),
            "all else is as the other has left it");
        Expect(LocalPlayerData.player!.Jewel == 3260, "and nobody has paid for an emblem");

        await player.Click($"{Root}/Lables/Member");
        await player.Click($"{Root}/Pages/Member/Pages/Member/Scroll View/Viewport/Content/cell_4/FuncBtn");
        ScreenManager.Instance.FindMenu<ViewAssociationDetail>()!.GetAssocInfo();
        await player.Wait(1);
        Expect(player.Sees(Menu), "the menu stays while the list comes anew");
    }
}
