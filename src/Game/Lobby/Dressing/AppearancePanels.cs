namespace Game.Hall;

/// <summary>
/// The pages on which a figure gets its shape, its colours, its hair and its voice.
/// The editor of the dressing room and the mirror have the same.
/// </summary>
static class AppearancePanels
{
    /// <param name="properties">Made from the template "PropertyPanel".</param>
    /// <param name="tools">Made from the template "Tools".</param>
    /// <param name="voices">Made from the template "VoiceSubMenu".</param>
    public static void Add(Dictionary<MenuType, FabricateNormalView> pages, Transform properties, SceneObject tools, Transform voices)
    {
        var colors = new ColorTools(tools);
        foreach (var type in (MenuType[])[MenuType.Face, MenuType.Eye, MenuType.Body, MenuType.Leg])
            pages[type] = new PropertyMenu(properties, type, colors);
        pages[MenuType.Hair] = new HairMenu(properties, colors);
        pages[MenuType.Voice] = new VoiceMenu(voices);
    }

    /// <summary>The buttons of a menu made from the template "FigureMenu".</summary>
    public static Transform[] Entries(SceneObject menu) => [.. menu.Transform.Children];

    /// <summary>Marks the button of the page that is open.</summary>
    public static void Mark(SceneObject menu, MenuType type)
    {
        foreach (var entry in Entries(menu))
        {
            entry.SceneObject.SetActive("Select", entry.Name == $"{type}");
            entry.SceneObject.SetActive("Label", entry.Name != $"{type}");
        }
    }
}
