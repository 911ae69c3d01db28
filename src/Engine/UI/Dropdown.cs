using System.Numerics;

namespace Ginkgo;

/// <summary>Chooses one of several texts from a list that opens below it.</summary>
/// <remarks>
/// The list is a child "Dropdown List", copied from the hidden <see cref="Template"/> and there only while it is open.
/// Its rows lie in "Viewport/Content", behind the hidden pattern from which they are copied: a toggle with a text "Item Label".
/// </remarks>
public class Dropdown : Control, IPointerClick, IFocusable
{
    const string ListName = "Dropdown List", ContentPath = "Viewport/Content", LabelName = "Item Label";

    /// <summary>Whatever lies around the dropdown, the open list lies above it.</summary>
    const int ListOrder = 10_000;

    const float WiderThanWindows = 10_000;

    string[] options = [];
    int current;
    SceneObject? list;

    public ValueEvent<int> OnValueChanged { get; set; } = new();

    public string[] Options
    {
        get => options;
        set
        {
            options = value;
            RefreshShownValue();
        }
    }

    public int Value
    {
        get => current;
        set => Set(value, isTold: true);
    }

    /// <summary>Shows the chosen option.</summary>
    public Text? CaptionText { get; set; }

    /// <summary>The hidden list from which the open one is copied.</summary>
    public RectTransform? Template { get; set; }

    /// <summary>The text in the pattern of the rows.</summary>
    public Text? ItemText { get; set; }

    /// <summary>Points up as long as the list is open.</summary>
    public RectTransform? Arrow { get; set; }

    public bool IsOpen => list.IsAlive();

    public void SetSilently(int value) => Set(value, isTold: false);

    public void AddOptions(IEnumerable<string> added) => Options = [.. options, .. added];

    public void ClearOptions()
    {
        current = 0;
        Options = [];
    }

    /// <summary>Writes the chosen option into the caption.</summary>
    public void RefreshShownValue() => CaptionText?.Content = current < options.Length ? options[current] : "";

    /// <summary>Only an open list has the player's keys.</summary>
    public bool TakesFocus => IsOpen;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        // The other half of a double click changes nothing, or whoever clicks everything twice would never see the list.
        if (Scene.Current.Input.IsDoubleClick && RectTransform.Rect.Contains(pointer.PositionOn(Transform)))
            return;
        if (!IsOpen && IsUsable)
            Open();
        else
            Close();
    }

    public void OnKey(KeyEvent key)
    {
        if (key.Key is Key.Escape or Key.Enter)
            Close();
    }

    public void OnFocusGained() { }

    public void OnFocusLost() => Close();

    public void Open()
    {
        if (IsOpen || Template == null)
            return;
        Scene.Current.Input.Focus = this;
        list = Template.SceneObject.Clone(Transform);
        list.Name = ListName;
        list.IsActive = true;
        list.AddComponent<Canvas>().SortingOrder = ListOrder;
        AddGround(list.Transform);
        Arrow?.LocalEulerAngles = new(0, 0, 180);
        if (list.Transform.Find(ContentPath) is not RectTransform { ChildCount: > 0 } content)
            return;
        for (var i = 0; i < options.Length; i++)
            AddRow(content, i);
        FitList((RectTransform)list.Transform, content);
    }

    public void Close()
    {
        list?.Destroy();
        list = null;
        Arrow?.LocalEulerAngles = default;
        if (Scene.Current.Input.Focus == this)
            Scene.Current.Input.Focus = null;
    }

    protected internal override void Created()
    {
        base.Created();
        RefreshShownValue();
    }

    protected internal override void Hidden()
    {
        Close();
        base.Hidden();
    }

    /// <summary>Takes the presses beside the list for the dropdown: they close it, and nothing else.</summary>
    void AddGround(Transform open)
    {
        var opened = Scene.Current.Time.RealNow;
        var ground = new SceneObject("Ground", open, hasRect: true).AddComponent<Image>();
        ground.Color = Color.Clear;
        ground.RectTransform.SizeDelta = new(WiderThanWindows);
        ground.Transform.SetAsFirstSibling();
        // A press that slips is a drag: it would move the list, and leave it open.
        // At first it is the other half of a double click, which leaves it open whether it slips or not.
        ground.SceneObject.AddComponent<EventTrigger>().Add(EventTriggerType.BeginDrag, _ =>
        {
            if (Scene.Current.Time.RealNow - opened >= InputState.DoubleClick)
                Close();
        });
    }

    void AddRow(RectTransform content, int index)
    {
        var row = content.GetChild(0).SceneObject.Clone(content);
        row.Name = $"Item {index}";
        row.IsActive = true;
        row.Find<Text>(LabelName)?.Content = options[index];
        if (row.GetComponent<Toggle>() is not { } toggle)
            return;
        toggle.SetSilently(index == current);
        toggle.OnValueChanged.Add(_ =>
        {
            Close();
            Value = index;
        });
    }

    /// <summary>A list of few rows is no longer than they need, and one without room below opens upwards.</summary>
    void FitList(RectTransform open, RectTransform content)
    {
        var spare = ((RectTransform)content.Parent!).Size.Y - content.Size.Y;
        if (spare > 0)
            open.ResizeHeight(open.Size.Y - spare);
        var lowest = Scene.Current.Screen.FromWorld(open.ToWorld(new(open.Rect.Min, 0))).Y;
        var gap = RectTransform.Rect.Y - open.LocalPosition.Y - open.Rect.Top;
        if (lowest < 0)
            open.AnchoredPosition += new Vector2(0, open.Size.Y + RectTransform.Size.Y + 2 * gap);
    }

    void Set(int value, bool isTold)
    {
        // A template may give the value before the options.
        if (HasObject && SceneObject.IsAwake)
            value = Math.Clamp(value, 0, Math.Max(0, options.Length - 1));
        if (value == current)
            return;
        current = value;
        RefreshShownValue();
        if (isTold)
            OnValueChanged.Invoke(value);
    }
}
