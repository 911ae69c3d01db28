/*
 * Shows a scrolled strip of trophy steps and claims their rewards. Created subscribes to both
 * answers before Started sends the request, and the first answer fills taken and most, sets the
 * scroll and raises isInitData. From then on EachFrame makes the steps near the view, placed by
 * RoadMap and drawn by TrophyStep. A press on a step comes back through Claim, and its answer adds
 * to taken and redraws the steps that exist. Counted decides which steps are open, while bar and
 * scroll go by Now.
 */
namespace Game.Hall;

/// <summary>Shows what trophies bring: a strip of steps, of which each gives its reward once. The most ever held count.</summary>
public class ViewFinchGodRoad : PopWindowBase
{
    const string Strip = "Panel/Honor/Viewport/Content";

    /// <summary>So many steps on each side of the first one in view are there, and more in wide windows.</summary>
    const int InitRange = 6;

    readonly RoadMap map = new([.. DataManager.Instance.RoleGloryTable.Keys]);
    /// <summary>
    /// Keyed by the trophies a step needs, not by its index.
    /// </summary>
    readonly Dictionary<int, TrophyStep> points = [];
    readonly HashSet<int> taken = [];

    RectTransform content = null!;
    /// <summary>
    /// 0 until the first answer, so that Counted equals Now up to then.
    /// </summary>
    long most;
    bool isInitData;

    /// <summary>What the statistics call gifts from here.</summary>
    protected virtual string Reason => "獎盃之路";

    /// <summary>The trophies that open steps.</summary>
    protected virtual long Counted => Math.Max(most, Now);

    protected static long Now => LocalPlayerData.player?.TotalTrophyNum ?? 0;

    protected override void Created()
    {
        base.Created();
        content = SceneObject.Find<RectTransform>(Strip)!;
        Receive<PlayerMessage.GetPlayerGloryResp_1011>(GetPlayerGlory);
        Receive<PlayerMessage.DrawPlayerGloryResp_1012>(RecPlayerGlory);
    }

    protected override void Started()
    {
        base.Started();
        content.ResizeWidth(map.Length);
        ShowCup("CurrentCup", Now);
        ShowCup("HistroyCup", Now);
        SetBar(map.BarFor(Now));
        NetControl.Request(new PlayerMessage.GetPlayerGloryReq_1011());
    }

    /// <summary>Steps are made when they come near, and stay.</summary>
    protected override void EachFrame()
    {
        // Before the first answer neither the scroll nor the taken steps are known; once each step
        // exists there is nothing left to do.
        if (!isInitData || points.Count == map.Steps.Count)
            return;
        // Content moves left as one scrolls: at X -1000 first is 5, so in a window 1000 wide
        // indices 0 to 11 are made.
        var first = (int)(-content.AnchoredPosition.X / RoadMap.Interval);
        var inView = (int)(((RectTransform)content.Parent!).Size.X / RoadMap.Interval) + 1;
        var last = Math.Min(first + Math.Max(InitRange, inView), map.Steps.Count - 1);
        for (var index = Math.Max(first - InitRange, 0); index <= last; index++)
            AddPoint(index);
    }

    void AddPoint(int index)
    {
        var honour = map.Steps[index];
        if (points.ContainsKey(honour))
            return;
        var pattern = content.Find("Steps/Item")!.SceneObject;
        var step = new TrophyStep(pattern.Clone(pattern.Transform.Parent), DataManager.Instance.RoleGloryTable[honour]);
        step.Fill(map.PlaceOf(index), Claim);
        step.Show(Counted, taken);
        points.Add(honour, step);
    }

    void Claim(int honour, Button? button)
    {
        if (honour <= Counted && !taken.Contains(honour))
            Pending.Send<PlayerMessage.DrawPlayerGloryResp_1012>(new PlayerMessage.DrawPlayerGloryReq_1012 { GloryNum = honour }, button);
    }

    void GetPlayerGlory(PlayerMessage.GetPlayerGloryResp_1011 answer)
    {
        taken.UnionWith(answer.GloryNum);
        most = answer.MaxGloryNum;
        ShowCup("HistroyCup", Counted);
        // Only the first answer scrolls, so later ones leave the player's place alone. With no
        // trophies ScrollFor gives 470, which is cut to 0 to keep the strip at its left edge; a
        // waiting step at index 4 gives 470 - 1000 = -530.
        if (!isInitData)
            content.AnchoredPosition = new(MathF.Min(0, map.ScrollFor(Now, taken)), content.AnchoredPosition.Y);
        isInitData = true;
        ShowSteps();
    }

    void RecPlayerGlory(PlayerMessage.DrawPlayerGloryResp_1012 answer)
    {
        taken.Add(answer.GloryNum);
        ShowSteps();
        var rewards = ItemKit.TranslateItemsData(DataManager.Instance.RoleGloryTable.GetValueOrDefault(answer.GloryNum)?.rewardJson ?? "");
        PWTool.ShowAwards(rewards);
        SDKMessager.ResourcesChange(isRec: true, isRefreshData: false, Reason, rewards);
    }

    void ShowSteps()
    {
        foreach (var step in points.Values)
            step.Show(Counted, taken);
    }

    void ShowCup(string place, long trophies)
    {
        if (SceneObject.Find($"Panel/{place}") is not { } shown)
            return;
        SetText(shown, "Value", trophies.ToString());
        TrophyCup.Show(shown.Find("Cup")!, trophies);
    }

    void SetBar(float width)
    {
        SetActive(SceneObject, $"{Strip}/Slider", width > 0);
        SceneObject.Find<RectTransform>($"{Strip}/Slider")?.ResizeWidth(width);
    }
}
