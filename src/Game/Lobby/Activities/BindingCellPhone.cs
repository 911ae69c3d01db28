/*
 * Takes a telephone number with its area and claims a single reward for it. The state kept by
 * ActivityManager decides what is drawn, while the number and area live only in the input
 * controls. Each change of these draws the page again, which checks the number and picks the
 * button's offer. A claim counts as done once a reply for this instance passes IsBound.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>留個電話: thanks once for a telephone number.</summary>
public sealed class BindingCellPhone : ActivityBase
{
    public override ActivityType ActType => ActivityType.BindingCellPhone;

    protected override bool IsAllTaken => State is { } state && IsBound(state);

    protected override bool IsKnown => State != null;

    ActivityMessage.GetBindInfoResp_10821? State => ActivityManager.GetBindInfo(ActTypeId);

    InputField Number => SceneObject.Find<InputField>("Panel/InputField")!;

    Dropdown Areas => SceneObject.Find<Dropdown>("Panel/Dropdown")!;

    /// <summary>
    /// The dropdown's value serves as an index into AreaMobileRegular, so the options must keep the
    /// order of that table.
    /// </summary>
    bool IsPhoneValid => PhoneForm.IsValid(Number.Content, PhoneForm.AreaMobileRegular.GetAt(Areas.Value).Key);

    /// <summary>Servers say it in one of two ways: the thanks are taken, or this answers the request for them.</summary>
    public static bool IsBound(ActivityMessage.GetBindInfoResp_10821 state) => state is { IsGot: 1 } or { ReqType: RewardRequest.Take };

    protected override void Started()
    {
        Areas.Options = [.. PhoneForm.AreaMobileRegular.Keys.Select(area => Tool.GetFont($"{area}"))];
        // The area is preset before the listeners are added, so this doesn't set off a redraw
        // while the page is still starting.
        Areas.Value = PhoneForm.AreaMobileRegular.IndexOf(Area.香港);
        Areas.OnValueChanged.Add(_ => Redraw());
        Number.OnEndEdit.Add(_ => Redraw());
        Number.OnValueChanged.Add(_ => Redraw());
        base.Started();
    }

    protected override void Redraw()
    {
        if (State is not { } state)
            return;
        RewardRow.Show(SceneObject.Find("Panel/Awards/Row")!,
            state.Award.Select(thing => ItemKit.TranslateItemData(thing.Type, thing.Id, thing.Num, 0, 0)));
        SetActive(SceneObject, "Panel/InputField/Valid", IsPhoneValid);
        // The order matters: a bound number shows as taken even if the input field is empty or
        // invalid.
        var offer = IsBound(state) ? Offer.Taken : IsPhoneValid ? Offer.Take : Offer.NotYet("領取", "手機號無效");
        // The number is read when the button is pressed, not when it is drawn.
        ActRow.ShowButton(SceneObject.Find("Panel/GetBtn")!, offer, button => Claim<ActivityMessage.GetBindInfoResp_10821>(
            new ActivityMessage.GetBindInfoReq_10821 { ReqType = RewardRequest.Take, ActTypeId = ActTypeId, Phone = Number.Content },
            reply => reply.ActTypeId == ActTypeId && IsBound(reply),
            state.Award.Select(thing => ItemKit.TranslateItemData(thing.Type, thing.Id, thing.Num, 0, 0)), button));
    }
}
