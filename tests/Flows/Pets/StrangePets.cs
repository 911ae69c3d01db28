using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// A newer server tells of pets, qualities and levels that this client doesn't know:
/// they are left out, and every window of the yard opens.
/// </summary>
public sealed class StrangePets : Flow
{
    public override async Task Play(Player player)
    {
        await Kennel.Enter(player);
        await player.Until(() => PetManager.GetPetList().Count > 5, "the pets are known");

        var known = PetManager.GetPetList().Take(5).ToArray();
        var hall = player.Server.Hall;
        hall.Post(() => hall.SessionOf(LocalPlayerData.id)!.Send(new PetMessage.GetPetListResp_8101
        {
            MsgPets =
            {
                known,
                new PetMessage.MsgPet { Id = 990, TId = 9999, Level = 4, Quality = 3 },
                new PetMessage.MsgPet { Id = 991, TId = 1, Level = 4, Quality = 99 },
                new PetMessage.MsgPet { Id = 992, TId = 1, Level = 4000, Quality = 3 },
            },
        }));
        await player.Until(() => PetManager.GetPetList().Count == known.Length, "only those are left that can be shown");

        foreach (var window in new[] { UIPath.UI_PetRelease, UIPath.UI_PetCompose, UIPath.UI_Pet })
        {
            ScreenManager.Instance.CreateMenu(window);
            await player.Wait(1);
            await player.Press(new(Key.Escape));
            await player.Wait(.5f);
        }
    }
}
