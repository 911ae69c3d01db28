using Game.Data;

namespace Game.Hall;

/// <summary>Shows a board on a node made from the template "Board", as soon as it has come.</summary>
/// <param name="firstPlace">Where the list begins, if the first places are shown elsewhere.</param>
sealed class BoardView(SceneObject root, int firstPlace = 1)
{
    BoardType shown;

    /// <summary>Asks for a board. The one that is there stays until it has come anew, and where the player has moved it.</summary>
    /// <param name="onShown">Gets it, or null if it hasn't come.</param>
    public void Ask(BoardType type, Action<MainPage.RankingData?> onShown)
    {
        var isNew = shown != type || !root.Find("List")!.IsActive;
        shown = type;
        root.SetText("People", BoardKit.IsOfAssociations(type) ? "公會" : "茶客");
        if (isNew)
            Reveal(hasCome: false);
        root.SetActive("Wait", isNew);
        RankingManager.Ask(type, board =>
        {
            if (!root.IsAlive() || shown != type)
                return;
            root.SetActive("Wait", false);
            if (board != null)
                Show(type, board, isNew);
            onShown(board);
        });
    }

    void Show(BoardType type, MainPage.RankingData board, bool isNew)
    {
        Reveal(hasCome: true);
        var size = DataManager.Instance.RankingTemplateDic.GetValueOrDefault((int)type)?.size ?? int.MaxValue;
        root.Find<UIScrollControl>("List")!.Open(Math.Max(0, Math.Min(board.MsgRankingEntry.Count, size) - firstPlace + 1),
            (index, row) => BoardKit.Show(row, type, board.MsgRankingEntry[index + firstPlace - 1], index + firstPlace), isNew);
        // Whoever is in no association has no row among them.
        root.SetActive("Self", !BoardKit.IsOfAssociations(type) || OwnAssociation.IsMember);
        BoardKit.ShowOwn(root.Find("Self")!, type, board);
    }

    void Reveal(bool hasCome)
    {
        root.SetActive("List", hasCome);
        root.SetActive("Self", hasCome);
    }
}
