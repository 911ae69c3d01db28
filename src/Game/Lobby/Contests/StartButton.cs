namespace Game.Hall;

/// <summary>The large button that leads to a table. One that is closed can be pressed, too: it tells why.</summary>
static class StartButton
{
    public static void Show(SceneObject button, bool isOpen)
    {
        button.SetImage("", isOpen ? "btn-start" : "btn-disabled");
        var label = button.Find<Text>("Text")!;
        // On red lacquer all words have one colour.
        (label.Tones, label.Color) = (null, Color.Parse(isOpen ? "#FFF6E3" : "#7D7666"));
        label.Shadow = isOpen ? new(Color.Parse("#5A10078C"), new(0, -1.5f)) : null;
    }
}
