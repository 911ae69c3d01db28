/*
 * Turns plays into card models under each seat's Remove node, ten places to a row. Events for the
 * player's own plays and for those of others both end in Lay, which takes the place from the size
 * of the history and lets DaPai build each model. When the component starts in a running game,
 * Restore rebuilds the rows from the same histories, and Ready empties them.
 */
using Game.Data;
using Google.Protobuf.Collections;
using static Game.Fight.Deal;

namespace Game.Fight;

/// <summary>Lays all that has been played out in rows, as whole models of the card set. A template adds it.</summary>
public sealed class ViewRemoveMahJong : GameMonoBase
{
    const int PlacesInRow = 10;
    const float RowDepth = .015f;

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPaiJuInfo Game => Table.paiJuInfo!;

    public SceneObject? lastMahjong { get; private set; }
    public float scale { get; set; } = 1;

    /// <summary>From one place to the next.</summary>
    public float pX { get; set; } = .0105f;

    protected override void Started()
    {
        base.Started();
        eventTable.Add(GameEventType.Ready, _ => Clear());
        eventTable.Add(GameEventType.DaPai, news => Lay(LocalPlayerData.id, (news as PlayerOperateCommandMessage.PlayerDapaiResp_2)?.Var));
        eventTable.Add(GameEventType.DapaiOther, OnDaPaiOther);
        if (Game.State == GameState.Playing)
            Restore();
    }

    public void DaPai(string playerId, int card, int count)
    {
        lastMahjong = MahJongModelFactor.Instance.CreateMahJong(card);
        // SelectMahJong reads the card's id back from this name.
        lastMahjong.Name = $"{card}";
        var model = lastMahjong.Transform;
        model.SetParent(Transform.Find($"Player/{Table.idAndIndex[playerId]}/Remove"));
        // Count starts at 1. The 12th place has column 11 % 10 = 1 and row 11 / 10 = 1, so x is pX
        // and z is -.015.
        model.LocalPosition = new(pX * ((count - 1) % PlacesInRow), 0, (count - 1) / PlacesInRow * -RowDepth);
        (model.LocalScale, model.LocalEulerAngles) = (new(scale), new(-90, 0, 180));
    }

    /// <summary>Points out some cards among all that lie there.</summary>
    public void SelectMahJong(List<int> ids)
    {
        for (var seat = 0; seat < Seats; seat++)
        {
            foreach (var card in Transform.Find($"Player/{seat}/Remove")!.Children)
            {
                var isMeant = int.TryParse(card.Name, out var id) && ids.Contains(id);
                // Cards outside the list get the set's usual material back, so a new call replaces
                // the last selection and an empty list ends it.
                var material = isMeant ? AssetManage.Instance.GetMaterrial("mj_difColor") : MahJongModelFactor.Instance.GetMaterial();
                if (material != null)
                    card.SceneObject.GetComponent<Renderer>()?.SharedMaterials = [material];
            }
        }
    }

    void OnDaPaiOther(object? news)
    {
        if (news is not PlayerBroadMessage.PlayerDapaiResp_6 play)
            return;
        // HistoryOf answers with the player's own history for an unknown id, which would put the
        // cards in a wrong place.
        if (Game.MsgOtherMahjongInfo.Any(hand => hand.PlayerId == play.PlayerId))
            Lay(play.PlayerId, play.Var);
        else
            Log.Error($"[异常] 没有打牌的玩家ID={play.PlayerId}");
    }

    /// <summary>All cards of a play share one place.</summary>
    void Lay(string playerId, RepeatedField<MsgDataMessage.UseCardData>? cards)
    {
        // The history must hold this play already, or it lands on the place before. With an empty
        // history, 0 would give column -1.
        foreach (var used in cards ?? [])
            DaPai(playerId, used.Card, Math.Max(1, HistoryOf(playerId).Count));
    }

    static RepeatedField<MsgDataMessage.CardsGroup> HistoryOf(string playerId) =>
        Game.MsgOtherMahjongInfo.FirstOrDefault(hand => hand.PlayerId == playerId)?.DaPaiHistory ?? Game.MsgMyMahjongInfo.DaPaiHistory;

    void Restore()
    {
        foreach (var playerId in Table.idAndIndex.Keys)
        {
            // Index counts from 0, DaPai from 1.
            foreach (var (place, used) in HistoryOf(playerId).SelectMany(group => group.UseCardData).Index())
                DaPai(playerId, used.Card, place + 1);
        }
    }

    void Clear()
    {
        for (var seat = 0; seat < Seats; seat++)
            Transform.Find($"Player/{seat}/Remove")!.DestroyChildren();
    }
}
