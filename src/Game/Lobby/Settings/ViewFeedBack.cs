/*
 * Sends the player's text to the server and counts down the characters left while they type; the
 * window closes only when the answer arrives, so until then the text stays in the field.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Takes down what players want to tell the house.</summary>
public sealed class ViewFeedBack : PopWindowBase
{
    const int NearlyFull = 10;

    InputField mInputField = null!;

    protected override void Created()
    {
        base.Created();
        mInputField = SceneObject.Find<InputField>("Panel/InputField")!;
        mInputField.CharacterLimit = TextLimit.Opinion;
        mInputField.OnValueChanged.Add(text => ShowRoom(text.Length));
        Receive<PlayerMessage.FeedbackResp_1051>(_ =>
        {
            PWTool.ShowTips("發送成功");
            Close();
        });
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Send", Send);
        // Nothing has been typed yet, so no change has drawn the counter.
        ShowRoom(0);
        mInputField.Focus();
    }

    void ShowRoom(int length)
    {
        // The colour turns red below ten: with 10 characters left it is still brown, with 9 it is
        // red.
        var left = TextLimit.Opinion - length;
        SetText("Panel/BackGround/Text",
            TextLanguage.Choose("还可以输入", "還可以輸入") + $"<color={(left < NearlyFull ? "#FF4046" : "#C2AB89")}> {left} </color>字");
    }

    void Send()
    {
        if (mInputField.Content == "")
        {
            PWTool.ShowTips("反饋內容為空，請再次確認");
        }
        else
        {
            var request = new PlayerMessage.FeedbackReq_1051 { Content = mInputField.Content };
            Pending.Send<PlayerMessage.FeedbackResp_1051>(request, SceneObject.Find<Button>("Panel/Send"));
        }
    }
}
