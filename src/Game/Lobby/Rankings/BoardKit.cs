/*
 * Fills the rows of boards, both those of the entries and the player's own. Each goes the same
 * way: PlayerRow writes the person, ShowEmblem then replaces the head if the board ranks
 * associations, and ShowPlace adds place, value, icon and prize. Parts that a row may lack, such
 * as icon and award, are looked up and skipped if absent, so lists and podium can share this code.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>How places of a board look: who stands there, what counts, and what the place brings.</summary>
static class BoardKit
{
    /// <summary>Fills a row made from the template "BoardRow".</summary>
    public static void Show(SceneObject row, BoardType board, RankingMessage.MsgRankingEntry entry, int place)
    {
        PlayerRow.Show(row, entry.PlayerId, entry.PlayerName, entry.Ioc, entry.RoleId, entry.UseHeadBoxId);
        if (IsOfAssociations(board))
            ShowEmblem(row, entry.RoleId, long.TryParse(entry.PlayerId, out var id) ? id : 0);
        // Wins are capped by the games, so a share can't pass 100: 4 games with 5 wins count as 4
        // of 4. A negative value shows as 0.
        ShowPlace(row, board, place, ValueOf(board, Math.Max(0, entry.Var), entry.Ext1, Math.Min(entry.Ext1, entry.Ext2)));
    }

    public static bool IsOfAssociations(BoardType board) => board is BoardType.War or BoardType.Associations;

    /// <summary>Fills the row of the player, or of the association that the player is in. It may stand on no place.</summary>
    public static void ShowOwn(SceneObject row, BoardType board, MainPage.RankingData ranking)
    {
        var player = LocalPlayerData.player!;
        // Null on a board of players, and also for a player without an association; in both cases
        // the row falls back to the player's own name and keeps the head.
        var association = IsOfAssociations(board) ? OwnAssociation.Membership : null;
        PlayerRow.Show(row, player.Id, association?.AssociationName ?? player.Name,
            PlayerKit.OwnHead, player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
        if (association != null)
            ShowEmblem(row, association.IconId, association.AssociationId);
        ShowPlace(row, board, ranking.Index, ValueOf(board, ranking.Var, ranking.Ext1, ranking.Ext2));
    }

    /// <summary>What a place of a board brings at its end.</summary>
    public static IReadOnlyList<GameItemData> PrizeOf(BoardType board, int place) =>
        (board != BoardType.FromEleventh || place >= 11)
        && DataManager.Instance.RankingTemplateDic.GetValueOrDefault((int)board)?.MailOf(place) is { } mail
        && DataManager.Instance.EmailTable.TryGetValue(mail, out var letter)
            ? [.. Tool.GetAward(letter.annexs).OfType<GameItemData>()]
            : [];

    public static string ValueOf(BoardType board, long value, int games, int wins) => board switch
    {
        BoardType.Ratio => Share(games, wins),
        BoardType.FastGames => $"{Share(games, wins)}%",
        _ => Tool.NumberToUint(value),
    };

    static string IconOf(BoardType board) => board switch { BoardType.Gold => "coin", BoardType.Trophies => "cup", _ => "" };

    /// <summary>
    /// The decimal factor comes first, so nothing is lost to whole-number division: 3 wins in 8
    /// games give 37.50. No games give 0.00 instead of a division by zero.
    /// </summary>
    static string Share(int games, int wins) => (games == 0 ? 0 : 100m * wins / games).ToString("0.00");

    static void ShowPlace(SceneObject row, BoardType board, int place, string value)
    {
        PlayerRow.ShowPlace(row, place);
        row.SetText("Value", value);
        // The icon hangs directly in the row or, on the podium, below the value. Boards for which
        // IconOf gives an empty name have it switched off.
        var icon = row.Find("Icon") ?? row.Find("Value/Icon");
        icon?.IsActive = IconOf(board) != "";
        if (IconOf(board) != "")
            icon?.SetImage("", IconOf(board));
        // On the podium the sign hangs at the value, and both together stand in the middle.
        if (row.Find("Value/Icon")?.Transform is RectTransform sign && sign.Parent is RectTransform words)
            words.AnchoredPosition = words.AnchoredPosition with { X = sign.SceneObject.IsActive ? -sign.AnchoredPosition.X / 2 : 0 };
        if (row.Find("Award") is { } award)
            RewardRow.Show(award, PrizeOf(board, place));
    }

    /// <summary>On a board of associations the sign of each leads to it.</summary>
    static void ShowEmblem(SceneObject row, int icon, long id)
    {
        // Has to run after PlayerRow.Show, because it draws over the head set there and hides the
        // frames around it.
        row.SetImage("Head", AssociationKit.EmblemOf(icon));
        foreach (var frame in (string[])["Ring", "HeadBox"])
            row.SetActive($"Head/{frame}", false);
        row.OnPress("Head", () =>
        {
            if (id != 0)
                Visit(id);
        });
    }

    static void Visit(long id)
    {
        if (id == OwnAssociation.Id)
        {
            _ = new AssociationSystem.AssociationManager();
            return;
        }
        AssociationMessage.MsgAssociation? association = null;
        var request = new AssociationMessage.GetAssociationReq_6004 { AssociationId = id };
        // The check does two things: it keeps the reply for the handler below and accepts it only
        // if it is about the association asked for. With any other end no window opens.
        Pending.Send<AssociationMessage.GetAssociationResp_6004>(request, answer =>
        {
            association = answer.MsgAssociation;
            return association?.Id == id;
        }).Ended += end =>
        {
            if (end == PendingEnd.Answer)
            {
                ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail)
                    ?.SetAssocData(association!, self: null, isMy: false);
            }
        };
    }
}
