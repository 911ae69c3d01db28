namespace Game.Hall;

/// <summary>Fills cells made from the template "RoadAward".</summary>
static class RoadAward
{
    /// <param name="isReached">Whether the player has come to its level.</param>
    /// <param name="isOpen">Whether the row in which it stands belongs to the player.</param>
    public static void Show(SceneObject cell, GameItemData reward, bool isReached, bool isOpen, bool isTaken)
    {
        ItemKit.SetItemPropData(cell.Find("Icon")!, reward, showItemEffect: false);
        cell.SetButtonAction("Icon", () => ViewItemData.ShowPropDetail(reward, isShowUse: false));
        cell.SetText("Name", reward.m_Name);
        cell.SetActive("Light", isReached && isOpen && !isTaken);
        cell.SetActive("Veil", !isReached);
        cell.SetActive("GetMask", isTaken);
        cell.SetActive("Unlock", !isOpen);
    }

    /// <summary>Scrolls a road that goes sideways.</summary>
    /// <param name="place">What comes into the middle, from the road's left end.</param>
    public static void BringToMiddle(ScrollRect road, float place)
    {
        var (view, hidden) = (road.Viewport!.Size.X, road.Content!.Size.X - road.Viewport.Size.X);
        road.NormalizedPosition = road.NormalizedPosition with { X = hidden > 0 ? Math.Clamp((place - view / 2) / hidden, 0, 1) : 0 };
    }
}
