using System.Diagnostics.CodeAnalysis;
using Game.Data;

namespace Game.Hall;

/// <summary>Whom the player follows and has blacklisted, and the player's followers as far as somebody has asked for them.</summary>
public sealed class FriendManager : ManagerBase<FriendManager>
{
    const float RefreshTime = 300;

    static readonly OrderedDictionary<string, FriendMessage.MsgFriendEntry> myFriend = [];
    static readonly SeenThings<string> oldFriend = new("oldFriend");

    public static FriendManager Instance { get; private set; } = null!;

    /// <summary>All relations have come anew.</summary>
    public event Action? OnGetFriendData;

    /// <summary>Tell whom the player now follows, has shut out, or neither any more.</summary>
    public event Action<string>? OnAddFirendEvent, OnAddBlackEvent, OnRemoveFriendEvent;

    /// <summary>A page of followers has come.</summary>
    public event Action<IReadOnlyList<FriendMessage.MsgFriendEntry>>? OnRefreshFollowedFriendsEvent;

    public IReadOnlyList<FriendMessage.MsgFriendEntry> FriendList => GetFriends();

    /// <summary>Followers by page, from 1 on.</summary>
    public static Dictionary<int, IReadOnlyList<FriendMessage.MsgFriendEntry>> myFS { get; } = [];

    /// <summary>Somebody new follows the player, who hasn't looked yet.</summary>
    public static bool HasNewFs { get; private set; }

    public static void Refresh() => NetControl.Request(new FriendMessage.GetFriendsReq_4201());

    public static void GetRecommendeds() => NetControl.Request(new FriendMessage.GetRecommendedsReq_4205());

    public static void GetSearchFriend(string name) => NetControl.Request(new FriendMessage.GetSearchFriendReq_4206 { IdOrName = name });

    /// <summary>Follows somebody; the buttons rest until the server has answered.</summary>
    public static Pending Follow(string friendId, params Button?[] buttons) =>
        Pending.Send<FriendMessage.AddConcernResp_4202>(new FriendMessage.AddConcernReq_4202 { FriendId = friendId }, buttons);

    public static Pending Blacklist(string friendId, params Button?[] buttons) =>
        Pending.Send<FriendMessage.AddBlacklistResp_4203>(new FriendMessage.AddBlacklistReq_4203 { FriendId = friendId }, buttons);

    /// <summary>Neither follows nor shuts out somebody any more.</summary>
    public static Pending Part(string friendId, params Button?[] buttons) =>
        Pending.Send<FriendMessage.RemoveRelationResp_4204>(new FriendMessage.RemoveRelationReq_4204 { FriendId = friendId }, buttons);

    /// <summary>All relations in their order, followed and blacklisted ones alike.</summary>
    public static FriendMessage.MsgFriendEntry[] GetFriends() => [.. myFriend.Values];

    /// <summary>What somebody is to the player, a <see cref="RelationType"/>.</summary>
    public static int GetFriendType(string friendId) => GetFriendById(friendId)?.Type ?? RelationType.Stranger;

    public static FriendMessage.MsgFriendEntry? GetFriendById(string id) => myFriend.GetValueOrDefault(id);

    public bool TryGetFriend(string playerId, [NotNullWhen(true)] out FriendMessage.MsgFriendEntry? entry) =>
        myFriend.TryGetValue(playerId, out entry);

    /// <summary>Whether the player has looked at such a friend before.</summary>
    public static bool IsOld(string friendId) => oldFriend.Contains(friendId);

    public static void ReadNewFriend(string friendId) => oldFriend.Add(friendId);

    /// <summary>The player has looked who follows them: nothing is marked any more, and the next look asks anew.</summary>
    public static void SeeFollowers()
    {
        HasNewFs = false;
        myFS.Clear();
        Tell(DataEvent.OnNewFs, null);
    }

    protected internal override void Forget()
    {
        myFriend.Clear();
        myFS.Clear();
        HasNewFs = false;
    }

    protected override void Created()
    {
        base.Created();
        Instance = this;
        Listen(this, TellEach);
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("Followers", () => HasNewFs);
        Mark.Means("Friends", () => HasNewFs || UnreadTalks.HaveFriends);
        Receive<FriendMessage.GetFriendsResp_4201>(OnFriendGet);
        Receive<FriendMessage.AddConcernResp_4202>(answer =>
        {
            if (!Keep(DataEvent.OnFriendAdd, answer, answer.MsgFriendEntry))
                return;
            PWTool.ShowMinTips("關注成功", canRepeat: true);
        });
        Receive<FriendMessage.AddBlacklistResp_4203>(answer => Keep(DataEvent.OnFriendToBlackBook, answer, answer.MsgFriendEntry));
        Receive<FriendMessage.RemoveRelationResp_4204>(OnFriendRemoveRelation);
        Receive<FriendMessage.GetFollowedFriendsResp_4207>(page =>
        {
            myFS[page.PageNo] = page.MsgFriendEntry;
            Tell(DataEvent.OnGetFS, page);
        });
        Receive<FriendMessage.GetRecommendedsResp_4205>(answer => Tell(DataEvent.OnGetRecommendeds, answer));
        Receive<FriendMessage.GetSearchFriendResp_4206>(answer => Tell(DataEvent.OnGetSearchFriend, answer));

        PlayerManager.OnFieldChanged += OnFieldChanged;
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);
        ILInvokeRepeating(RuntimeRefresh, RefreshTime, RefreshTime);
    }

    void TellEach(DataEvent change, object? news)
    {
        switch (news)
        {
            case FriendMessage.GetFriendsResp_4201:
                OnGetFriendData?.Invoke();
                break;
            case FriendMessage.AddConcernResp_4202 followed:
                OnAddFirendEvent?.Invoke(followed.MsgFriendEntry.FriendId);
                break;
            case FriendMessage.AddBlacklistResp_4203 shutOut:
                OnAddBlackEvent?.Invoke(shutOut.MsgFriendEntry.FriendId);
                break;
            case FriendMessage.RemoveRelationResp_4204 parted:
                OnRemoveFriendEvent?.Invoke(parted.FriendId);
                break;
            case FriendMessage.GetFollowedFriendsResp_4207 page:
                OnRefreshFollowedFriendsEvent?.Invoke(page.MsgFriendEntry);
                break;
        }
    }

    static void RuntimeRefresh()
    {
        if (SceneManage.Instance.nextScene == UIPath.Scene_GameHall)
            Refresh();
    }

    static void OnFieldChanged(int field, object? before)
    {
        if (field != PlayerMessage.MsgPlayer.ConcernFieldNumber || before is not long number)
            return;
        // Those who are known aren't all of them any more, or no longer follow.
        myFS.Clear();
        if (LocalPlayerData.player?.Concern <= number)
            return;
        HasNewFs = true;
        Tell(DataEvent.OnNewFs, null);
    }

    static void OnFriendGet(FriendMessage.GetFriendsResp_4201 list)
    {
        myFriend.Clear();
        foreach (var friend in list.MsgFriendEntry)
            myFriend[friend.FriendId] = friend;
        Tell(DataEvent.OnFriendGet, list);
    }

    static bool Keep(DataEvent change, object answer, FriendMessage.MsgFriendEntry? friend)
    {
        if (friend == null)
        {
            // Only the list tells whether it has been done.
            Refresh();
            return false;
        }
        myFriend[friend.FriendId] = friend;
        Tell(change, answer);
        return true;
    }

    static void OnFriendRemoveRelation(FriendMessage.RemoveRelationResp_4204 parted)
    {
        myFriend.Remove(parted.FriendId);
        oldFriend.Remove(parted.FriendId);
        Tell(DataEvent.OnFriendCancel, parted);
    }
}
