using Game.Data;
using Google.Protobuf;

namespace Game.Fight;

/// <summary>Takes the news of the table one by one: changes the records, then tells the views.</summary>
sealed class TableFollower
{
    const string ReliefMoney = "relief money";

    readonly FightManager manager;
    readonly OwnPlay ownPlay;
    readonly Dictionary<int, Action<ByteString>> brodcastTable = [];
    readonly Dictionary<int, Action<ByteString>> operationTable = [];

    public TableFollower(FightManager manager, OwnPlay ownPlay)
    {
        (this.manager, this.ownPlay) = (manager, ownPlay);
        Take<PlayerBroadMessage.BroadPlayerIntoRoomResp_1>(brodcastTable, OnPlayerJoinRoom);
        Take<PlayerBroadMessage.BroadPlayerOutRoomResp_2>(brodcastTable, OnPlayerOutRoom);
        Take<PlayerBroadMessage.BroadKaiJuResp_3>(brodcastTable, OnGameKaiJu);
        Take<PlayerBroadMessage.PlayerMoPaiDaPaiNotifyResp_4>(brodcastTable, OnMoPai);
        Take<PlayerBroadMessage.PlayerMoPaiDaPaiBroadResp_5>(brodcastTable, OnMoPaiOther);
        Take<PlayerBroadMessage.PlayerDapaiResp_6>(brodcastTable, OnDaPaiOther);
        Take<PlayerBroadMessage.PaiJuJieSuanResp_10>(brodcastTable, OnResult);
        Take<PlayerBroadMessage.DrawReliefMoneyNotifyResp_13>(brodcastTable, OnJJJ);
        Take<PlayerBroadMessage.DiFenChangeNotifyResp_14>(brodcastTable, OnScoreChange);
        Take<PlayerBroadMessage.VoiceBroadResp_15>(brodcastTable, voice => manager.Raise(GameEventType.OnVoice, voice));
        Take<PlayerBroadMessage.ReadyBroadResp_18>(brodcastTable, OnOtherReady);
        Take<PlayerBroadMessage.GiveGiftBroadResp_19>(brodcastTable, OnGift);
        Take<PlayerBroadMessage.PetAddChangeNotifyResp_23>(brodcastTable, OnPetAddChange);
        Take<PlayerBroadMessage.SwapPaiNotifyResp_22>(brodcastTable, ViewSwapPai.Show);
        Take<PlayerOperateCommandMessage.SwapPaiResp_11>(operationTable, OnSwapPai);
        Take<PlayerOperateCommandMessage.PlayerReadyResp_1>(operationTable, _ => OnReady());
        Take<PlayerOperateCommandMessage.PlayerDapaiResp_2>(operationTable, OnDaPai);
        Take<PlayerOperateCommandMessage.GiveGiftResp_9>(operationTable, gift => ItemManager.OnUseGift(gift.ItemId, gift.ItemNum));
    }

    MsgDataMessage.MsgPaiJuInfo Game => manager.paiJuInfo!;
    MsgDataMessage.MsgPlayerInfo Own => manager.localPlayerInfo!.MyMsgPlayerInfo;
    IList<MsgDataMessage.MsgPlayerInfo> Others => manager.localPlayerInfo!.OtherMsgPlayerInfo;

    public void OnGameBrodcast(int command, ByteString content)
    {
        Helper.Info($"Brodcast: {command}");
        brodcastTable.GetValueOrDefault(command)?.Invoke(content);
    }

    public void OnGameOperation(int command, ByteString content)
    {
        Helper.Info($"Operate: {command}");
        operationTable.GetValueOrDefault(command)?.Invoke(content);
    }

    /// <summary>Notes that the player has played or, without cards, passed.</summary>
    public void EndOwnTurn(bool hasPlayedCards, int category)
    {
        if (hasPlayedCards)
            manager._lastCardPlayerId = Own.PlayerId;
        Game.LastDaPaiPlayerId = Own.PlayerId;
        Game.NowDaPaiPlayerId = "";
        Game.CurrentCardCategory = category;
    }

    /// <summary>In a game that has gone on meanwhile: whose last play is the group on the table?</summary>
    public void FindLastCardPlayer()
    {
        var histories = Game.MsgOtherMahjongInfo.Select(hand => (hand.PlayerId, hand.DaPaiHistory))
            .Prepend((Own.PlayerId, Game.MsgMyMahjongInfo.DaPaiHistory));
        manager._lastCardPlayerId = Game.CurrentUsedCards.Count == 0
            ? ""
            : histories.FirstOrDefault(player =>
                player.DaPaiHistory.LastOrDefault()?.UseCardData.Equals(Game.CurrentUsedCards) == true).PlayerId ?? "";
    }

    /// <summary>A message's number is its command; it travels without a header inside an envelope.</summary>
    static void Take<T>(Dictionary<int, Action<ByteString>> table, Action<T> handler) where T : IMessage<T>, new()
    {
        var parser = new MessageParser<T>(() => new T());
        table.Add(ProtobuffMerge.GetId(typeof(T)), content => handler(parser.ParseFrom(content)));
    }

    void OnPlayerJoinRoom(PlayerBroadMessage.BroadPlayerIntoRoomResp_1 news)
    {
        var player = news.MsgPlayerInfo;
        if (player is null || player.PlayerId == Own.PlayerId)
            return;
        manager.Introduce(player);
        if (Others.All(other => other.PlayerId != player.PlayerId))
            Others.Add(player);
        manager.InitIdIndex();
        manager.Raise(GameEventType.PlayerJoinRoom, news);
    }

    void OnPlayerOutRoom(PlayerBroadMessage.BroadPlayerOutRoomResp_2 news)
    {
        if (news.Bor && news.PlayerId == Own.PlayerId)
        {
            if (!FastGame.isReMatch)
                LeadToLobby();
            return;
        }
        if (news.Bor)
        {
            Remove(Game.MsgOtherMahjongInfo, hand => hand.PlayerId == news.PlayerId);
            Remove(Others, player => player.PlayerId == news.PlayerId);
            manager.idAndIndex.Remove(news.PlayerId);
        }
        manager.Raise(GameEventType.PlayerOutRoom, news);

        static void Remove<T>(IList<T> records, Func<T, bool> isGone)
        {
            if (records.FirstOrDefault(isGone) is { } gone)
                records.Remove(gone);
        }
    }

    /// <summary>
    /// Whoever hasn't asked for the way out has lost the table. Nobody here knows whether the house has played the game out,
    /// the server has gone with it, or friends go on without them: the words hold for all.
    /// </summary>
    void LeadToLobby()
    {
        if (SceneManage.Instance.nextScene == SceneManage.Fight && !manager.isLeaving)
            SceneManage.Instance.OnEndLoad += Tell;
        SceneManage.Instance.nextScene = SceneManage.Hall;

        void Tell()
        {
            SceneManage.Instance.OnEndLoad -= Tell;
            PWTool.ShowMinTips("你的座位沒能留住，想玩就再入座。", canRepeat: true);
        }
    }

    /// <summary>Some servers deal before they answer: then the game is on already.</summary>
    void OnReady()
    {
        Own.Ready = true;
        if (Game.State == GameState.Playing)
            return;
        manager.IsGamePlaying = false;
        manager.Raise(GameEventType.Ready);
    }

    void OnOtherReady(PlayerBroadMessage.ReadyBroadResp_18 news)
    {
        foreach (var player in Others)
        {
            var index = news.PlayerId.IndexOf(player.PlayerId);
            if (index >= 0 && index < news.Ready.Count)
                player.Ready = news.Ready[index];
        }
        manager.Raise(GameEventType.OnOtherReady);
    }

    /// <summary>A deal begins a game, whatever its record calls it; without cards it is none.</summary>
    void OnGameKaiJu(PlayerBroadMessage.BroadKaiJuResp_3 deal)
    {
        if (deal.MsgPaiJuInfo is not { MsgMyMahjongInfo.MJ.Count: > 0, WildCards.Count: > 0 })
            return;

        deal.MsgPaiJuInfo.State = GameState.Playing;
        manager.localPlayerInfo!.RoomInfo.MsgPaiJuInfo = deal.MsgPaiJuInfo;
        // The deal may be all that tells whose the first turn is.
        ownPlay.BeginTurn();
        Own.MsgRoleInfo.Id = Game.MsgMyMahjongInfo.RoleId;
        if (manager.playType != PlayType.BossFight)
        {
            foreach (var hand in Game.MsgOtherMahjongInfo)
            {
                if (hand.MJNum > Deal.CardsInHand)
                    Log.Error($"MsgOtherMahjongInfo id {hand.PlayerId} mjNum ={hand.MJNum} ");
                Others.FirstOrDefault(player => player.PlayerId == hand.PlayerId)?.MsgRoleInfo.Id = hand.RoleId;
            }
        }

        manager.InitIdIndex();
        FightNotify.EndAtTable();
        (manager.IsGamePlaying, manager._lastCardPlayerId) = (true, "");
        manager.SetWaitTime();
        manager.Raise(GameEventType.StartGame, Game);
    }

    void OnMoPai(PlayerBroadMessage.PlayerMoPaiDaPaiNotifyResp_4 turn)
    {
        ownPlay.BeginTurn();
        Game.CurrentCardCategory = turn.CurrentCardCategory;
        Game.CurrentUsedCards.Clear();
        Game.CurrentUsedCards.Add(turn.CurrentUsedCards);
        BeginTurn(Own.PlayerId, turn.EndTimestamp);
        manager.Raise(GameEventType.OnMoPaiDaPai, turn);
    }

    void OnMoPaiOther(PlayerBroadMessage.PlayerMoPaiDaPaiBroadResp_5 turn)
    {
        BeginTurn(turn.PlayerId, turn.EndTimestamp);
        manager.Raise(GameEventType.OnMoPaiDaPaiOther, turn);
    }

    void BeginTurn(string playerId, long end)
    {
        (Game.NowDaPaiPlayerId, Game.EndTimestamp) = (playerId, end);
        manager.SetWaitTime();
    }

    void OnDaPaiOther(PlayerBroadMessage.PlayerDapaiResp_6 play)
    {
        // The own play is known from its answer, and must not be laid twice.
        if (play.PlayerId == Own.PlayerId)
            return;
        Game.LastDaPaiPlayerId = play.PlayerId;
        // On the own turn the category is that of the group to beat, which a late pass must not cover.
        if (Game.NowDaPaiPlayerId != Own.PlayerId)
            Game.CurrentCardCategory = play.Category;
        if (FightManager.GetCardCategory(play.Category) != CardCategory.Pass)
            manager._lastCardPlayerId = play.PlayerId;
        if (Game.MsgOtherMahjongInfo.FirstOrDefault(hand => hand.PlayerId == play.PlayerId) is { } hand)
        {
            hand.MJNum -= play.Var.Count;
            hand.DaPaiHistory.Add(new MsgDataMessage.CardsGroup { UseCardData = { play.Var } });
        }
        manager.Raise(GameEventType.DapaiOther, play);
    }

    /// <summary>The server's account of the own play counts, whatever the screens have shown.</summary>
    void OnDaPai(PlayerOperateCommandMessage.PlayerDapaiResp_2 answer)
    {
        if (!ownPlay.Confirm(Game.MsgMyMahjongInfo, answer))
        {
            EndOwnTurn(answer.Var.Count > 0, answer.Category);
            // The shown play has named the player as the last to lay cards, but they have passed.
            if (answer.Var.Count == 0)
                FindLastCardPlayer();
            manager.Raise(GameEventType.DaPai, answer);
        }
        manager.Raise(GameEventType.UpdateRemoveCard, answer);
    }

    /// <summary>
    /// The cards that were given away have gone, those of the player before have come.
    /// Of equal ranks the first still is the lowest, as in a deal.
    /// </summary>
    void OnSwapPai(PlayerOperateCommandMessage.SwapPaiResp_11 swap)
    {
        var hand = Game.MsgMyMahjongInfo.MJ;
        foreach (var gone in (int[])[swap.VarIndex1, swap.VarIndex2, swap.VarIndex3])
            hand.Remove(gone);
        hand.Add([swap.Var1, swap.Var2, swap.Var3]);
        int[] inOrder = [.. hand.OrderBy(card => CardController.Instance.Get(card).GetPosition())];
        hand.Clear();
        hand.Add(inOrder);
        manager.Raise(GameEventType.RefreshHandMahjong);
    }

    void OnScoreChange(PlayerBroadMessage.DiFenChangeNotifyResp_14 news)
    {
        if (news.DiFenData.Count == 0)
            return;
        Game.Difen = news.Difen;
        Game.DiFenRecords.Add(news.DiFenData.Select(change => change.DiFenRecords));
        Game.DiFenSkillPlayerIdRecords.Add(news.DiFenData.Select(change => change.SkillPlayerId));
        Game.DiFenSkillIdRecords.Add(news.DiFenData.Select(change => change.SkillId));
        manager.Raise(GameEventType.OnScoreChange, news);
    }

    void OnPetAddChange(PlayerBroadMessage.PetAddChangeNotifyResp_23 news)
    {
        if (news.PetAddData.Count == 0)
            return;
        foreach (var change in news.PetAddData)
            SeatOf(change.PlayerId)?.PetAdd = change.PetAdd;
        manager.Raise(GameEventType.OnPetAdd, news);
    }

    /// <summary>The server tells the charm in all, the views show what the gift has added.</summary>
    void OnGift(PlayerBroadMessage.GiveGiftBroadResp_19 gift)
    {
        if (SeatOf(gift.PlayerId) is { } receiver)
        {
            (receiver.Charm, gift.Charm) = (gift.Charm, gift.Charm - receiver.Charm);
            receiver.Glamour = Math.Max(0, receiver.Glamour + gift.Charm);
        }
        manager.Raise(GameEventType.OnGift, gift);
    }

    /// <summary>The game waits until the player has seen what the house gives them.</summary>
    void OnJJJ(PlayerBroadMessage.DrawReliefMoneyNotifyResp_13 relief)
    {
        SetOwnMoney(relief.Money);
        if (Hall.ViewJiuJJ.Show(DataManager.Instance.PlayerCommonData.reliefMoney) is { } window)
            NetControl.Hold(ReliefMoney, window);
        manager.Raise(GameEventType.OnJJJ, relief);
    }

    void OnResult(PlayerBroadMessage.PaiJuJieSuanResp_10 result)
    {
        Game.State = GameState.Settled;
        RatingSystem.Instance.IncreaseAppraiseTimes();
        foreach (var player in Others.Prepend(Own))
            player.Ready = false;
        foreach (var after in result.XiaoJieSuanPlayerInfo.Select(line => line.MsgPlayerInfo))
        {
            if (SeatOf(after.PlayerId) is { } player)
            {
                player.Money = after.Money;
                player.CompetitionIntegral = after.CompetitionIntegral;
                player.PetAdd = after.PetAdd;
            }
            if (after.PlayerId == Own.PlayerId)
                SetOwnMoney(after.Money);
        }
        LocalPlayerData.Set(LocalPlayerData.Result, result);
        manager.IsGamePlaying = false;
        manager.Raise(GameEventType.OnResult, result);
    }

    void SetOwnMoney(long money)
    {
        Own.Money = money;
        LocalPlayerData.player?.Money = money;
    }

    MsgDataMessage.MsgPlayerInfo? SeatOf(string playerId) => Others.Prepend(Own).FirstOrDefault(player => player.PlayerId == playerId);
}
