using Game.Data;

namespace Game.Hall;

/// <summary>The keys for the six digits of a room's number, which can also be typed and pasted. They stay until the room answers.</summary>
public sealed class ViewJoinRoom : IL_UIWindow
{
    const int Digits = 6;

    string roomID = "";
    InputField field = null!;

    /// <summary>The key that takes back a digit is no way out, whatever it is called.</summary>
    public override void OnBackKey() => Close();

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Cancel", OnClickCancel);
        RegistButtonAction("Enter", OnClickEnter);
        for (var digit = 0; digit <= 9; digit++)
        {
            var key = digit.ToString();
            RegistButtonAction($"Number/{key}", () => OnClickNumber(key));
        }
        field = SceneObject.Find("RoomNumber")!.AddComponent<InputField>();
        (field.TakesOnlyDigits, field.CharacterLimit) = (true, Digits);
        field.OnValueChanged.Add(Show);
        field.OnSubmit.Add(_ => OnClickEnter());
        field.OnLeave.Add(_ => HitSceenEffect.GoBack());
        Receive<ClientMessage.ErrorResp_2>(error =>
        {
            if (error.Info?.Id == Texts.SeatInNextGame)
                Close();
        });
        Show("");
    }

    /// <summary>Each press on a button, and each notice above, takes the player's keys away.</summary>
    protected override void EachFrame()
    {
        if (HitSceenEffect.FindWindow() == this)
            field.Focus();
    }

    void OnClickNumber(string digit) => field.OnText(digit);

    void OnClickCancel() => field.OnKey(new(Key.Backspace));

    void OnClickEnter()
    {
        if (roomID.Length < Digits)
        {
            PWTool.ShowTips("房间号必须是6位数");
            return;
        }
        var request = new PlayerMessage.JoinPrivateRoomReq_1019 { RoomNo = roomID };
        Pending.Send<PlayerMessage.JoinPrivateRoomResp_1019>(request, SceneObject.Find<Button>("Enter")).Ended += end =>
        {
            if (IsDestroyed)
                return;
            if (end == PendingEnd.Answer)
                Close();
            else if (end == PendingEnd.Error)
                field.Content = "";
        };
    }

    void Show(string number)
    {
        roomID = number;
        for (var cell = 0; cell < Digits; cell++)
        {
            SetText($"RoomNumber/{cell}/Text", cell < number.Length ? number[cell..(cell + 1)] : "");
            SetActive(SceneObject, $"RoomNumber/{cell}/Next", cell == number.Length);
        }
        var missing = Digits - number.Length;
        SceneObject.SetOpen("Enter", missing == 0);
        SetActive(SceneObject, "Missing", missing > 0);
        SetText("Missing", TextLanguage.Choose($"还差{missing}位", $"還差{missing}位"));
    }
}
