namespace Game.Fight;

/// <summary>The gifts in the player's bag as cells; a press on one gives it to somebody at the table.</summary>
public sealed class TableGifts(SceneObject content, SceneObject empty)
{
    /// <summary>The tab of the bag in which gifts lie.</summary>
    const int Tab = 2;

    readonly Dictionary<int, long> counts = [];
    string receiver = "";
    Action? given;

    /// <summary>Shows what the bag holds now.</summary>
    /// <param name="given">Runs when a gift has been given.</param>
    public void Show(string playerId, Action? given = null)
    {
        (receiver, this.given) = (playerId, given);
        foreach (var item in counts.Keys)
            counts[item] = 0;
        foreach (var item in ItemManager.GetAllItem().Values.Where(item => item.ItemNum > 0 && IsGift(item.ItemId)))
            counts[item.ItemId] = item.ItemNum;
        Refresh();
    }

    static bool IsGift(int item) =>
        DataManager.Instance.ItemTable.GetValueOrDefault(item) is { bagType: Tab } row && row.funScript.Contains("charm");

    void Refresh()
    {
        var pattern = content.Find("Item")!;
        pattern.IsActive = false;
        var place = 0;
        foreach (var (item, count) in counts.Values.Any(count => count > 0) ? counts : [])
        {
            var cell = ++place < content.Transform.ChildCount
                ? content.Transform.GetChild(place).SceneObject
                : pattern.Clone(content.Transform);
            cell.SetImage("Icon", DataManager.Instance.ItemTable[item].icon);
            cell.SetPlainText("Number", $"x{count}");
            cell.SetButtonAction("", () => Send(item));
            cell.IsActive = true;
            // What has run out stays in its place: whoever presses once more gives nothing else away.
            cell.GetComponent<Button>()!.Interactable = count > 0;
            Tool.SetGray(cell, count == 0);
        }
        empty.IsActive = place == 0;
        while (++place < content.Transform.ChildCount)
            content.Transform.GetChild(place).SceneObject.IsActive = false;
    }

    void Send(int item)
    {
        if (receiver == "" || Scene.Current.Input.IsDoubleClick)
            return;
        FightManager.Operate(new PlayerOperateCommandMessage.GiveGiftReq_9 { PlayerId = receiver, ItemId = item, ItemNum = 1 });
        Globle.AudioManager.PlaySound("Skill");
        counts[item]--;
        Refresh();
        given?.Invoke();
    }
}
