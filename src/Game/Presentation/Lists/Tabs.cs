namespace Game;

/// <summary>Lets the player choose one of several contents: each button right below is a tab. "Select" shows on the chosen one.</summary>
public sealed class Tabs : Component
{
    Action<string>? show;

    /// <summary>Holds the pages that are only seen with the tab of their name; whatever else is in there stays.</summary>
    public Transform? Pages { get; set; }

    /// <summary>Asked before the player gets another tab; whoever refuses says why.</summary>
    public Func<string, bool>? Allows { get; set; }

    /// <summary>The name of the chosen tab; empty as long as there is none.</summary>
    public string Chosen { get; private set; } = "";

    IEnumerable<Button> All => Transform.Children.ToArray().Select(child => child.GetComponent<Button>()).OfType<Button>();

    /// <summary>Shows the chosen tab, else the first that can be seen, and from now on whichever the player presses.</summary>
    /// <param name="show">Fills what belongs to the tab of this name.</param>
    public void Open(Action<string> show)
    {
        this.show = show;
        foreach (var tab in All)
        {
            tab.OnClick.RemoveAll();
            tab.OnClick.Add(() => Press(tab.Name));
        }
        var seen = All.Where(tab => tab.SceneObject.IsActive).Select(tab => tab.Name).ToArray();
        Show(seen.Contains(Chosen) ? Chosen : seen.FirstOrDefault(""));
    }

    /// <summary>Does what a press on the tab does. Before <see cref="Open"/> it says where to begin.</summary>
    public void Choose(string name)
    {
        if (show == null)
            Chosen = name;
        else if (name != Chosen && Allows?.Invoke(name) != false)
            Show(name);
    }

    /// <summary>Lets the player press the chosen tab again, since what belongs to it hasn't come.</summary>
    public void AskAgain() => Chosen = "";

    void Press(string name)
    {
        Globle.AudioManager.PlaySound("Menu");
        Choose(name);
    }

    void Show(string name)
    {
        Chosen = name;
        foreach (var tab in All)
        {
            tab.SceneObject.Find<Transform>("Select")?.SceneObject.IsActive = tab.Name == name;
            Pages?.FindChild(tab.Name)?.SceneObject.IsActive = tab.Name == name;
        }
        if (name != "")
            show!(name);
    }
}
