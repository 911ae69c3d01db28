namespace Game.Hall;

/// <summary>Shows a player in a row with "Head" and "Name", and the place of a ranking in its "Title".</summary>
public static class PlayerRow
{
    /// <param name="ioc">The head that the player has chosen; without one it is that of the role.</param>
    public static void Show(SceneObject row, string playerId, string name, string ioc, int roleId, int headBoxId)
    {
        row.SetPlainText("Name", name);
        if (row.Find<Text>("Name") is { } words && row.Find("Own")?.Transform is RectTransform { } mark)
            PutBehind(words, mark);
        if (row.Find("Head") is not { } head)
            return;
        if (playerId == LocalPlayerData.id)
            PlayerKit.SetOwnHead(head);
        else
            PlayerKit.SetHead(head, ioc, roleId, headBoxId);
        head.OnPress("", () => PlayerKit.ShowPersionMessage(playerId));
        // The name means the player, too, unless the row does something of its own.
        if (row.GetComponentAbove<Button>() == null)
            row.Find<Text>("Name")?.StandsFor = head.GetComponent<Button>();
    }

    /// <summary>The mark of the player's own row follows the name, however long that is.</summary>
    static void PutBehind(Text name, RectTransform mark)
    {
        const float Gap = 12;
        var place = name.RectTransform;
        mark.AnchoredPosition = mark.AnchoredPosition with
        {
            X = place.AnchoredPosition.X + MathF.Min(name.PreferredWidth, place.Size.X) + Gap,
        };
    }

    /// <summary>Says in the row's "State" whether somebody is in the house.</summary>
    public static void ShowState(SceneObject row, bool isOnline)
    {
        row.SetText("State", isOnline ? "<size=10>●</size> 在線" : "<size=10>●</size> 離線");
        row.SetTextColor("State", Tool.HexToColor(isOnline ? "59C551FF" : "AEAEAEFF"));
    }

    /// <summary>The first three places have pictures of their own; below 1 there is none.</summary>
    public static void ShowPlace(SceneObject row, int place)
    {
        var isOnPodium = place is >= 1 and <= 3;
        row.SetActive("Title/img", isOnPodium);
        row.SetActive("Title/num", !isOnPodium);
        if (isOnPodium)
            row.SetImage("Title/img", $"icon_phb_{place}");
        else
            row.SetText("Title/num", place < 1 ? "<size=17>未上榜</size>" : $"{place}");
    }
}
