namespace Game.Hall;

/// <summary>A step of the tour: the bun says something, then the player is led from one control to the next.</summary>
/// <param name="Window">Where it happens.</param>
/// <param name="Text">What the bun says, by number.</param>
/// <param name="Deed">The control for whose sake the player is led there. Those after it only lead back.</param>
/// <param name="Controls">
/// Where the pointer goes, from the lobby on. A path that ends in "*" means the first button below it,
/// "*UpLvBtn" the first of that name; one behind "if" must show.
/// </param>
public sealed record GuideStep(string Window, int Text, int Deed, params string[] Controls)
{
    /// <summary>What the bun says on the terrace, which is behind the second control, and after the step; 0 for nothing.</summary>
    public int Arrival, Praise;

    /// <summary>Stands for places that depend on what the player has: a companion's cell, and the slot for a free skill card.</summary>
    public const string Companion = "{companion}", Slot = "{slot}";

    public const string Lobby = "UIMainInterface(Clone)", CompanionList = $"{Companions}/Panel/RoleScrollView";

    const int MachineAtDoor = 3;

    const string Companions = "UITrophySystem(Clone)", Page = "UIRolePanel(Clone)", Roles = $"{Lobby}/BaseButton/BaseLayout/Layout/Role";
    const string Slots = $"{Page}/Panel/Right/RoleSkillPanel/SkillScrollView/Viewport/Content";
    const string Feeding = "UIRoleSkillExp(Clone)/Panel", Food = $"{Feeding}/ScrollView/Viewport/Content";
    const string Cells = $"{CompanionList}/Viewport/Content", Back = $"{Companions}/Panel/Back";
    const string Terrace = "UISummon(Clone)/Hub", Pet = "UIPetPanel(Clone)/Panel";

    const string Menu = $"{Lobby}/BaseButton/BaseMenu", Summons = $"{MenuCards}/ZhaoHuan";
    const string CloseMenu = "UILobbyMenu(Clone)/FunctionMenu/BackBtns/Back";
    const string Activities = "UIGameActivitys(Clone)";

    /// <summary>The cards of the lobby's menu; most of them are out of view at first.</summary>
    public const string MenuCards = "UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content";

    /// <summary>The first welcome gift. It belongs to the stage of the first game.</summary>
    public static GuideStep FirstGift => new("UIActionYingBinLi", 2, 2,
        $"{Lobby}/TopRightPart/RewardActivity", $"{Activities}/LabelList/Viewport/Content/YingBinLi_{Gifts?.ActTypeId}",
        $"{Activities}/Pages/UIActionYingBinLi_{Gifts?.ActTypeId}/Panel/Days/1", $"{Activities}/BackButton");

    /// <summary>All steps that follow, in the order in which they are counted from 1.</summary>
    public static readonly GuideStep[] All =
    [
        new("UIEmailSystem", 3, 1, $"{Lobby}/Email", "UIEmailSystem(Clone)/Panel/Btns/GetBtn", "UIEmailSystem(Clone)/Panel/Close"),
        new("UIRolePanel", 4, 2, Roles, $"{Cells}/{Companion}", $"{Page}/Panel/Left/RoleInfoPanel/Apply", $"{Page}/TopLeft/Back", Back),
        new("UIActionNiuDan", 5, 3, Menu, Summons, $"{Terrace}/Lables/JiNengNiuDan",
            "UISummon(Clone)/Pages/JiNengNiuDan/Machine/3/FreeBtn", $"{Terrace}/CloseButton", CloseMenu),
        new("UIRoleSkillChoose", 6, 4, Roles, $"{Cells}/*", $"{Slots}/{Slot}",
            "UIRoleSkillChoose(Clone)/Panel/ScrollView/Viewport/Content/*",
            "UIRoleSkillChoose(Clone)/Panel/Apply if UIRoleSkillChoose(Clone)/Panel/RoleSkill",
            $"{Slots}/*UpLvBtn", $"{Food}/*", $"{Feeding}/Apply if {Food}/cell_1/Select", $"{Feeding}/Close", $"{Page}/TopLeft/Back", Back),
        new("UIPetPanel", 8, 5, $"{Lobby}/BaseButton/BaseLayout/Layout/Pet", $"{Pet}/Bottom/Summon if {Pet}/Bottom/Mark",
            "UIPetSummonPanel(Clone)/Panel/Button/Draws/FreeBtn", "UIPetGetPanel(Clone)/Panel/Detail/FuncBtns/Close",
            "UIPetSummonPanel(Clone)/Panel/Close", $"{Pet}/RolePanel/OnFightBtn", $"{Pet}/Close"),
        new("UISummon", 13, 3, Menu, Summons, $"{Terrace}/Lables/YingLingZhaoHuan_Common",
            "UISummon(Clone)/Pages/YingLingZhaoHuan/Panel/Draws/FreeBtn", $"{Terrace}/CloseButton", CloseMenu)
        {
            Arrival = 14,
            Praise = 15,
        },
    ];

    /// <summary>A companion whom the player can put together from the fragments in the bag.</summary>
    public static Data.RoleData? FindCompanion() => DataManager.Instance.RoleTable.Values.FirstOrDefault(role =>
        !role.create && RoleManager.GetRole(role.id) == null
        && DataManager.Instance.RoleStarTable[1, role.quality] is { } star
        && ItemManager.GetItemNumber(role.suiPianItemId) >= star.upStarNum);

    /// <summary>The welcome gifts as the server lists them: their number is part of the way.</summary>
    static ActivityMessage.ActData? Gifts => ActivityManager.Find(Data.ActivityType.YingBinLi);

    /// <summary>Whether there is something to do: the player has what the bun speaks of.</summary>
    public bool IsPossible => Window switch
    {
        "UIActionYingBinLi" => Gifts != null && ActivityManager.m_MsgNewPlayerSignIn is { Draw: true },
        "UIEmailSystem" => EmailManager.GetMails().Any(mail => EmailManager.HasFujian(mail.Id)),
        "UIRolePanel" => FindCompanion() != null,
        "UIRoleSkillChoose" => SkillCardManager.GetFreeCards().Any(),
        "UIPetPanel" => LocalPlayerData.player?.PetFightId == 0,
        "UIActionNiuDan" => IsFree(MachineAtDoor),
        "UISummon" => IsFree((int)ViewUISummonYingLing.ModelType.COMMON),
        _ => true,
    };

    /// <summary>A machine of which the server hasn't told yet may be free.</summary>
    static bool IsFree(int machine) => EggManager.StateOf(machine) == null || EggManager.IsFree(machine);
}
