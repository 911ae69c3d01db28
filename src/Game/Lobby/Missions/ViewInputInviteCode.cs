using Game.Data;

namespace Game.Hall;

/// <summary>Takes the code of the friend who has invited the player, and shows what both are thanked with.</summary>
public sealed class ViewInputInviteCode : PopWindowBase
{
    InputField m_Input = null!;

    public override bool NeedEffectBG => false;

    protected override void Created()
    {
        base.Created();
        Receive<PlayerMessage.EnterInvitationCodeResp_1041>(_ => OnEntered());
        m_Input = SceneObject.Find<InputField>("Panel/InputField")!;
        m_Input.OnSubmit.Add(_ => Apply());
        RegistButtonAction("Panel/Func", Apply);
    }

    void Apply()
    {
        if (m_Input.Content.Length != InvitationCode.Length)
        {
            PWTool.ShowTips("邀請碼為空或無效");
        }
        else
        {
            var request = new PlayerMessage.EnterInvitationCodeReq_1041 { InvitationCode = m_Input.Content };
            Pending.Send<PlayerMessage.EnterInvitationCodeResp_1041>(request, SceneObject.Find<Button>("Panel/Func"));
        }
    }

    void OnEntered()
    {
        var things = Tool.GetAward(DataManager.Instance.PlayerCommonData.invitationCodeReward);
        PWTool.ShowAwards(things);
        SDKMessager.ResourcesChange(true, false, "邀請碼", things);
        Close();
    }
}
