/*
 * Shows the donation tab or the buildings tab, and asks the server to raise a building.
 * ShowBuildings fills one row per building through UpSkillInfo, which compares the table row of
 * the present level with that of the next. A press goes to UpAssocSkillHandle, which checks
 * everything again with current data before it sends. The answer isn't handled here, so the rows
 * change only when the tab is shown again.
 */
using System.Text.RegularExpressions;
using Game.Data;

namespace Game.Hall;

/// <summary>What members build: gifts for all, and houses that help everybody at the card table.</summary>
sealed partial class AssociationBuildings
{
    /// <summary>
    /// The place in the array is the building's id, and the first entry only shifts the rest so
    /// that 1 is the pavilion. An id beyond 4 finds no name.
    /// </summary>
    static readonly string[] pictures = ["", "pavilion", "study", "garden", "tower"];

    readonly ViewAssociationDetail window;
    readonly SceneObject page;
    readonly DonationRows donations;

    public AssociationBuildings(ViewAssociationDetail window)
    {
        (this.window, page) = (window, window.Page("Skill"));
        donations = new(page.Find("Pages/Donate")!);
    }

    /// <summary>
    /// Only the first run of digits in a script counts. A script whose first number is 250 is shown
    /// by ValueOf as 2.5%, and one without digits, or no skill at all, as 0%.
    /// </summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Number { get; }

    AssociationMessage.MsgAssociation Data => window.m_AssociationData!;

    public void Open() => page.Find<Tabs>("Lables")!.Open(tab =>
    {
        if (tab == "Donate")
            donations.Show();
        else
            ShowBuildings();
    });

    void ShowBuildings()
    {
        // Buildings without a table row for their present level are left out below, which is what
        // lets UpSkillInfo rely on that row.
        page.SetPlainText("Pages/Jineng/Gold/Value", Tool.NumberToUint(Data.Funds));
        Rows.Fill(page.Find("Pages/Jineng/Scroll View")!,
            Data.MsgAssociationBuilding.Where(building => RowOf(building.Id, building.Level) != null), UpSkillInfo);
    }

    static AssociationBuildingData? RowOf(int id, int level) =>
        DataManager.Instance.associationBuildingTable.GetValueOrDefault(id)?.GetValueOrDefault(level);

    static SkillData? SkillOf(AssociationBuildingData building) => DataManager.Instance.SkillTable.GetValueOrDefault(building.skillId);

    void UpSkillInfo(AssociationMessage.MsgAssociationBuilding building, SceneObject row)
    {
        var now = RowOf(building.Id, building.Level)!;
        // Null at the highest level. The value, the need and the price are then hidden, and the
        // button shows its text instead.
        var next = RowOf(building.Id, building.Level + 1);
        var skill = SkillOf(now);
        row.Name = $"{building.Id}";
        row.SetImage("Picture", $"association/{pictures.ElementAtOrDefault(building.Id)}");
        row.SetText("Title/Text", now.nameF);
        row.SetPlainText("Title/LV", $"LV.{building.Level}");
        row.SetImage("Icon", skill?.nameJ ?? "");
        row.SetText("Info", skill?.explain ?? "");
        row.SetPlainText("Value/CurrentLV", ValueOf(skill));

        row.SetActive("Value", next != null);
        row.SetActive("Need", next != null);

        row.SetActive("FuncBtn", OwnAssociation.May(post => post.operateAssociationUpgradeBuilding));
        // Exactly enough funds and exactly the needed level suffice, as in UpAssocSkillHandle; the
        // two conditions have to stay in step.
        var isEnough = next != null && Data.Level >= next.associationLevelLimit && Data.Funds >= next.upgradeNeedFunds;
        row.SetOpen("FuncBtn", isEnough);
        row.SetActive("FuncBtn/Price", next != null);
        row.SetActive("FuncBtn/Text", next == null);
        row.OnPress("FuncBtn", () => UpAssocSkillHandle(building.Id, row.Find<Button>("FuncBtn")!));
        if (next == null)
            return;

        row.SetPlainText("Value/LowerLV", ValueOf(SkillOf(next)));
        row.SetText("Need",
            $"<color={(Data.Level < next.associationLevelLimit ? "red" : "green")}>"
            + $"{TextLanguage.Choose($"{next.associationLevelLimit}级公会", $"{next.associationLevelLimit}級公會")}</color>");
        row.SetPlainText("FuncBtn/Price/Number", Tool.NumberToUint(next.upgradeNeedFunds));
    }

    /// <summary>The number inside the skill's script, which counts hundredths of a percent.</summary>
    static string ValueOf(SkillData? skill) =>
        $"{(int.TryParse(Number.Match(skill?.funScript ?? "").ValueSpan, out var value) ? value / 100m : 0):0.##}%";

    /// <summary>The level is looked up at the press: somebody else may have raised it.</summary>
    void UpAssocSkillHandle(int id, Button button)
    {
        // A building missing from the data counts as level 0, so the row of level 1 decides what
        // it needs.
        var level = Data.MsgAssociationBuilding.FirstOrDefault(building => building.Id == id)?.Level ?? 0;
        if (RowOf(id, level + 1) is not { } next)
        {
            PWTool.ShowMinTips("公會技能已滿級", canRepeat: true);
        }
        else if (Data.Funds < next.upgradeNeedFunds || Data.Level < next.associationLevelLimit)
        {
            PWTool.ShowMinTips("公會資金或等級不足", canRepeat: true);
        }
        else
        {
            var request = new AssociationMessage.AssociationUpgradeBuildingReq_6015 { BuildingId = id };
            Pending.Send<AssociationMessage.AssociationUpgradeBuildingResp_6015>(request, button);
        }
    }
}
