using Game.Data;

namespace Game.Hall;

/// <summary>One step of the road: a cup on the table, and above it what it brings.</summary>
public sealed class TrophyStep(SceneObject node, RoleGloryData row)
{
    const float Board = 144, BoardWithButton = 206;

    static readonly Color open = Color.Parse("#2A1A12"), reached = Color.Parse("#F2CB7C"), muted = Color.Parse("#B9C4B6");

    bool IsBig => row.quality != 0;

    /// <param name="claim">Gets the button that asks for the reward.</param>
    public void Fill(float x, Action<int, Button?> claim)
    {
        (node.Name, node.IsActive) = (row.honor.ToString(), true);
        ((RectTransform)node.Transform).AnchoredPosition = new(x, 0);
        node.SetText("Value", node.Name);
        if (IsBig)
            node.SetImage("Detail/BigCup", $"Cup_{row.quality}", neutral: "Cup_6");
        var button = node.Find<Button>("Detail/RecBtn");
        foreach (var way in new[] { "RecBtn", "SmallCup", "BigCup" })
            node.OnPress($"Detail/{way}", () => claim(row.honor, button));
        var reward = ItemKit.TranslateItemsData(row.rewardJson).OfType<GameItemData>().FirstOrDefault();
        node.SetActive("Detail/Award", reward != null);
        if (reward == null)
            return;
        ItemKit.SetItemPropData(node.Find("Detail/Award")!, reward);
        node.SetButtonAction("Detail/Award", () => ViewItemData.ShowPropDetail(reward, isShowUse: false));
    }

    /// <summary>A reached small step is a steaming cup, an open one a cup turned over; big ones always stand there.</summary>
    public void Show(long trophies, IReadOnlyCollection<int> taken)
    {
        var (isReached, isTaken) = (row.honor <= trophies, taken.Contains(row.honor));
        node.SetActive("Default", !IsBig && !isReached);
        node.SetActive("Detail/SmallCup", !IsBig && isReached);
        node.SetActive("Detail/BigCup", IsBig);
        node.SetActive("Detail/RecBtn", isReached && !isTaken);
        node.SetActive("Detail/Taken", isTaken);
        node.SetImageColor("Dot", isReached ? reached : open);
        node.SetTextColor("Value", isReached ? reached : muted);
        foreach (var cup in new[] { "SmallCup", "BigCup" })
            node.Find<Image>($"Detail/{cup}")?.RaycastTarget = isReached && !isTaken;
        node.Find<RectTransform>("Detail/Board")!.ResizeHeight(isReached && !isTaken ? BoardWithButton : Board);
    }
}
