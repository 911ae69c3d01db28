using Game.Data;

namespace Game.Hall;

/// <summary>Lets an officer choose another emblem, which costs jewels.</summary>
public sealed class ViewAssociationModifIcon : PopWindowBase
{
    AssociationMessage.MsgAssociation? AssocData;
    EmblemChoice emblem = null!;

    public override bool NeedEffectBG => false;

    public void SetAssocData(AssociationMessage.MsgAssociation data) => AssocData = data;

    protected override void Started()
    {
        base.Started();
        emblem = new(SceneObject.Find("Panel/Info/Emblem")!, AssocData?.IconId);
        SceneObject.Find<Price>("Panel/FuncBtn/Value")!
            .Show(ItemType.DATA_JSON_TYPE_JEWEL, DataManager.Instance.AssociationSetting.changeIconJewel);
        RegistButtonAction("Panel/FuncBtn", Confirm);
    }

    void Confirm()
    {
        if (AssocData is not { } association)
            return;
        if (LocalPlayerData.player!.Jewel < DataManager.Instance.AssociationSetting.changeIconJewel)
        {
            PWTool.ShowMinTips("鑽石不足", canRepeat: true);
            return;
        }
        if (emblem.Chosen == association.IconId)
        {
            PWTool.ShowMinTips("無修改", canRepeat: true);
            return;
        }
        var chosen = emblem.Chosen;
        AssociationChange.Send(info => info.IconId = chosen, SceneObject.Find<Button>("Panel/FuncBtn"), isDone =>
        {
            if (isDone && this.IsAlive())
                Close();
        });
    }
}
