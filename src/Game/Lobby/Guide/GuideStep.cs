namespace Game.Hall;

/// <summary>A step of the tour: the bun says something, then the player is led from one control to the next.</summary>
/// <param name="Window">Without this window there is nothing to show yet.</param>
/// <param name="Text">What the bun says, by number.</param>
/// <param name="Controls">Where the pointer goes. A path that ends in "*" means the first button below it.</param>
public sealed record GuideStep(string Window, int Text, params string[] Controls)
{
    /// <summary>Begins what isn't a control but a page of the terrace, which opens by itself.</summary>
    public const string Terrace = "terrace:";

    const string Lobby = "UIMainInterface(Clone)", Companions = "UITrophySystem(Clone)", Companion = "UIRolePanel(Clone)";
    const string FirstCompanion = $"{Companions}/Panel/RoleScrollView/Viewport/Content/*", Roles = $"{Lobby}/BaseButton/BaseLayout/Layout/Role";
    const string Back = $"{Companions}/Panel/Back", Leave = "UISummon(Clone)/Hub/CloseButton", Pet = "UIPetPanel(Clone)/Panel";

    /// <summary>All steps that follow the first game, in the order in which they are counted from 1.</summary>
    public static readonly GuideStep[] All =
    [
        new("UIEmailSystem", 3, $"{Lobby}/Email", "UIEmailSystem(Clone)/Panel/Btns/GetBtn", "UIEmailSystem(Clone)/Panel/Close"),
        new("UIRolePanel", 4, Roles, FirstCompanion, $"{Companion}/Panel/Left/RoleInfoPanel/Apply", $"{Companion}/TopLeft/Back", Back),
        new("UIActionNiuDan", 5, Roles, $"{Terrace}{nameof(ViewSummon.SummonType.JiNengNiuDan)}", "UISummon(Clone)/Pages/JiNengNiuDan/Machine/3/FreeBtn", Leave, Back),
        new("UIRoleSkillChoose", 6, Roles, FirstCompanion, $"{Companion}/Panel/Right/RoleSkillPanel/SkillScrollView/Viewport/Content/*",
            "UIRoleSkillChoose(Clone)/Panel/ScrollView/Viewport/Content/*", "UIRoleSkillChoose(Clone)/Panel/Apply", $"{Companion}/TopLeft/Back", Back),
        new("UIPetPanel", 8, $"{Lobby}/BaseButton/BaseLayout/Layout/Pet", $"{Pet}/Bottom/Summon", "UIPetSummonPanel(Clone)/Panel/Button/Draws/FreeBtn",
            "UIPetGetPanel(Clone)/Panel/Detail/FuncBtns/Close", "UIPetSummonPanel(Clone)/Panel/Close", $"{Pet}/RolePanel/OnFightBtn", $"{Pet}/Close"),
        new("UISummon", 13, Roles, $"{Terrace}{nameof(ViewSummon.SummonType.YingLingZhaoHuan_Common)}", "UISummon(Clone)/Pages/YingLingZhaoHuan/Panel/Draws/FreeBtn", Leave, Back),
    ];
}
