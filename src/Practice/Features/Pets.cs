using Practice.Hall;

namespace Practice.Features;

/// <summary>Knows the pets of players. Nobody can get one here yet.</summary>
sealed class Pets : IFeature
{
    public void Listen(HallLoop hall) => hall.On<PetMessage.GetPetListReq_8101>((session, _) => session.Send(new PetMessage.GetPetListResp_8101()));
}
