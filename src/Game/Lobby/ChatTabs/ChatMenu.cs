namespace Game.Hall;

/// <summary>The small menus over a window, of which one shows at a time. A button "Close" lies behind it and takes it away.</summary>
public sealed class ChatMenu
{
    const string CloseButton = "Close";

    readonly SceneObject m_MenuRoot;

    public ChatMenu(SceneObject menuTrans)
    {
        m_MenuRoot = menuTrans;
        foreach (var button in menuTrans.GetComponentsBelow<Button>(withHidden: true))
            button.OnClick.Add(CloseMenu);
        CloseMenu();
    }

    public SceneObject? SelectedMenu { get; private set; }

    /// <summary>Shows the menus of this name, and no others. The one that is chosen begins in the middle.</summary>
    public ChatMenu SetChatWindowInfo(string menuType)
    {
        SelectedMenu = null;
        foreach (var menu in m_MenuRoot.Transform.Children.ToArray().Where(menu => menu.Name != CloseButton))
        {
            menu.SceneObject.IsActive = menu.Name == menuType;
            if (menu.SceneObject.IsActive)
                SelectedMenu = menu.SceneObject;
        }
        SelectedMenu?.Transform.LocalPosition = default;
        m_MenuRoot.SetActive(CloseButton, SelectedMenu != null);
        return this;
    }

    public void CloseMenu() => SetChatWindowInfo("");
}
