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

    /// <summary>Scrolls a road that goes sideways: a level comes into the middle of its view, which has room for whole ones.</summary>
    /// <param name="width">How wide a level is.</param>
    public static void BringToMiddle(ScrollRect road, int level, float width)
    {
        var (view, hidden) = (road.Viewport!.Size.X, road.Content!.Size.X - road.Viewport.Size.X);
        var begin = (level - 1 - MathF.Floor(view / width / 2)) * width;
        road.NormalizedPosition = road.NormalizedPosition with { X = hidden > 0 ? Math.Clamp(begin / hidden, 0, 1) : 0 };
    }
}
