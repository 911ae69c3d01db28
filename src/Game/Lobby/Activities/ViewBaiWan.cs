/*
 * Runs the window of a quiz: a countdown, panels of rules and ranks, and the player's gold and
 * jewels. The clock stands still until ReckonTime is called; from then on EachFrame draws the time
 * left and stops by itself at zero.
 */
namespace Game.Hall;

/// <summary>茶樓問答: a question, and twenty seconds to think.</summary>
public sealed class ViewBaiWan : IL_UIBase, IWindow
{
    const float Seconds = 20;

    const string Event = "ActivityBg/ActivityStart";

    bool isReckonTime;
    /// <summary>
    /// The scene's time at the last start; it means something just while isReckonTime is set.
    /// </summary>
    double time;

    /// <summary>Starts the clock, also one that runs.</summary>
    public void ReckonTime() => (isReckonTime, time) = (true, Scene.Current.Time.Now);

    public void OnBackKey() => GoOut(mask: null);

    protected override void Started()
    {
        PlayerManager.Listen(this, (_, _) => RefreshPlayerData());
        RegistRules("LeftTop/Tip", "Introduce");
        RegistRules("Rank/rankButton", "RankPanel");
        RegistButtonAction("RankPanel/Board/back", () => SetActive(SceneObject, "RankPanel", false));
        RegistButtonAction("RightTop/Gold/Add", () => ScreenManager.Instance.CreateMenu(UIPath.UI_StoreSystem));
        RegistButtonAction("RightTop/Diamond/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Diamond));
        RefreshPlayerData();
    }

    protected override void EachFrame()
    {
        if (!isReckonTime)
            return;
        // Started at 100, the clock shows 15 at 105 and the ring is three quarters full. The floor
        // of 0 keeps a late frame from showing less.
        var left = Math.Max(0, time + Seconds - Scene.Current.Time.Now);
        SetPlainText($"{Event}/Time", left.ToString("0"));
        SceneObject.SetImageSlider($"{Event}/Ring", (float)left / Seconds);
        // Cleared after drawing, so the last frame still puts 0 and an empty ring on view.
        isReckonTime = left > 0;
    }

    void RefreshPlayerData()
    {
        SetPlainText("RightTop/Gold/Number", Tool.NumberToUint(LocalPlayerData.money));
        SetPlainText("RightTop/Diamond/Number", Tool.NumberToUint(LocalPlayerData.player?.Jewel ?? 0));
    }
}
