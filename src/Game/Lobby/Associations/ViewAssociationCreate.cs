/*
 * Collects emblem, label and name for a new association, checks them and sends the request to
 * found it. Started fills the fields and wires the button; OnClickSubmit refuses an empty or too
 * long name and a lack of jewels, and otherwise calls Found. The window closes itself when the
 * server answers and stays open on any other end, so that the player can try again.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Founds an association: the player chooses emblem and label, and thinks of a name.</summary>
public sealed class ViewAssociationCreate : PopWindowBase
{
    /// <summary>
    /// Made in Started, since it needs the scene's nodes; not to be used before.
    /// </summary>
    EmblemChoice emblem = null!;
    Pending? founding;

    public override bool NeedEffectBG => false;

    /// <summary>A press beside the window would cost the name that one has thought of.</summary>
    protected override bool EnableCloseMask => false;

    /// <summary>Whether the server is being asked to found it.</summary>
    public bool IsFounding => founding is { IsOver: false };

    Dropdown m_AssociationLabel => SceneObject.Find<Dropdown>("Panel/Info/Type")!;

    InputField m_AssociationName => SceneObject.Find<InputField>("Panel/Info/Name")!;

    static AssociationSettingData Setting => DataManager.Instance.AssociationSetting;

    protected override void Started()
    {
        base.Started();
        emblem = new(SceneObject.Find("Panel/Info/Emblem")!);
        // The dropdown tells just the place of the choice, so the order of these options decides
        // which LabelId Found sends.
        m_AssociationLabel.Options = [.. DataManager.Instance.AssociationLabelTable.Values.Select(label => Tool.GetFont(label.name))];
        m_AssociationName.OnValueChanged.Add(_ => ShowLength());
        // The listener hears changes, so the count has to be set once by hand at the start.
        ShowLength();
        SceneObject.Find<Price>("Panel/FuncBtn/Price")!.Show(ItemType.DATA_JSON_TYPE_JEWEL, Setting.createJewel);
        RegistButtonAction("Panel/FuncBtn", OnClickSubmit);
    }

    /// <summary>
    /// Counts chars, the same measure by which OnClickSubmit refuses, so what the player sees
    /// agrees with the check. A name exactly at the limit is accepted.
    /// </summary>
    void ShowLength() => SetPlainText("Panel/Info/Length", $"{m_AssociationName.Content.Length}/{Setting.nameLimit}");

    void OnClickSubmit()
    {
        var name = m_AssociationName.Content;
        if (name == "")
        {
            PWTool.ShowMinTips("公會名字不能為空，請重新輸入", canRepeat: true);
        }
        else if (name.Length > Setting.nameLimit)
        {
            var refusal = TextLanguage.Choose(
                $"公会名字长度超过字数限制({Setting.nameLimit}个)",
                $"公會名字長度超過字數限制({Setting.nameLimit}個)");
            PWTool.ShowMinTips(refusal, canRepeat: true);
        }
        else if (LocalPlayerData.player!.Jewel < Setting.createJewel)
        {
            // Spares a request that can't be paid for, judged by the jewels in the local record.
            PWTool.ShowMinTips(TextLanguage.Choose($"钻石不足{Setting.createJewel}", $"鑽石不足{Setting.createJewel}"), canRepeat: true);
        }
        else
        {
            Found(name);
        }
    }

    /// <summary>Who has to think of another name finds all else as it was.</summary>
    void Found(string name)
    {
        // Value counts from 0 and label ids from 1: the third option has Value 2 and is sent as 3.
        // This holds as long as the ids in the label table run from 1 without gaps, in the order
        // of the options.
        founding = Pending.Send<AssociationMessage.CreateAssociationResp_6001>(
            new AssociationMessage.CreateAssociationReq_6001
            {
                IconId = emblem.Chosen,
                LabelId = m_AssociationLabel.Value + 1,
                Name = name,
            },
            SceneObject.Find<Button>("Panel/FuncBtn"));
        founding.Ended += end =>
        {
            // The window may have been closed before the answer came; then there is nothing left
            // to close.
            if (end == PendingEnd.Answer && this.IsAlive())
                Close();
        };
    }
}
