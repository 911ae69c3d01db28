namespace Game.Hall;

/// <summary>The player's pets as the server last told them.</summary>
public sealed class PetManager : ManagerBase
{
    static readonly Dictionary<long, PetMessage.MsgPet> _petDic = [];

    /// <summary>The record itself: a game that has made the pet grow writes into it.</summary>
    public static PetMessage.MsgPet? GetPet(long id) => _petDic.GetValueOrDefault(id);

    public static IReadOnlyCollection<PetMessage.MsgPet> GetPetList() => _petDic.Values;

    public static void OnGetPetListReq_8101() => NetControl.Request(new PetMessage.GetPetListReq_8101());

    protected internal override void Forget() => _petDic.Clear();

    protected override void Started()
    {
        base.Started();
        Receive<PetMessage.GetPetListResp_8101>(list =>
        {
            _petDic.Clear();
            foreach (var pet in list.MsgPets)
                _petDic.TryAdd(pet.Id, pet);
        });
    }
}
