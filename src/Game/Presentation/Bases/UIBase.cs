namespace Game;

/// <summary>The mark on a template that says which class its screen has and on which layer it stands.</summary>
public sealed class UIBase : Component
{
    public UILV LV { get; set; }

    /// <summary>The screen's class, by its full name.</summary>
    public string ILClassName { get; set; } = "";

    public bool DestroyOnLoadScene { get; set; } = true;

    protected override void Created()
    {
        if (ILClassName.Length > 0)
            SceneObject.AddComponent(ILClassName);
    }
}
