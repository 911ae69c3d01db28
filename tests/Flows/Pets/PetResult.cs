using Game;

namespace Flows;

/// <summary>The pet that went along has learned enough for another level.</summary>
public class PetResult : Result
{
    /// <summary>Kind and level of the pet.</summary>
    protected virtual (int Kind, int Level) Pet => (Kennel.Cat, 12);

    protected override int Beads => 1100;

    protected override async Task Enter(Player player)
    {
        await Kennel.Enter(player);
        PetManager.OnGetPetListReq_8101();
        await player.Until(() => PetManager.GetPetList().Count > 0, "the pets are known");
        LocalPlayerData.player!.PetFightId = PetManager.GetPetList().First(pet => (pet.TId, pet.Level) == Pet).Id;
    }
}
