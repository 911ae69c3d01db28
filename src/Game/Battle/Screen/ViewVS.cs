namespace Game.Fight;

/// <summary>Shows two players to each other before their first game.</summary>
public sealed class ViewVS : IL_UIBase
{
    const float TimeToData = .3f;

    /// <summary>Nobody knows how many cups and how much charm a boss has.</summary>
    const string NumberOfBoss = "10000";

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPlayerInfo Opponent => Table.localPlayerInfo!.OtherMsgPlayerInfo[0];

    protected override void Started()
    {
        var boss = DataManager.Instance.MatchingRoomTable.GetValueOrDefault(1)?.bossRole ?? 0;
        SceneObject.Find<Image>("0/juese_01")!.Sprite = Hall.Portraits.Whole(Hall.PlayerKit.LookOfOwn($"{Table.localPlayerInfo!.MyMsgPlayerInfo.MsgRoleInfo.Id}"));
        SetImage(SceneObject, "1/juese_01", $"lihui{(Table.playType == PlayType.BossFight ? boss : Opponent.MsgRoleInfo.Id)}");
        After(TimeToData, ShowData);
    }

    void ShowData()
    {
        var isBoss = Table.playType == PlayType.BossFight;
        if (LocalPlayerData.player is { } self)
            Show("Data0", self.Name, $"{self.TotalTrophyNum}", $"{self.Glamour}");
        Show("Data1", Opponent.PlayerName, isBoss ? NumberOfBoss : $"{Opponent.TotalTrophyNum}", isBoss ? NumberOfBoss : $"{Opponent.Glamour}");
    }

    void Show(string side, string name, string cups, string charm)
    {
        SetPlainText(SceneObject, $"{side}/BackGround/Name", name);
        SetText(SceneObject, $"{side}/BackGround/Cup/Number", cups);
        SetText(SceneObject, $"{side}/BackGround/ML/Value", charm);
        SetActive(SceneObject, side, true);
    }
}
