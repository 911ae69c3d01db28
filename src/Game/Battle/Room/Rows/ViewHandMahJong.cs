using System.Numerics;
using Game.Fight;
using static Game.Fight.Deal;

namespace Game.Model;

/// <summary>
/// Moves the cards of the others where a table shows them in face-down rows: after a play they close ranks, and at the end
/// of a game they are turned away. A template adds it, and brings the rows.
/// </summary>
public sealed class ViewHandMahJong : GameMonoBase
{
    const int Frames = 10;
    const string Turned = "TempMJ";

    /// <summary>From one card of a row to the next.</summary>
    const float pX = .011f;

    protected override void Started()
    {
        base.Started();
        eventTable.Add(GameEventType.StartGame, _ => ShowHands(true));
        eventTable.Add(GameEventType.Ready, _ => OnReady());
        eventTable.Add(GameEventType.DapaiOther, news => Dapai((news as PlayerBroadMessage.PlayerDapaiResp_6)?.PlayerId));
        eventTable.Add(GameEventType.OnResult, OnResult);
    }

    Transform? RowOf(string playerId) =>
        FightManager.Instance.idAndIndex.TryGetValue(playerId, out var seat) ? Transform.Find($"Player/{seat}/Hand") : null;

    /// <summary>A card jumps to another place of its row, and those between make room.</summary>
    void Dapai(string? playerId)
    {
        if (playerId == null || playerId == LocalPlayerData.id || RowOf(playerId) is not { ChildCount: > 0 } row)
            return;
        var (from, to) = (Random.Shared.Next(row.ChildCount), Random.Shared.Next(row.ChildCount));
        var shift = new Vector3(to > from ? pX : -pX, 0, 0);
        var (first, end) = to > from ? (from, to) : (to + 1, from + 1);
        for (var i = first; i < end; i++)
        {
            var card = row.GetChild(i);
            card.SceneObject.AddComponent<TransformTranslation>()
                .Translation(card.LocalPosition + shift, card.LocalPosition, Frames, 0, null);
        }
        row.GetChild(to).SceneObject.AddComponent<ViewHandMahJongMove>();
    }

    void OnResult(object? news)
    {
        if (news is not PlayerBroadMessage.PaiJuJieSuanResp_10 result)
            return;
        foreach (var line in result.XiaoJieSuanPlayerInfo.Where(line => line.MJ.Count > 0))
        {
            if (RowOf(line.MsgPlayerInfo.PlayerId) is not { } row)
                continue;
            row.LocalScale = Vector3.Zero;
            var turned = new SceneObject(Turned, row.Parent);
            turned.Transform.LocalPosition = row.LocalPosition;
            turned.Transform.LocalRotation = row.LocalRotation;
            turned.Transform.LocalScale = new(1.2f);
            turned.AddComponent<TransformRotation>().Rotation(Angles.ToRotation(new(90, 180, 0)), Frames, 0, null);
        }
    }

    void OnReady()
    {
        ShowHands(false);
        for (var seat = 0; seat < Seats; seat++)
        {
            Transform.Find($"Player/{seat}/{Turned}")?.SceneObject.Destroy();
            foreach (var part in (string[])["Group", "Hua"])
                Transform.Find($"Player/{seat}/{part}")?.DestroyChildren();
        }
    }

    void ShowHands(bool areShown)
    {
        for (var seat = 0; seat < Seats; seat++)
            Transform.Find($"Player/{seat}/Hand")?.LocalScale = areShown ? Vector3.One : Vector3.Zero;
    }
}
