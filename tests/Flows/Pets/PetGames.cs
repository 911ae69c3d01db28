using Game;
using Game.Fight;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// Games with a pet, one after the other at new tables. What the results have taught it, and what has gone to the purse, is what
/// the server has written, and every plate shows the bonus of the moment.
/// </summary>
public sealed class PetGames : Games
{
    Practice.Accounts.Player account = null!;
    Func<int, string> plate = null!;

    public override int Count { get; set; } = 3;

    protected override async Task Enter(Player player)
    {
        await Kennel.Enter(player);
        account = player.Server.Hall.Accounts.Find(LocalPlayerData.id)!;
        plate = seat => player.Read($"UIFight(Clone)/Player/{seat}/Plate/Bonus/PetAdd");
    }

    protected override void Check()
    {
        var own = LocalPlayerData.player!;
        var held = account.State<HeldPets>().Find(account.Record.PetFightId)!;
        var pet = PetManager.GetPet(own.PetFightId)!;
        Expect((pet.Level, pet.Exp, own.PetCoin) == (held.Level, held.Exp, account.Record.PetCoin),
            "game and server agree on the pet and the purse");
        var room = FightManager.Instance.localPlayerInfo!;
        Expect(room.MyMsgPlayerInfo.PetAdd > 0, "the pet has come along");
        foreach (var seat in room.OtherMsgPlayerInfo.Append(room.MyMsgPlayerInfo).Where(seat => seat.PetAdd > 0))
            Expect(plate(seat.Weizhi) == FightKit.Bonus(seat.PetAdd), "the plate shows the bonus");
    }
}
