using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The player's pets as the server last told them, and how many of the day's free calls are used.</summary>
public sealed class PetManager : ManagerBase<PetManager>
{
    /// <summary>Stands for the pets' calls among the machines.</summary>
    const int Pets = 0;

    static readonly string[] letters = ["N", "N", "R", "SR", "SSR", "UR"];
    static readonly Dictionary<long, PetMessage.MsgPet> _petDic = [];

    /// <summary>Of which quality the pets were that became an egg last: the answer may come when they are gone from the list.</summary>
    static int composed;

    /// <summary>The last answer to a call; it tells how many free calls are used today.</summary>
    public static PetMessage.PetGetResp_8109? m_PetGetInfo { get; private set; }

    /// <summary>Free calls of a day; members have more.</summary>
    public static int FreeCalls => DataManager.Instance.PetSettingTable[0].petRecruitFree + EggManager.FreeDrawsOfMembers;

    /// <summary>None before the server has told how many are used.</summary>
    public static int FreeCallsLeft => m_PetGetInfo == null ? 0 : EggManager.FreeLeft(Pets, FreeCalls, m_PetGetInfo.UseFreeTimes);

    public static bool HasPerFree => FreeCallsLeft > 0;

    /// <summary>How many calls are free a day, and what is left of them, as buttons say it.</summary>
    public static string FreeCallsInWords => string.Format(Tool.GetFont("召喚{0}次({1}/{2})"), FreeCalls, FreeCallsLeft, FreeCalls);

    /// <summary>The call that was offered as the next free one was none.</summary>
    public static void EndFreeCalls()
    {
        if (HasPerFree)
            EggManager.EndFree(Pets, m_PetGetInfo!.UseFreeTimes);
    }

    public static void Refresh()
    {
        OnGetPetListReq_8101();
        OnPetGetReq_8109(PetCall.Look);
    }

    public static void OnGetPetListReq_8101() => NetControl.Request(new PetMessage.GetPetListReq_8101());

    public static void OnPetGetReq_8109(PetCall call) => NetControl.Request(new PetMessage.PetGetReq_8109 { ReqType = (int)call });

    /// <summary>Lets pets of one quality become an egg.</summary>
    public static void Compose(IReadOnlyList<PetMessage.MsgPet> pets, Button? button)
    {
        composed = pets[0].Quality;
        var request = new PetMessage.PetComposeReq_8105 { ReqType = (int)EggTask.Compose, Id = { pets.Select(pet => pet.Id) } };
        Pending.Send<PetMessage.PetComposeResp_8105>(request, button);
    }

    /// <summary>The record itself: a game that has made the pet grow writes into it.</summary>
    public static PetMessage.MsgPet? GetPet(long id) => _petDic.GetValueOrDefault(id);

    /// <summary>A new list of the records themselves.</summary>
    public static List<PetMessage.MsgPet> GetPetList() => [.. _petDic.Values];

    /// <summary>How a pet of the yard grows: no further than its quality allows, however many levels are listed.</summary>
    public static PetGrowth GrowthOf(PetMessage.MsgPet pet) =>
        new(DataManager.Instance.PetLevelTable[pet.Quality], DataManager.Instance.PetQualityTable.GetValueOrDefault(pet.Quality)?.maxLv);

    public static string GetQualityDesc(int quality) => letters.ElementAtOrDefault(quality) ?? letters[0];

    /// <summary>The seal of a gift's grade.</summary>
    public static string GetAttributeQuality(int value)
    {
        var grade = DataManager.Instance.PetAttributeQualityTable.Values
            .FirstOrDefault(row => value >= row.section && value < row.sectionMax);
        return $"aptitude_{grade?.level ?? 1}";
    }

    protected internal override void Forget()
    {
        _petDic.Clear();
        (m_PetGetInfo, composed) = (null, 0);
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("FreeCall", () => HasPerFree);
        Receive<PetMessage.GetPetListResp_8101>(OnGetPetList);
        Receive<PetMessage.PetUpLevelResp_8102>(OnPetUpLevel);
        Receive<PetMessage.PetReleaseResp_8104>(OnPetRelease);
        Receive<PetMessage.AddPetResp_8103>(OnAddPet);
        Receive<PetMessage.PetComposeResp_8105>(OnPetCompose);
        Receive<PetMessage.PetRebornResp_8106>(OnPetReborn);
        Receive<PetMessage.PetFightResp_8107>(OnPetFight);
        Receive<PetMessage.PetGetResp_8109>(OnPetGet, () => OnPetGetReq_8109(PetCall.Look));
    }

    /// <summary>A newer server may have kinds of which this client has neither picture nor name, or levels beyond its own.</summary>
    static bool IsKnown(PetMessage.MsgPet pet) =>
        DataManager.Instance.PetTable.ContainsKey(pet.TId)
        && DataManager.Instance.PetLevelTable.GetValueOrDefault(pet.Quality)?.ContainsKey(pet.Level) == true;

    static void OnGetPetList(PetMessage.GetPetListResp_8101 list)
    {
        _petDic.Clear();
        foreach (var pet in list.MsgPets.Where(IsKnown))
            _petDic.TryAdd(pet.Id, pet);
        Tell(DataEvent.OnGetPetList, list);
    }

    static void OnPetUpLevel(PetMessage.PetUpLevelResp_8102 answer)
    {
        if (!IsKnown(answer.MsgPet))
            return;
        PWTool.ShowMinTips("升級成功", canRepeat: true);
        if (_petDic.ContainsKey(answer.MsgPet.Id))
            _petDic[answer.MsgPet.Id] = answer.MsgPet;
        SDKMessager.GameEvent(SDKEventType.PET_UPLEVEL,
            new JObject { ["PET_UPLEVEL_LV"] = answer.MsgPet.Level, ["PET_UPLEVEL_ID"] = answer.MsgPet.TId });
        Tell(DataEvent.OnPetLevelUp, answer);
    }

    static void OnAddPet(PetMessage.AddPetResp_8103 push)
    {
        foreach (var stranger in push.MsgPet.Where(pet => !IsKnown(pet)).ToList())
            push.MsgPet.Remove(stranger);
        foreach (var pet in push.MsgPet)
            _petDic[pet.Id] = pet;
        SDKMessager.GameEvent(SDKEventType.PET_ADD,
            new JObject { ["PET_ADD_ID"] = string.Concat(push.MsgPet.Select(pet => $"{pet.TId}  ")) });
        PetReveal.Show([.. push.MsgPet]);
        Tell(DataEvent.OnPetAdd, push);
    }

    /// <summary>The answer doesn't name the pets, and may come when others are chosen: the list tells who is still here.</summary>
    static void OnPetRelease(PetMessage.PetReleaseResp_8104 answer)
    {
        PWTool.ShowMinTips("放生成功", canRepeat: true);
        PWTool.ShowAwards(answer.MsgDropInfo.Select(drop => Tool.GetAwardData(drop.Type, drop.Id, drop.Num, 0, 0)));
        OnGetPetListReq_8101();
        Tell(DataEvent.OnReleasePet, answer);
    }

    static void OnPetCompose(PetMessage.PetComposeResp_8105 answer)
    {
        switch ((EggTask)answer.ReqType)
        {
            case EggTask.Compose:
                // What has come of the pets follows from their quality.
                if (DataManager.Instance.PetQualityTable.TryGetValue(composed, out var quality))
                    PWTool.ShowAwards([.. Tool.GetAward(quality.items), Tool.GetAward(quality.eggItem).FirstOrDefault()]);
                composed = 0;
                foreach (var id in answer.Id)
                    _petDic.Remove(id);
                SDKMessager.GameEvent(SDKEventType.PET_COMPOSE, new JObject { ["PET_COMPOSE_COUNT"] = answer.Id.Count });
                break;
            case EggTask.Break:
                SDKMessager.GameEvent(SDKEventType.PET_BROKEEGG, new JObject { [SDKEventType.PET_BROKEEGG] = answer.EggId });
                break;
            case EggTask.Hurry:
                SDKMessager.GameEvent(SDKEventType.PET_ACCELERATE, new JObject { [SDKEventType.PET_ACCELERATE] = answer.EggId });
                break;
        }
        Tell(DataEvent.OnPetCompose, answer);
    }

    static void OnPetReborn(PetMessage.PetRebornResp_8106 answer)
    {
        SDKMessager.GameEvent(SDKEventType.PET_REBORN,
            new JObject { [SDKEventType.PET_REBORN] = $"Quality={answer.Id} Num={answer.Num}  Success={answer.Suc}" });
        if (!answer.Suc)
            PWTool.ShowMinTips("轉生失敗，您甚麼都沒有獲得~", canRepeat: true);
        else if (DataManager.Instance.PetQualityTable.TryGetValue((int)answer.Id, out var quality))
            PWTool.ShowAwards(quality.item);
        Tell(DataEvent.OnPetReborn, answer);
    }

    static void OnPetFight(PetMessage.PetFightResp_8107 answer)
    {
        if (LocalPlayerData.player is not { } player)
            return;
        player.PetFightId = answer.Id == PetAlong.Nobody ? 0 : answer.Id;
        player.PetFightTId = GetPet(player.PetFightId)?.TId ?? 0;
        Tell(DataEvent.OnPetOnFight, answer);
    }

    static void OnPetGet(PetMessage.PetGetResp_8109 answer)
    {
        if (answer.ReqType == (int)PetCall.OneForGold && answer.UseFreeTimes == m_PetGetInfo?.UseFreeTimes)
            EndFreeCalls();
        m_PetGetInfo = answer;
        var name = (PetCall)answer.ReqType switch
        {
            PetCall.One => SDKEventType.PET_ONE,
            PetCall.Ten => SDKEventType.PET_TEN,
            PetCall.OneForGold => SDKEventType.PET_FREE,
            _ => null,
        };
        if (name != null)
            SDKMessager.GameEvent(name, new JObject { [name] = answer.ReqType });
        Tell(DataEvent.OnPetSummon, answer);
    }
}
