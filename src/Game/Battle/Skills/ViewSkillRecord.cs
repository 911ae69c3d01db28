/*
 * Fills a scroll list from three parallel records of the game, in which one index stands for one
 * score change: whose skill, which skill, how much. TableFollower adds to all three together,
 * which keeps them in step.
 */
using Game.Data;

namespace Game.Fight;

/// <summary>Lists the skills that have raised the base score of the present game. They do so when the last cards lie.</summary>
public sealed class ViewSkillRecord : IL_UIWindow
{
    protected override void Started()
    {
        base.Started();
        var game = FightManager.Instance.paiJuInfo;
        // Without a game, or outside a running one, the count is 0, so there is no row for which a
        // null game would be read.
        var count = game?.State == GameState.Playing ? game.DiFenSkillIdRecords.Count : 0;
        SetActive(SceneObject, "Empty", count == 0);
        SceneObject.Find<UIScrollControl>("Scroll View")?.Open(count, (index, row) =>
            Show(row, game!.DiFenSkillPlayerIdRecords[index], game.DiFenSkillIdRecords[index], game.DiFenRecords[index]));
    }

    static void Show(SceneObject row, string playerId, int skillId, long strength)
    {
        // Whoever has left the table is no longer found here; their row stays, with an empty name.
        var room = FightManager.Instance.localPlayerInfo!;
        var player = room.OtherMsgPlayerInfo.Append(room.MyMsgPlayerInfo).FirstOrDefault(player => player.PlayerId == playerId);
        SetImage(row, "Head", $"HeadIMG_{player?.MsgRoleInfo.Id}");
        SetPlainText(row, "PlayerName", player?.PlayerName ?? "");
        if (DataManager.Instance.SkillTable.TryGetValue(skillId, out var skill))
            Hall.RoleKit.ShowSkill(row.Find("Skill")!, skill, DataManager.Instance.SkillQuality.GetValueOrDefault(skillId, 1));
        SetPlainText(row, "Number", FightKit.Bonus(strength));
    }
}
