using Game;
using Game.Fight;

namespace Flows;

/// <summary>
/// At a table for two the other player sits opposite, whatever seat the server names:
/// there are their skills, and the light when they win.
/// </summary>
public sealed class TableForTwo : Flow
{
    const string Slots = "SkillEffect(Clone)/Others";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        Player.ChooseTable(isFlat: false);
        FastGame.Begin(PlayType.TwoPlayer);
        await player.Until(() => FightManager.Instance?.localPlayerInfo?.OtherMsgPlayerInfo.Count == 1, "somebody is found", seconds: 90);
        var table = FightManager.Instance;
        var other = table.localPlayerInfo!.OtherMsgPlayerInfo.Single();
        // Some servers tell who has sat down when the cards are dealt already.
        table.localPlayerInfo.OtherMsgPlayerInfo.Clear();
        await player.Until(() => player.Sees("kaiju(Clone)"), "the game opens all the same");
        table.localPlayerInfo.OtherMsgPlayerInfo.Add(other);
        table.InitIdIndex();
        table.Raise(GameEventType.PlayerJoinRoom);
        await player.Until(() => player.IsOnTurn, "the cards are dealt", seconds: 90);

        var card = DataManager.Instance.SkillQuality.Keys.First();
        ViewSkillEffect.TriggerEffect(new()
        {
            DiFenData =
            {
                new PlayerBroadMessage.diFenData { SkillId = card, SkillPlayerId = other.PlayerId },
                new PlayerBroadMessage.diFenData { SkillId = card, SkillPlayerId = LocalPlayerData.id },
            },
        }, ended: static () => { });
        await player.Until(() => player.Sees($"{Slots}/1"), "the skill of the other shows above, where they sit");
        Expect(!player.Sees($"{Slots}/0") && !player.Sees($"{Slots}/2"), "nobody else has one");
        await player.Until(() => !player.Sees(Slots), "the splash is over");

        const string Words = "好牌！";
        var say = $"UIFight(Clone)/Player/{table.idAndIndex[LocalPlayerData.id]}/Say/BG";
        ChatSpeech.SendToTable(Words);
        await player.Until(() => player.Sees(say) && player.Read($"{say}/Text") == Words, "the player has said something");
        table.Raise(GameEventType.OnResult, new PlayerBroadMessage.PaiJuJieSuanResp_10
        {
            XiaoJieSuanPlayerInfo =
            {
                new MsgDataMessage.MsgJieSuanPlayerInfo { MsgPlayerInfo = new() { PlayerId = LocalPlayerData.id, Weizhi = 0 }, MJ = { 3 } },
                new MsgDataMessage.MsgJieSuanPlayerInfo { MsgPlayerInfo = new() { PlayerId = other.PlayerId, Weizhi = 1 } },
            },
        });
        var opposite = ViewPlayer.Instance.Transform.Find("Player")!.GetChild(2);
        Expect(opposite.Find("Role")!.ChildCount > 0 && opposite.Find("Hu")!.ChildCount > 0, "the light falls on whoever has won");
        await player.Wait(.1f);
        Expect(player.Sees($"UIFight(Clone)/Feelings/{LocalPlayerData.id}") && !player.Sees(say),
            "whoever has lost shows it, in place of their words");
    }
}
