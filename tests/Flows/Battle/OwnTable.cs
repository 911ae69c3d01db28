using Game.Fight;

namespace Flows;

/// <summary>
/// The player puts on another top, takes the square table, saves, and sits down:
/// others see the top, and as the player has most glamour, all play at that table.
/// </summary>
public sealed class OwnTable : DressingRoom
{
    const int Square = 102;
    const string Top = "白恤衫";

    public override async Task Play(Player player)
    {
        // Shoes, coats and ornaments enough to be the host.
        await Enter(player, "ClothesPress", self => self.Record.ClothingId.AddRange([2516, 2216, 2614, 2615]));
        await player.Click($"{Sheet}/FeaturesPanel/Lable/1");
        await player.Click(await CardOf(player, "FeaturesPanel", Top));
        await player.Click($"{Editor}/RightPanel/Menu/MahjongData");
        await player.Click(await CardOf(player, "MahJongPanel", "竹節方桌"));
        await player.Click($"{Editor}/Save");
        await player.Until(() => !ViewFabriMain.Instance!.HasChanges, "all is saved");
        var worn = ViewFabriMain.Instance!.ClothData.Select(cloth => cloth.Id).ToHashSet();
        await player.Until(() => player.Sees("CW_Title_Content_Yes_Close(Clone)"), "the house says so");
        await player.Wait(1);
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => player.CanClick($"{Editor}/BackBtn"), "the room is free");
        await player.Click($"{Editor}/BackBtn");
        await player.TakeSeat(isFlat: false);
        var own = FightManager.Instance.localPlayerInfo!.MyMsgPlayerInfo;
        Expect(worn.SetEquals(own.CreateRoleClothing.Select(cloth => cloth.Id)), "the new top is worn at the table");
        Expect(FightManager.Instance.paiJuInfo!.HostPlayerFurnitureUsed.Contains(Square), "it is the player's table");
        await player.Until(() => player.IsOnTurn, "the cards are dealt", seconds: 60);
    }
}
