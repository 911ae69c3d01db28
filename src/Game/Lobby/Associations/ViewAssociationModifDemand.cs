using Game.Data;

namespace Game.Hall;

/// <summary>Lets an officer say whom the association takes: by level or by trophies.</summary>
public sealed class ViewAssociationModifDemand : PopWindowBase
{
    const int Level = 0;

    int[] values = [];

    public override bool NeedEffectBG => false;

    static AssociationSettingData Setting => DataManager.Instance.AssociationSetting;

    static AssociationMessage.MsgAssociation? Association => ScreenManager.Instance.FindMenu<ViewAssociationDetail>()?.m_AssociationData;

    Dropdown label_Type => SceneObject.Find<Dropdown>("Panel/Content/Type")!;

    Dropdown label_Demand => SceneObject.Find<Dropdown>("Panel/Content/Demand")!;

    protected override void Started()
    {
        base.Started();
        var trophies = Association?.ApplyTrophyNumLimit ?? 0;
        label_Type.Options = [Tool.GetFont("等級"), Tool.GetFont("獎盃數")];
        label_Type.SetSilently(trophies > 0 ? 1 : Level);
        ShowValues(trophies > 0 ? trophies : Association?.ApplyLevelLimit ?? 0);
        label_Type.OnValueChanged.Add(_ => ShowValues(chosen: 0));
        SceneObject.Find<Price>("Panel/FuncBtn/Value")!.Show(ItemType.DATA_JSON_TYPE_JEWEL, Setting.changeApplyLimitJewel);
        RegistButtonAction("Panel/FuncBtn", Confirm);
        Receive<AssociationMessage.ChangeAssociationApplyLevelLimitResp_6011>(_ =>
        {
            PWTool.ShowMinTips("修改入會條件成功", canRepeat: true);
            Close();
        });
    }

    void ShowValues(int chosen)
    {
        values = label_Type.Value == Level
            ? [.. Enumerable.Range(1, AssociationSettingData.MostLevelSteps).Select(step => step * Setting.joinLevelLimit)]
            : [.. DataManager.Instance.trophyNumTable.Skip(1)
                .Select(row => row.minNum).Where(trophies => trophies >= Setting.joinTrophyNumLimit)];
        label_Demand.Options = [.. values.Select(value => $"{value}")];
        label_Demand.SetSilently(Math.Max(0, Array.IndexOf(values, chosen)));
        label_Demand.RefreshShownValue();
    }

    void Confirm()
    {
        if (label_Demand.Value >= values.Length)
            return;
        var (isLevel, value) = (label_Type.Value == Level, values[label_Demand.Value]);
        if (LocalPlayerData.player!.Jewel < Setting.changeApplyLimitJewel)
        {
            PWTool.ShowMinTips("鑽石不足", canRepeat: true);
        }
        else if (value == (isLevel ? Association?.ApplyLevelLimit : Association?.ApplyTrophyNumLimit))
        {
            PWTool.ShowMinTips("無修改", canRepeat: true);
        }
        else
        {
            var request = new AssociationMessage.ChangeAssociationApplyLevelLimitReq_6011
            {
                ApplyLevelLimit = isLevel ? value : 0,
                ApplyTrophyNumLimit = isLevel ? 0 : value,
            };
            Pending.Send<AssociationMessage.ChangeAssociationApplyLevelLimitResp_6011>(request, SceneObject.Find<Button>("Panel/FuncBtn"));
        }
    }
}
