/*
 * Shows how many games the player has had, and the strongest and weakest opponent. The player
 * comes from LocalPlayerData, the opponents from an answer that is kept in a field. Created
 * listens to both managers before it asks, and either change redraws everything, so their order
 * doesn't matter.
 */
namespace Game.Hall;

/// <summary>戰績: how much the player has played, and who has won most from them or lost most to them.</summary>
public sealed class RecordMenuCard : MenuCard
{
    PlayerMessage.GetExtremelyPaiJuInfoResp_1403? opponents;

    protected override string Screen => UIPath.UI_PaiJuRecord;

    public override void Open() => ViewPaiJuRecord.OpenPaiJuRecord(isFullScreen: true);

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, RefreshAt);
        PaiJuLogInforManager.Listen(this, (change, data) =>
        {
            // Without this check, an event with data of another type would make the cast below
            // yield null and hide both opponents.
            if (change != DataEvent.OnGetPaiJuExtremely)
                return;
            opponents = data as PlayerMessage.GetExtremelyPaiJuInfoResp_1403;
            Refresh();
        });
        PaiJuLogInforManager.GetExtremelyRecords();
    }

    protected override void Refresh()
    {
        if (LocalPlayerData.player is not { } player)
            return;
        PlayerKit.SetOwnHead(SceneObject.Find("Records/CurPlayer/Head")!);
        SceneObject.SetPlainText("Records/CurPlayer/Name", player.Name);
        SceneObject.SetText("Records/CurPlayer/Value", $"{player.SumJuNum} <size=16>局</size>");
        RefreshMatchRec(opponents?.Strong, SceneObject.Find("Records/StrongPlayer")!);
        RefreshMatchRec(opponents?.Weak, SceneObject.Find("Records/WeakPlayer")!);
        // Three cases: before the answer opponents is null and the pattern fails, so the note
        // stays hidden; an answer with neither opponent shows it; one opponent is enough to hide
        // it.
        SceneObject.SetActive("NotRecord", opponents is { Strong: null, Weak: null });
    }

    static void RefreshMatchRec(PlayerMessage.MsgPaiJuExtremelyPlayerInfo? opponent, SceneObject row)
    {
        row.IsActive = opponent != null;
        if (opponent == null)
            return;
        PlayerKit.SetHead(row.Find("Row/Head")!, opponent.Ioc, roleId: 0, opponent.UseHeadBoxId);
        row.SetPlainText("Row/Name", opponent.PlayerName);
        GameAmount.Show(row, "Row/Value", opponent.FinalLoseWin, isOnPaper: false);
    }
}
