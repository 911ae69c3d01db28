using Game.Data;

namespace Game.Hall;

/// <summary>
/// The roles that the player holds: for good, on trial, or no longer. It also keeps what the server tells
/// about glory, honours, wishes and words of the roles, which several screens share.
/// </summary>
public sealed class RoleManager : ManagerBase<RoleManager>
{
    /// <summary>All roles that the server has sent, with those whose trial has ended.</summary>
    public static readonly Dictionary<int, PlayerMessage.MsgRole> myRoleList = [];

    /// <summary>Those who have come and haven't been presented yet.</summary>
    static readonly HashSet<int> newcomers = [];

    /// <summary>Those who were presented before the server told that they had come.</summary>
    static readonly HashSet<int> expected = [];

    /// <summary>The steps of glory whose rewards have been taken.</summary>
    public static PlayerMessage.GetPlayerGloryResp_1011? playerGloryData { get; private set; }

    /// <summary>Honours and their levels, two lists side by side.</summary>
    public static PlayerMessage.GetUnlockRoleHonorResp_1111? unlockRoleHonorData { get; private set; }

    static PlayerMessage.MsgPlayer? Player => LocalPlayerData.player;

    /// <summary>Whether a reward for trophies waits to be taken: the most ever held count. The table's steps rise.</summary>
    public static bool IsPlayerGloryValid =>
        playerGloryData is { } taken
        && DataManager.Instance.RoleGloryTable.Keys
            .TakeWhile(step => step <= Math.Max(taken.MaxGloryNum, Player?.TotalTrophyNum ?? 0))
            .Any(step => !taken.GloryNum.Contains(step));

    public static void Refresh()
    {
        GetRoleListData();
        GetUnlockRoleHonorData();
        PlayerManager.GetVipInfo(RewardRequest.Look);
        PlayerManager.GetSpVipInfo(RewardRequest.Look);
    }

    public static void GetRoleListData() => NetControl.Request(new PlayerMessage.GetRoleListReq_1004());

    public static void GetUnlockRoleHonorData() => NetControl.Request(new PlayerMessage.GetUnlockRoleHonorReq_1111());

    /// <summary>The record of a role, also when its trial has ended.</summary>
    public static PlayerMessage.MsgRole? GetRole(int roleId) => myRoleList.GetValueOrDefault(roleId);

    public static bool IsHasRoleLongTime(int roleId) => GetRole(roleId)?.LastTime == Stay.ForGood;

    /// <summary>Whether the player may use the role now.</summary>
    public static bool IsRoleValid(int roleId) => IsHasRoleLongTime(roleId) || RoleTrials.IsOn(roleId);

    /// <summary>The emoji that have been unlocked, for whichever role.</summary>
    public static IEnumerable<int> UnlockedEmoji => myRoleList.Values.SelectMany(role => role.UnlockEmoji).Distinct();

    /// <summary>The skill cards that usable roles carry.</summary>
    public static HashSet<long> GetAllRoleSkillCardId() =>
        [.. myRoleList.Values.Where(role => role.LastTime != 0)
            .SelectMany(role => role.MsgSkillCardGrooves).Select(groove => groove.SkillCardId)];

    /// <summary>All roles of the game: usable ones first, then the better ones.</summary>
    public static List<Data.RoleData> SortRole() =>
        [.. DataManager.Instance.RoleTable.Values
            .OrderByDescending(role => IsRoleValid(role.id))
            .ThenByDescending(role => role.quality).ThenBy(role => role.id)];

    /// <summary>Lets open screens draw the roles anew, after one has got other clothes or another shape.</summary>
    public static void UpdateRoleData() => Tell(DataEvent.OnGetRolelist, null);

    /// <summary>A skill card has been put on a role.</summary>
    public static void OnMosaicSkillCard(SkillMessage.MosaicSkillCardResp_2002 card)
    {
        // The role's record may have told it already.
        if (GetRole(card.RoleId)?.MsgSkillCardGrooves is { } grooves && grooves.All(groove => groove.SkillCardId != card.SkillCardId))
            grooves.Add(new PlayerMessage.MsgSkillCardGrooves { Type = card.GroovesType, SkillCardId = card.SkillCardId });
    }

    /// <summary>A skill card has been taken off a role.</summary>
    public static void OnDisboardSkillCard(SkillMessage.DisboardSkillCardResp_2003 card)
    {
        if (GetRole(card.RoleId)?.MsgSkillCardGrooves is { } grooves
            && grooves.FirstOrDefault(groove => groove.SkillCardId == card.SkillCardId) is { } found)
        {
            grooves.Remove(found);
        }
    }

    protected internal override void Forget()
    {
        myRoleList.Clear();
        RoleTrials.Forget();
        newcomers.Clear();
        expected.Clear();
        (playerGloryData, unlockRoleHonorData) = (null, null);
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("Trophies", () => IsPlayerGloryValid);
        Mark.Means("Roles", () => RoleGroupManager.HasGift || RoleKit.Everybody.Any(RoleCell.CanRise));

        Receive<PlayerMessage.GetRoleListResp_1004>(OnGetRoleList);
        Receive<PlayerMessage.BuyRoleResp_1100>(OnRoleBuy);
        Receive<PlayerMessage.CompositeRoleResp_1101>(OnRoleComposition);
        Receive<PlayerMessage.RoleUpStarResp_1102>(OnRoleStarUp);
        Receive<PlayerMessage.UseRoleResp_1005>(OnRoleUse);
        Receive<PlayerMessage.GetNowUseRoleResp_1103>(OnNowUseRole);
        Receive<PlayerMessage.AddRoleResp_1105>(OnAddRole);
        Receive<PlayerMessage.GetPlayerGloryResp_1011>(GetPlayerGlory);
        Receive<PlayerMessage.DrawPlayerGloryResp_1012>(DrawPlayerGlory);
        Receive<PlayerMessage.UnlockEmojiResp_1106>(OnUnlockEmoji);
        Receive<PlayerMessage.UseEmojiResp_1107>(choice => Replace(Player?.UseEmoji, choice.UseEmoji));
        Receive<PlayerMessage.UnlockHotLanguageResp_1108>(OnUnlockFastSay);
        Receive<PlayerMessage.UseHotLanguageResp_1109>(choice => Replace(Player?.UseHotLanguage, choice.UseHotLanguage));
        Receive<PlayerMessage.UnlockRoleHonorResp_1110>(OnUnlockRoleHonorHandle);
        Receive<PlayerMessage.GetUnlockRoleHonorResp_1111>(OnGetUnlockRoleDataHandle);
        Receive<PlayerMessage.WishInfoResp_1118>(OnSetWishHandle);
        Receive<PlayerMessage.SendRoleClothingResp_1117>(OnSendWishHandle);

        PlayerManager.OnFieldChanged += OnFieldChanged;
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
        ILInvokeRepeating(RoleTrials.Look, 1, 1);
    }

    /// <summary>The record of the player's own role may come with emoji that the list of roles doesn't know yet.</summary>
    static void OnFieldChanged(int field, object? before)
    {
        if (field == PlayerMessage.MsgPlayer.MsgRoleFieldNumber && Player?.MsgRole is { } role
            && GetRole(Player.CreateRoleId)?.UnlockEmoji is { } known)
        {
            known.AddRange(role.UnlockEmoji.Except(known).ToArray());
        }
        // The player has become the other one of the two figures.
        if (field == PlayerMessage.MsgPlayer.CreateRoleIdFieldNumber)
            GetRoleListData();
    }

    /// <summary>A new member's roles have higher honours.</summary>
    static void OnDelivered(WareType kind, int id, ViewAddItem? window)
    {
        if (kind == WareType.Goods && (id == PlayerManager.VipInfoRest?.VipLbId || id == PlayerManager.SpVipInfoResp?.VipLbId))
            Refresh();
    }

    static void Replace<T>(Google.Protobuf.Collections.RepeatedField<T>? list, Google.Protobuf.Collections.RepeatedField<T> values)
    {
        list?.Clear();
        list?.AddRange(values);
    }

    // ---- Roles come and change

    static void OnGetRoleList(PlayerMessage.GetRoleListResp_1004 list)
    {
        myRoleList.Clear();
        RoleTrials.Forget();
        foreach (var role in list.MsgRoles)
            myRoleList[role.Id] = role;
        foreach (var role in myRoleList.Values)
        {
            if (role.LastTime > 0)
                RoleTrials.Begin(role);
            else if (role.LastTime == 0)
                RoleTrials.LayCardsDown(role);
        }
        NetControl.Request(new PlayerMessage.GetPlayerGloryReq_1011());
        Tell(DataEvent.OnGetRolelist, list);
    }

    static void OnRoleBuy(PlayerMessage.BuyRoleResp_1100 bought)
    {
        Store(bought.MsgRole);
        Tell(DataEvent.OnRoleBuy, bought);
    }

    static void OnRoleComposition(PlayerMessage.CompositeRoleResp_1101 composed)
    {
        Store(composed.MsgRole);
        RoleTrials.Drop(composed.MsgRole?.Id ?? 0);
        Tell(DataEvent.OnRoleComposition, composed);
        SDKMessager.GameEvent(SDKEventType.合成角色);
    }

    static void OnRoleStarUp(PlayerMessage.RoleUpStarResp_1102 risen)
    {
        Keep(risen.MsgRole);
        Tell(DataEvent.OnRoleStarUp, risen);
        SDKMessager.GameEvent(SDKEventType.升星角色);
    }

    /// <summary>Whether a companion has come since the last question, for good or on trial, who wasn't held for good before.</summary>
    public static bool HasCome(int id) => newcomers.Remove(id) || !IsHasRoleLongTime(id) && expected.Add(id);

    /// <summary>Something is about to be drawn: whoever has come until now is known.</summary>
    public static void KnowAll()
    {
        newcomers.Clear();
        expected.Clear();
    }

    static void OnAddRole(PlayerMessage.AddRoleResp_1105 added)
    {
        Store(added.MsgRole);
        if (added.MsgRole is { Id: var id, MsgSkillCardGrooves: var grooves })
            Helper.Info($"AddRole-> Msg- Id:{id},SkillCardCount:{grooves.Count}");
        Tell(DataEvent.OnAddRole, added);
    }

    /// <summary>Takes a record with its time, which begins anew.</summary>
    static void Store(PlayerMessage.MsgRole? role)
    {
        if (role == null)
            return;
        if (!IsHasRoleLongTime(role.Id) && !expected.Remove(role.Id))
            newcomers.Add(role.Id);
        Keep(role);
        if (role.LastTime == Stay.ForGood)
            RoleTrials.Drop(role.Id);
        else
            RoleTrials.Begin(role);
    }

    /// <summary>Takes a record; if the player uses the role, the new record is the one in use.</summary>
    static void Keep(PlayerMessage.MsgRole? role)
    {
        if (role == null)
            return;
        myRoleList[role.Id] = role;
        if (Player?.MsgRole?.Id == role.Id)
            Player.MsgRole = role;
    }

    // ---- The role in use

    static void OnRoleUse(PlayerMessage.UseRoleResp_1005 answer)
    {
        if (LocalPlayerData.Get(LocalPlayerData.ChosenRole) is not int id || GetRole(id) is not { } role)
            return;
        Player?.MsgRole = role;
        Tell(DataEvent.OnRoleUse, answer);
        SDKMessager.GameEvent(SDKEventType.使用角色);
    }

    /// <summary>The server has moved the player to another role.</summary>
    static void OnNowUseRole(PlayerMessage.GetNowUseRoleResp_1103 now)
    {
        if (now.MsgRole is not { Id: var id } || Player?.MsgRole?.Id == id)
            return;
        LocalPlayerData.Set(LocalPlayerData.ChosenRole, id);
        OnRoleUse(new());
    }

    // ---- Glory and honours

    static void GetPlayerGlory(PlayerMessage.GetPlayerGloryResp_1011 glory)
    {
        playerGloryData = glory;
        Tell(DataEvent.OnGetPlayerGloryData, glory);
    }

    static void DrawPlayerGlory(PlayerMessage.DrawPlayerGloryResp_1012 drawn)
    {
        if (playerGloryData == null)
            return;
        playerGloryData.GloryNum.Add(drawn.GloryNum);
        Tell(DataEvent.OnDrawPlayerGlory, playerGloryData);
    }

    static void OnGetUnlockRoleDataHandle(PlayerMessage.GetUnlockRoleHonorResp_1111 honours)
    {
        unlockRoleHonorData = honours;
        Tell(DataEvent.OnUnlockRoleHonor, honours);
    }

    static void OnUnlockRoleHonorHandle(PlayerMessage.UnlockRoleHonorResp_1110 unlocked)
    {
        if (unlockRoleHonorData is { } held)
        {
            var place = held.Honor.IndexOf(unlocked.Honor);
            if (place >= 0)
            {
                held.Level[place] = unlocked.Level;
            }
            else
            {
                held.Honor.Add(unlocked.Honor);
                held.Level.Add(unlocked.Level);
            }
        }
        Tell(DataEvent.OnUnlockRoleHonor, unlockRoleHonorData);
    }

    // ---- Words and wishes

    static void OnUnlockEmoji(PlayerMessage.UnlockEmojiResp_1106 unlocked)
    {
        Replace(GetRole(unlocked.RoleId)?.UnlockEmoji, unlocked.UnlockEmoji);
        Tell(DataEvent.OnUnLockEmoji, null);
    }

    static void OnUnlockFastSay(PlayerMessage.UnlockHotLanguageResp_1108 unlocked)
    {
        Replace(GetRole(unlocked.RoleId)?.UnlockHotLanguage, unlocked.UnlockHotLanguage);
        Tell(DataEvent.OnUnLockFastSay, null);
    }

    static void OnSetWishHandle(PlayerMessage.WishInfoResp_1118 wishes)
    {
        Helper.Info("许愿返回  ");
        Replace(Player?.WishData, wishes.WishData);
        Tell(DataEvent.OnUpdataWishData, wishes);
    }

    static void OnSendWishHandle(PlayerMessage.SendRoleClothingResp_1117 gift)
    {
        Helper.Info("送礼许愿返回  ");
        Tell(DataEvent.OnSendWish, gift);
    }
}
