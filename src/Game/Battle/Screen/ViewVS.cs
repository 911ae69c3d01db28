/*
 * Sets both portraits as soon as the screen starts, then waits TimeToData seconds before filling
 * and switching on the two data panels, side 0 for the own player and side 1 for the opponent.
 */
namespace Game.Fight;

/// <summary>Shows two players to each other before their first game.</summary>
public sealed class ViewVS : IL_UIBase
{
    const float TimeToData = .3f;

    /// <summary>Nobody knows how many cups and how much charm a boss has.</summary>
    const string NumberOfBoss = "10000";

    static FightManager Table => FightManager.Instance;
    /// <summary>
    /// Looked up afresh at each use, also after the delay; an empty list would throw here.
    /// </summary>
    static MsgDataMessage.MsgPlayerInfo Opponent => Table.localPlayerInfo!.OtherMsgPlayerInfo[0];

    protected override void Started()
    {
        FightKit.ShowWhole(SceneObject.Find("0/juese_01")!, Table.localPlayerInfo!.MyMsgPlayerInfo);
        FightKit.ShowWhole(SceneObject.Find("1/juese_01")!, Opponent);
        After(TimeToData, ShowData);
    }

    void ShowData()
    {
        var isBoss = Table.playType == PlayType.BossFight;
        // Without a local player record, Data0 is neither filled nor switched on.
        if (LocalPlayerData.player is { } self)
            Show("Data0", self.Name, $"{self.TotalTrophyNum}", $"{self.Glamour}");
        Show("Data1", Opponent.PlayerName,
            isBoss ? NumberOfBoss : $"{Opponent.TotalTrophyNum}",
            isBoss ? NumberOfBoss : $"{Opponent.Glamour}");
    }

    void Show(string side, string name, string cups, string charm)
    {
        SetPlainText(SceneObject, $"{side}/BackGround/Name", name);
        SetText(SceneObject, $"{side}/BackGround/Cup/Number", cups);
        SetText(SceneObject, $"{side}/BackGround/ML/Value", charm);
        SetActive(SceneObject, side, true);
    }
}
