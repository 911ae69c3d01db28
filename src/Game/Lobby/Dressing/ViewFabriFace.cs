/*
 * Runs the appearance pages on a screen of their own, one page at a time, over the data that
 * ViewFabriMain holds. Created fills the pages and listens to the room, Started binds the buttons
 * and opens the face page, and Open swaps pages from then on. The way out depends on IsCreating:
 * role creation gets the worn hair back, while the dressing room gets its counters and the hidden
 * editor back. Both ways end by destroying this screen.
 */
using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>
/// The mirror: shape, colours and hair without anything else around. Whoever makes a role gets it, and goes on to the
/// name from here; from the dressing room it leads back there, where its changes wait to be saved.
/// </summary>
public sealed class ViewFabriFace : IL_UIBase, IWindow
{
    readonly Dictionary<MenuType, FabricateNormalView> pages = [];
    ViewFabriMenu? m_Menu;
    MenuType m_SelectType;

    public override bool NeedEffectBG => false;

    static ViewFabriMain Room => ViewFabriMain.Instance!;

    static UISelectRole RoleCreation => ViewFabriMain.RoleCreation;

    SceneObject Menu => SceneObject.Find("Panel/LeftPanel/MainMenu")!;

    /// <summary>Shows the mirror in place of the editor.</summary>
    public void EnterDressup(ViewFabriMenu menu)
    {
        // Kept so that OnClose can show the editor again; it stays null while a role is made,
        // since nobody calls EnterDressup then.
        m_Menu = menu;
        menu.SceneObject.IsActive = false;
    }

    public void OnBackKey() => GoOut(null);

    protected override void Created()
    {
        base.Created();
        var isCreating = ViewFabriMain.IsCreating;
        SetActive(SceneObject, "Panel/ContinueBtn", isCreating);
        SetActive(SceneObject, "Panel/Save", !isCreating);
        // The dressing room has its own list of voices.
        SetActive(Menu, "Voice", isCreating);
        SetText("Panel/Title", isCreating ? "自訂外貌" : "照鏡");
        AppearancePanels.Add(pages,
            Transform.Find("Panel/PropertyPanel")!, SceneObject.Find("Panel/Tools")!, Transform.Find("Panel/LeftPanel/VoiceSubMenu")!);
        Room.ShowCounters(false);
        Room.Changed += RefreshSave;
        // The room may be gone before the mirror, and Instance is null then.
        AtEnd(() => ViewFabriMain.Instance?.Changed -= RefreshSave);
    }

    protected override void Started()
    {
        foreach (var entry in AppearancePanels.Entries(Menu))
        {
            RegistButtonAction(entry, () =>
            {
                // The name of the entry's object must be a name of MenuType, or Enum.Parse throws,
                // and that type needs a page in the dictionary.
                Open(Enum.Parse<MenuType>(entry.Name));
                if (ViewFabriMain.IsCreating)
                    SDKMessager.GameEvent($"create_character_{entry.Name}");
            });
        }
        RegistButtonAction("Panel/Save", Room.Saving.OnSave);
        RegistButtonAction("Panel/ContinueBtn", OnContinueClick);
        RegistButtonAction("Panel/Close", OnClose);
        // Changed runs only at the next change, so the button needs its first state from here.
        RefreshSave();
        Open(MenuType.Face);
    }

    void RefreshSave() => SceneObject.SetOpen("Panel/Save", Room.HasChanges);

    void Open(MenuType type)
    {
        if (type == m_SelectType)
            return;
        // Before the first call no page is open, and there is nothing to hide.
        if (m_SelectType != MenuType.None)
            pages[m_SelectType].Hide();
        m_SelectType = type;
        AppearancePanels.Mark(Menu, type);
        pages[type].Show();
    }

    void OnContinueClick()
    {
        RoleCreation.ContinueCreateName(Hair());
        SceneObject.Destroy();
    }

    void OnClose()
    {
        if (ViewFabriMain.IsCreating)
        {
            RoleCreation.OnFaceBackClick(Hair());
            SDKMessager.GameEvent(SDKEventType.create_character_back);
        }
        else
        {
            Room.ShowCounters(true);
            m_Menu?.SceneObject.IsActive = true;
            // The editor still has PinchFace as its selected type, so this call is not dropped as
            // a repetition and opens the wardrobe afresh.
            m_Menu?.SetInitMenu(MenuType.ClothesPress);
        }
        SceneObject.Destroy();
    }

    /// <summary>
    /// The query is lazy: it reads the room's clothes when the receiver goes through it, not when
    /// it is handed over.
    /// </summary>
    static IEnumerable<ClothMsg> Hair() => Room.ClothData.Where(cloth => cloth.Type == ClothType.Hair);
}
