using Game;
using Ginkgo;

namespace Flows;

/// <summary>The house lends newcomers a table. When its time is over, it leaves the room, and nothing stays that can't be saved.</summary>
public sealed class LentTable : DressingRoom
{
    public override async Task Play(Player player)
    {
        await Enter(player, "MahjongData");
        var room = ViewFabriMain.Instance!;
        var lent = LocalPlayerData.player!.Furnitures.First(piece => piece.LastTime > 0);
        room.ModifyFurnitureData(new(lent.Id, 1));
        Expect(room.HasChanges, "it stands in the room");
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromDays(4));
        await player.Until(() => !LocalPlayerData.player.FurnitureOwned.Contains(lent.Id), "its time is over");
        Expect(room.GetFurnitureData(lent.Id) == null && !room.HasChanges, "the room has given it back");
    }
}
