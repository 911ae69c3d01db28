using System.Collections;
using System.Numerics;
using Game.Data;

namespace Game;

/// <summary>The base of every screen: takes its place on a layer, speaks the player's language, and finds its parts by path.</summary>
public abstract class IL_UIBase : IL_MonoBase
{
    /// <summary>The sounds of buttons by their names; all others say "Menu".</summary>
    readonly Dictionary<string, string> buttonTable = new() { ["Back"] = "Close", ["Cancel"] = "Close", ["Close"] = "Close" };

    public UILV LV { get; private set; }

    /// <summary>The object that stands for the whole screen: closing destroys it.</summary>
    public SceneObject Container { get; private set; } = null!;

    /// <summary>Whether the shared dim background shows below this screen.</summary>
    public bool StartToShowBG { get; set; } = true;

    /// <summary>Whether the screen covers what is below it. Asked before a subclass has set any field.</summary>
    public virtual bool NeedEffectBG => true;

    public virtual void Close() => Container.Destroy();

    /// <summary>Sets the screen aside below a window that covers it, or shows it again.</summary>
    protected internal virtual void SetCovered(bool isCovered) => ScreenManager.Instance.SetLayout(Container, !isCovered);

    /// <summary>Gives the <see cref="Container"/> once, when the screen is made; asked before a subclass has set any field.</summary>
    protected virtual SceneObject GetContainer() => SceneObject;

    protected override void Created()
    {
        base.Created();
        // Several screens may share one object, each with a mark of its own.
        if (SceneObject.GetComponents<UIBase>().Find(mark => mark.ILClassName == GetType().FullName) is { } own)
            TakePlace(own);
        SetTextLanguage(SceneObject);
        SceneObject.GetComponentsBelow<UIScrollControl>(withHidden: true).ForEach(list => list.HidePattern());
        Container = GetContainer();
        if (this is IWindow)
            LetClose();
    }

    /// <summary>"Close" and "Back" close a window, unless somebody else gives them something to do.</summary>
    void LetClose()
    {
        foreach (var button in SceneObject.GetComponentsBelow<Button>(withHidden: true).Where(button => button.Name is "Close" or "Back"))
        {
            var close = WithSound(button, Close);
            button.OnClick.Add(() =>
            {
                if (button.OnClick.Count == 1)
                    close();
            });
        }
    }

    void TakePlace(UIBase mark)
    {
        (LV, DestroyOnLoadScene) = (mark.LV, mark.DestroyOnLoadScene);
        if (UIRoot.Instance.LayerOf(LV) is { } layer)
        {
            Transform.SetParent(layer);
            Transform.LocalPosition = Vector3.Zero;
            Transform.LocalRotation = Quaternion.Identity;
            // A screen that doesn't stretch with its layer keeps the size of its template.
            if (RectTransform.AnchorMin != RectTransform.AnchorMax)
                RectTransform.SizeDelta = Vector2.Zero;
        }
        Transform.LocalScale = Vector3.One;
    }

    /// <summary>Adds what a click on the button does.</summary>
    protected void RegistButtonAction(string path, Action action)
    {
        if (SceneObject.Find<Button>(path) is { } button)
            button.OnClick.Add(WithSound(button, action));
    }

    /// <summary>Makes this the only thing that a click on the button does.</summary>
    protected void RegistButtonAction(SceneObject parent, string path, Action action)
    {
        if (parent.Find<Button>(path) is { } button)
            SetButtonAction(parent, path, WithSound(button, action));
    }

    protected void RegistButtonAction(Transform button, Action action) => RegistButtonAction(button.SceneObject, "", action);

    /// <summary>
    /// Adds an action that opens or closes something with each click on the button.
    /// The other half of a double click does neither, or whoever clicks everything twice would never see it open.
    /// </summary>
    protected void RegistSwitchAction(string path, Action action) => RegistButtonAction(path, () =>
    {
        if (!Scene.Current.Input.IsDoubleClick)
            action();
    });

    /// <summary>Lets a button show the rules of the place; a press on these puts them away.</summary>
    /// <param name="rules">They have a "Trigger" above all else.</param>
    protected void RegistRules(string button, string rules)
    {
        RegistButtonSound("Trigger", "Close");
        RegistButtonAction(button, () => SetActive(SceneObject, rules, true));
        RegistButtonAction($"{rules}/Trigger", () => SetActive(SceneObject, rules, false));
    }

    /// <summary>Gives all buttons of this name a sound, unless they have one.</summary>
    protected void RegistButtonSound(string buttonName, string soundName) => buttonTable.TryAdd(buttonName, soundName);

    protected void RegistToggleAction(string path, Action<bool> action) => SceneObject.Find<Toggle>(path)?.OnValueChanged.Add(action);

    /// <summary>Calls back with what stands in the field when the player has finished writing.</summary>
    protected void RegistInputAction(string path, Action<string> action) => SceneObject.Find<InputField>(path)?.OnEndEdit.Add(action);

    public static void SetButtonAction(SceneObject parent, string path, Action action) => parent.SetButtonAction(path, action);

    Action WithSound(Button button, Action action) => () =>
    {
        Globle.AudioManager.PlaySound(buttonTable.GetValueOrDefault(button.Name, "Menu"));
        action();
    };

    /// <summary>
    /// Goes the way out that the player sees: the uppermost of the buttons that sound like closing,
    /// else the mask behind the window where that closes it.
    /// </summary>
    protected void GoOut(SceneObject? mask) => (WayOut ?? mask?.GetComponent<Button>())?.Click();

    /// <summary>
    /// The uppermost of the buttons that sound like closing.
    /// One that does nothing only has the name of such a button, as a pet's picture may.
    /// </summary>
    public Button? WayOut => SceneObject.GetComponentsBelow<Button>().FindLast(button =>
        button.IsUsable && button.OnClick.Count > 0 && buttonTable.GetValueOrDefault(button.Name) == "Close");

    /// <summary>Sets one of the game's own texts: tags in it count, and it is translated.</summary>
    public void SetText(string path, string content) => SetText(SceneObject, path, content);

    public static void SetText(SceneObject parent, string path, string content) => parent.SetText(path, content);

    /// <summary>Sets what a person or a server has written: tags are words like any others, and nothing is translated.</summary>
    public void SetPlainText(string path, string content) => SetPlainText(SceneObject, path, content);

    public static void SetPlainText(SceneObject parent, string path, string content) => parent.SetPlainText(path, content);

    public static void SetTextColor(SceneObject parent, string path, Color color) => parent.SetTextColor(path, color);

    public static void SetImage(SceneObject parent, string path, string sprite, bool resize = false, string neutral = "") =>
        parent.SetImage(path, sprite, resize, neutral);

    public static void SetImageColor(SceneObject parent, string path, Color color) => parent.SetImageColor(path, color);

    public static void SetImageSlider(SceneObject parent, string path, float value) => parent.SetImageSlider(path, value);

    public static void SetImageSize(SceneObject parent, string path, Vector2 size) => parent.SetImageSize(path, size);

    public static void SetHitImageAlpha(SceneObject parent, string path, float alpha) => parent.SetHitImageAlpha(path, alpha);

    public static void SetActive(SceneObject parent, string path, bool active) => parent.SetActive(path, active);

    /// <summary>Lets a part appear or vanish within <paramref name="seconds"/>.</summary>
    public void SetCanvasAlpha(SceneObject parent, string path, bool isShow, float seconds)
    {
        if (parent.Find<CanvasGroup>(path) is { } group)
            StartILRoutine(Fade(group, isShow, seconds));
    }

    protected static IEnumerator Fade(CanvasGroup group, bool isShow, float seconds)
    {
        var (from, to) = isShow ? (0f, 1f) : (1f, 0f);
        for (var passed = 0f; passed < seconds && group.IsAlive(); passed += Scene.Current.Time.Delta)
        {
            group.Alpha = float.Lerp(from, to, passed / seconds);
            yield return null;
        }
        group.Alpha = to;
    }

    /// <summary>Keeps the player from clicking anything for so many seconds.</summary>
    public static void CreateUIMask(float destroyTime)
    {
        var mask = AssetManage.Instance.LoadSceneObject("UIMask")?.Transform;
        mask?.SetParent(UIRoot.Instance.LV3);
        mask?.After(destroyTime, mask.SceneObject.Destroy);
    }

    /// <summary>Puts labels, choices and pictures with words below an object, hidden ones too, into the player's language.</summary>
    public static void SetTextLanguage(SceneObject parent)
    {
        foreach (var image in parent.GetComponentsBelow<Image>(withHidden: true))
            image.Sprite = AssetManage.InScript(image.Sprite);
        foreach (var label in parent.GetComponentsBelow<Text>(withHidden: true))
            Translate(label);
        foreach (var choice in parent.GetComponentsBelow<Dropdown>(withHidden: true))
            choice.Options = [.. choice.Options.Select(Tool.GetFont)];
    }

    public static string GetText(StringData text) => Config.TextLanguage switch
    {
        2 => text.english,
        3 => text.japan,
        _ => TextLanguage.Choose(text.china1, text.china2),
    };

    internal static void Translate(Text label)
    {
        // Tags are off where people or servers have written: their words are nobody's to translate.
        if (!label.IsRich || label.Content.Length == 0)
            return;
        var texts = Config.TextLanguage == TextLanguage.Simplified ? DataManager.Instance.StringTableF : DataManager.Instance.StringTable;
        if (texts.TryGetValue(label.Content, out var text))
            (label.Content, label.IsSample) = (GetText(text), label.IsSample);
    }
}
