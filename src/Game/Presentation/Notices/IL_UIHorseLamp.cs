using System.Numerics;

namespace Game;

/// <summary>
/// Lets news run across the lobby, one line behind the other. It comes with the first line and goes after the last. While a window
/// stands over the lobby it waits, so that it covers nothing and nobody reads what they have drawn before they see it.
/// </summary>
public sealed class IL_UIHorseLamp : IL_UIBase
{
    /// <summary>Canvas units a second.</summary>
    const float Speed = 100;
    const float Gap = 100;
    const float Rest = 1;

    /// <summary>More lines than these are old by the time they would come.</summary>
    const int MostWaiting = 10;

    /// <summary>How often it looks whether the lobby is covered.</summary>
    const float LookEvery = .2f;

    static IL_UIHorseLamp? current;

    readonly Queue<string> msgList = [];
    readonly List<Text> moving = [];
    RectTransform m_Root = null!;
    SceneObject m_Template = null!;
    float timer;
    bool isFolded;

    public override bool NeedEffectBG => false;

    /// <summary>The lobby is a window itself.</summary>
    static bool IsLobbyCovered => SceneManage.Instance.nextScene == SceneManage.Hall
        && HitSceenEffect.FindWindow() is Component { Name: not $"{UIPath.UI_MainInterface}(Clone)" };

    /// <summary>The one marquee, which everybody shares.</summary>
    public static IL_UIHorseLamp? Instance =>
        current.IsAlive() ? current : current = GetILComponent<IL_UIHorseLamp>(AssetManage.Instance.LoadSceneObject("UIHorseLamp"));

    /// <summary>Shows a line so many times, ten at most.</summary>
    public void AddMsg(string msg, int fre)
    {
        timer = 0;
        for (var left = Math.Clamp(fre, 1, 10); left > 0; left--)
        {
            if (moving.Count == 0 || Place(moving[^1]) < moving[^1].PreferredWidth)
                CreateMsgItem(msg);
            else if (msgList.Count < MostWaiting)
                msgList.Enqueue(msg);
        }
    }

    protected override void Created()
    {
        base.Created();
        Name = "UIHorseLamp";
        m_Root = SceneObject.Find<RectTransform>("Content/Root")!;
        m_Template = m_Root.FindChild("Item")!.SceneObject;
        Every(LookEvery, () => isFolded = IsLobbyCovered, first: 0);
    }

    protected override void Started() => Transform.SetAsLastSibling();

    protected override void EachFrame()
    {
        if (SceneManage.Instance.nextScene is SceneManage.Login or SceneManage.Fight)
        {
            SceneObject.Destroy();
            return;
        }
        Transform.LocalScale = new(1, HotMain.isScreenShot || isFolded ? 0 : 1, 1);
        if (isFolded)
            return;

        foreach (var line in moving)
            line.RectTransform.AnchoredPosition -= new Vector2(Speed * Scene.Current.Time.Delta, 0);
        if (moving.Count > 0 && Place(moving[^1]) <= -moving[^1].PreferredWidth && msgList.TryDequeue(out var next))
            CreateMsgItem(next);
        while (moving.Count > 0 && Place(moving[0]) < -moving[0].PreferredWidth - m_Root.Size.X)
        {
            moving[0].SceneObject.Destroy();
            moving.RemoveAt(0);
        }

        if (moving.Count == 0)
            timer += Scene.Current.Time.Delta;
        if (timer > Rest)
            SceneObject.Destroy();
    }

    /// <summary>Puts a line behind the last one, or at the strip's right end if that is further.</summary>
    void CreateMsgItem(string msg)
    {
        var begin = moving.Count == 0 ? 0 : MathF.Max(0, Place(moving[^1]) + moving[^1].PreferredWidth + Gap);
        var line = m_Template.Clone(m_Root);
        SetText(line, "", msg);
        ((RectTransform)line.Transform).AnchoredPosition = new(begin, 0);
        line.IsActive = true;
        moving.Add(line.GetComponent<Text>()!);
    }

    /// <summary>Where the line begins, counted from the strip's right end.</summary>
    static float Place(Text line) => line.RectTransform.AnchoredPosition.X;
}
