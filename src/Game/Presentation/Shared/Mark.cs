namespace Game;

/// <summary>A red dot that shows by itself while something waits. Managers say what the names mean.</summary>
public sealed class Mark : Component
{
    static readonly Dictionary<string, Func<bool>> meanings = [];
    static readonly List<Mark> marks = [];

    /// <summary>What the dot stands for.</summary>
    public string For { get; set; } = "";

    /// <summary>Says when the dots of this name show; it is asked after every change that a manager tells.</summary>
    public static void Means(string name, Func<bool> waits) => meanings[name] = waits;

    /// <summary>Whether something of this name waits; for dots that sum up others.</summary>
    public static bool Shows(string name) => meanings.TryGetValue(name, out var waits) && waits();

    /// <summary>For changes that no manager tells.</summary>
    public static void LookAgain()
    {
        foreach (var mark in marks.ToArray())
            mark.Look();
    }

    protected override void Created()
    {
        if (!meanings.ContainsKey(For))
            Log.Warning($"{SceneObject.Path}: nobody says what the dot \"{For}\" means");
        marks.Add(this);
        AtEnd(() => marks.Remove(this));
        Look();
    }

    void Look() => SceneObject.IsActive = Shows(For);
}
