namespace Game;

/// <summary>The gallery: all that screens are made of, to be seen and tried out by hand. It says what each control tells.</summary>
public sealed class Gallery : Component
{
    Text? said;

    /// <summary>Opens the gallery by itself. It needs neither a server nor an account.</summary>
    public static SceneObject Open()
    {
        ComponentType.Register(typeof(Gallery).Assembly);
        OpenArchives();
        var canvas = new SceneObject("Canvas", null, hasRect: true).AddComponent<Canvas>();
        return ArchiveTable.Find<Template>("Gallery")!.Create(canvas.Transform);
    }

    /// <summary>Opens what the game would otherwise download first, for whoever looks at templates without a game around them.</summary>
    public static void OpenArchives()
    {
        Scene.Current.ShowsSamples = true;
        ArchiveTable.Open(Path.Combine(Folders.Packed, "Boot"));
        var names = ArchiveTable.Open(Path.Combine(Folders.Packed, "Data"))?.Load<TextAsset>("manifest")?.Text ?? "";
        foreach (var name in names.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            ArchiveTable.Open(Path.Combine(Folders.Packed, name));
    }

    protected override void Started()
    {
        said = SceneObject.Find<Text>("Said");
        foreach (var button in SceneObject.GetComponentsBelow<Button>())
            button.OnClick.Add(() => Say($"按了「{WordsOf(button)}」"));
        foreach (var toggle in SceneObject.GetComponentsBelow<Toggle>())
            toggle.OnValueChanged.Add(isOn => Say($"{(isOn ? "打開" : "收起")}「{WordsOf(toggle)}」"));
        foreach (var slider in SceneObject.GetComponentsBelow<Slider>())
            slider.OnValueChanged.Add(value => Say($"拉到 {value:0%}"));
        foreach (var dropdown in SceneObject.GetComponentsBelow<Dropdown>())
            dropdown.OnValueChanged.Add(value => Say($"挑了「{dropdown.Options[value]}」"));
        foreach (var field in SceneObject.GetComponentsBelow<InputField>())
            field.OnEndEdit.Add(content => Say($"打了「{content}」"));
    }

    static string WordsOf(Control control) => control.Label is Text label ? label.Content : control.Name;

    void Say(string words) => said?.Content = words;
}
