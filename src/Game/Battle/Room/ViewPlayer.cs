using System.Numerics;
using Game.General;
using static Game.Fight.Deal;

namespace Game.Fight;

/// <summary>Lets the others sit at the table, and act out the game.</summary>
public sealed class ViewPlayer : GameMonoBase
{
    const float EffectTime = 3;

    readonly Dictionary<string, TableGuest> playerModelList = [];
    readonly Dictionary<string, Glances> glances = [];

    public static ViewPlayer Instance { get; private set; } = null!;

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPaiJuInfo Game => Table.paiJuInfo!;
    static IEnumerable<MsgDataMessage.MsgPlayerInfo> Others => Table.localPlayerInfo!.OtherMsgPlayerInfo;

    protected override void Created() => Instance = this;

    protected override void Started()
    {
        base.Started();
        eventTable.Add(GameEventType.PlayerJoinRoom, _ => SeatEverybody());
        eventTable.AddLeaving(SeatEverybody);
        eventTable.Add(GameEventType.OnSetSimpleMode, _ => SeatEverybody());
        // The others have gone, and new ones are sought.
        eventTable.Add(GameEventType.OnWaitMatchInRoom, _ => Transform.Find("Player")!.SceneObject.IsActive = false);
        eventTable.Add(GameEventType.Ready, _ => ClearHands());
        eventTable.Add(GameEventType.StartGame, _ => OnStartGame());
        eventTable.Add(GameEventType.PlayTakeCardAnimation, _ => OnPlayTakeAnimation());
        eventTable.Add(GameEventType.OnMoPaiDaPai, _ => FollowTurn());
        eventTable.Add(GameEventType.OnMoPaiDaPaiOther, _ =>
        {
            PlayAnimation(Game.NowDaPaiPlayerId, AnimType.Sit_Think);
            FollowTurn();
        });
        eventTable.Add(GameEventType.DapaiOther, OnDaPaiOther);
        eventTable.Add(GameEventType.OnResult, OnResult);
        eventTable.Add(GameEventType.OnPetAdd, news =>
            PlayPetAnimation((news as PlayerBroadMessage.PetAddChangeNotifyResp_23)?.TargetPlayerId));
        eventTable.Add(GameEventType.OnPetSkill, OnPetSkill);

        InitPlayerIndex();
        SeatEverybody();
    }

    /// <summary>Lets everybody look at whoever has to play, at their cards, and now and then at the player.</summary>
    void FollowTurn()
    {
        foreach (var glance in glances.Values)
            glance.Follow(Table.IsGamePlaying ? Game.NowDaPaiPlayerId : "");
    }

    /// <summary>Where somebody's face is; the player's own is where the room is seen from.</summary>
    Func<Vector3>? FaceOf(string playerId) =>
        Find(playerId) is { } guest ? () => guest.Face
        : playerId == LocalPlayerData.id && ViewCamera.mCamera is { } eyes ? () => eyes.Transform.Position
        : null;

    protected override void Destroyed()
    {
        base.Destroyed();
        foreach (var guest in playerModelList.Values)
            guest.Dispose();
    }

    /// <summary>Somebody's figure; none for the player, and while the flat table serves.</summary>
    public TableGuest? Find(string playerId) => playerModelList.GetValueOrDefault(playerId);

    public void PlayAnimation(string playerId, AnimType clip) => Find(playerId)?.Act(clip);

    /// <summary>Names the places at the table by the numbers of the seats, from the player's own on.</summary>
    void InitPlayerIndex()
    {
        var places = Transform.Find("Player")!;
        for (var place = 0; place < Seats; place++)
            places.GetChild(place).Name = $"{(Table.localPlayerInfo!.MyMsgPlayerInfo.Weizhi + place) % Seats}";
    }

    /// <summary>Brings a chair's guest for everybody who is new, and forgets who has left. At the flat table nobody is seen.</summary>
    void SeatEverybody()
    {
        Transform.Find("Player")!.SceneObject.IsActive = !Table.IsSimpleMode;
        foreach (var gone in playerModelList.Keys.Except(Others.Select(player => player.PlayerId)).ToArray())
        {
            playerModelList.Remove(gone, out var guest);
            glances.Remove(gone);
            guest!.Dispose();
        }
        if (Table.IsSimpleMode)
            return;
        foreach (var player in Others.Where(player => !playerModelList.ContainsKey(player.PlayerId)))
            Guard.Run(() => CreateRole(player));
    }

    void CreateRole(MsgDataMessage.MsgPlayerInfo player)
    {
        var place = Transform.Find($"Player/{player.Weizhi}/Role")!;
        // An attempt that has failed may have left a figure there.
        place.DestroyChildren();
        var guest = new TableGuest(player, place);
        playerModelList.Add(player.PlayerId, guest);
        glances.Add(player.PlayerId, new(guest, player.PlayerId, FaceOf));
        FollowTurn();
        guest.Hold(Table.IsGamePlaying ? HandOf(player.PlayerId) : 0);
        guest.Act(Table.IsGamePlaying ? AnimType.Sit_Standby_Card : AnimType.Sit_Relax);
        if (!Table.IsGamePlaying)
            Shine($"chuchang_mode_{player.CreateRoleId}", player.Weizhi, "JoinEffect");
    }

    /// <summary>Shows light around somebody. The game goes on without it if there is none.</summary>
    void Shine(string effect, int seat, string place)
    {
        if (AssetManage.Instance.LoadSceneObject(effect, Transform.Find($"Player/{seat}/{place}")) is not { } light)
            return;
        light.SetLayer(ModelContainer.FigureLayer);
        After(EffectTime, light.Destroy);
    }

    static int HandOf(string playerId) => Game.MsgOtherMahjongInfo.FirstOrDefault(hand => hand.PlayerId == playerId)?.MJNum ?? 0;

    void OnStartGame()
    {
        SeatEverybody();
        ClearHands();
        foreach (var guest in playerModelList.Values)
        {
            guest.TakeSet();
            guest.Act(AnimType.Sit_Cardissue);
        }
        FollowTurn();
    }

    /// <summary>Whoever has lost holds their last cards until the player has seen the result.</summary>
    void ClearHands()
    {
        foreach (var guest in playerModelList.Values)
            guest.Hold(0);
    }

    void OnPlayTakeAnimation()
    {
        foreach (var (playerId, guest) in playerModelList)
            guest.TakeUp(HandOf(playerId));
    }

    void OnDaPaiOther(object? news)
    {
        if (news is not PlayerBroadMessage.PlayerDapaiResp_6 play || Find(play.PlayerId) is not { } guest)
            return;
        var category = FightManager.GetCardCategory(play.Category);
        var left = HandOf(play.PlayerId);
        if (category != CardCategory.Pass)
            guest.Play(play.Var.Count, left);
        guest.Act((category, left) switch
        {
            (CardCategory.Pass, _) => AnimType.Sit_Pass,
            (_, 1) => AnimType.Sit_Last_One,
            (_, 2) => AnimType.Sit_Last_Two,
            (CardCategory.Solo or CardCategory.Pair, _) => AnimType.Sit_PlayCard,
            _ => AnimType.Sit_PlayCardCombo,
        });
    }

    void OnResult(object? news)
    {
        if (news is not PlayerBroadMessage.PaiJuJieSuanResp_10 result)
            return;
        foreach (var line in result.XiaoJieSuanPlayerInfo)
        {
            var (player, hasWon) = (line.MsgPlayerInfo, GameOutcome.HasWon(line));
            PlayAnimation(player.PlayerId, hasWon ? AnimType.Sit_Win : AnimType.Sit_Loss);
            if (hasWon && Find(player.PlayerId) != null)
                Shine("hupai_shandian_eff", Table.idAndIndex[player.PlayerId], "Hu");
        }
        FollowTurn();
        Globle.AudioManager.PlaySound("HuEffect");
    }

    void OnPetSkill(object? news)
    {
        if (news is not PlayerBroadMessage.DiFenChangeNotifyResp_14 change)
            return;
        foreach (var entry in change.DiFenData.Where(entry => entry.PetSkill == 1))
            PlayPetAnimation(entry.SkillPlayerId);
    }

    /// <summary>Lets somebody's pet fly to the table.</summary>
    void PlayPetAnimation(string? playerId)
    {
        if (playerId == null || Table.IsSimpleMode || Find(playerId) is not { } guest)
            return;
        var place = (Table.idAndIndex[playerId] - Table.localPlayerInfo!.MyMsgPlayerInfo.Weizhi + Seats) % Seats;
        guest.Figure.OnPlayPetSkillAnim(place - 1);
    }
}
