/*
 * Shows the common or the super membership, depending on the chosen tab, and lets the player buy
 * it or take the award of the day. Created asks the server for both; each answer comes back as a
 * player event that redraws the page from Membership.Common and Membership.Super, which are null
 * until something is known. Redraw goes through the tabs to Show, which sets all texts, lists and
 * buttons anew. The tick is read when the page is made and kept when it is destroyed, and decides
 * whether the start chain opens the page again today.
 */
using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>貴賓特權: the two memberships, what they allow and bring, and the award of each day.</summary>
public sealed class ViewVIPPrivilege : ActivityBase
{
    /// <summary>One tick for the page, whichever membership is in view.</summary>
    static string Gate => $"VipPrivilege_{LocalPlayerData.id}_{VIPCLASS.COMMON}";

    Toggle windowToggle = null!;

    /// <summary>The membership whose tab the player has opened last. It isn't asked for again when the page is drawn anew.</summary>
    VIPCLASS seen = VIPCLASS.COMMON;

    /// <summary>
    /// The names matter: tabs are matched by them, and COMMON is part of the key of the gate.
    /// Renaming a member breaks that match or loses the stored tick.
    /// </summary>
    public enum VIPCLASS
    {
        NONE,
        COMMON,
        SUPER,
    }

    public override ActivityType ActType => ActivityType.VipJieMian;

    /// <summary>
    /// Parses the name of the chosen tab; a name that is no member gives NONE, which Current and
    /// Ask treat like COMMON.
    /// </summary>
    VIPCLASS mVipClass => Enum.TryParse<VIPCLASS>(Lables.Chosen, out var chosen) ? chosen : VIPCLASS.NONE;

    Tabs Lables => SceneObject.Find<Tabs>("Panel/Lables")!;

    Membership? Current => mVipClass == VIPCLASS.SUPER ? Membership.Super : Membership.Common;

    /// <param name="callBack">Goes on with the start chain, once the window is left.</param>
    public static void CreateViewVIPPrivilege(Action? callBack)
    {
        if (ActivityManager.Find(ActivityType.VipJieMian) != null && NotToday.IsDue(Gate))
            ViewGameActivitys.OpenPage((int)ActivityType.VipJieMian, callBack);
        else
            callBack?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        windowToggle = SceneObject.Find<Toggle>("Panel/Toggle")!;
        // Set from the stored state, because Destroyed writes the toggle back even if the player
        // never touched it.
        windowToggle.IsOn = NotToday.IsTicked(Gate);
        RegistButtonAction("Panel/PayBtn", () =>
        {
            // The pattern also fails on null, so a press does nothing before the data is there or
            // once the player is a member.
            if (Current is { IsMember: false } membership)
                Cashier.Order(membership.GoodsId);
        });
        RegistButtonAction("Panel/GetAwardBtn", TakeAward);

        PlayerManager.Listen(this, (change, _) =>
        {
            if (change is not (DataEvent.OnVipInfoResp or DataEvent.OnSpVipInfo or DataEvent.OnBuySpVipSuccess))
                return;
            // The super tab appears only when its data has come, so this must run on each of these
            // events, before the page is redrawn.
            SetActive(Lables.SceneObject, $"{VIPCLASS.SUPER}", Membership.Super != null);
            Redraw();
        });
        // Refuses the super tab with a hint as long as there is no super membership to show; other
        // tabs are always let through.
        Lables.Allows = label =>
        {
            var isOffered = label != $"{VIPCLASS.SUPER}" || Membership.Super != null;
            if (!isOffered)
                PWTool.ShowMinTips("未滿足條件", canRepeat: true);
            return isOffered;
        };

        // Both are asked for at once, since the super tab can't be shown before its answer. The
        // listener is already in place by then.
        Ask(VIPCLASS.COMMON);
        Ask(VIPCLASS.SUPER);
    }

    protected override void Redraw() => Lables.Open(_ =>
    {
        // The left side is read before the assignment, so this compares the old tab with the new
        // one. Going from COMMON to SUPER asks once; the answer redraws with SUPER on both sides
        // and asks no more. Without this check each answer would bring the next request.
        if (seen != (seen = mVipClass))
            Ask(seen);
        Show();
    });

    protected override void AskAgain() => Ask(mVipClass);

    static void Ask(VIPCLASS membership)
    {
        if (membership == VIPCLASS.SUPER)
            PlayerManager.GetSpVipInfo(RewardRequest.Look);
        else
            PlayerManager.GetVipInfo(RewardRequest.Look);
    }

    void Show()
    {
        var panel = SceneObject.Find("Panel")!;
        // Before the server has told of a membership only the way to the other one is seen.
        foreach (var part in panel.Transform.Children.ToArray().Where(part => part.Name is not ("Lables" or "Toggle")))
            part.SceneObject.IsActive = Current != null;
        if (Current is not { } membership)
            return;

        var goods = DataManager.Instance.GoodsTable.GetValueOrDefault(membership.GoodsId);
        panel.SetImage("Card", mVipClass == VIPCLASS.SUPER ? "shop/member-super" : "shop/member");
        panel.SetText("Card/Title", goods?.name ?? "");
        panel.SetText("Card/Offer/Explain", goods?.explain ?? "");
        panel.SetPlainText("Card/Name", LocalPlayerData.player?.Name ?? "");
        panel.SetActive("Card/Time", membership.IsMember);
        panel.SetPlainText("Card/Time/Value", $"{Membership.Days - membership.Day}");
        panel.SetActive("Card/Offer", !membership.IsMember);
        // The head wears the first head frame among the things the membership brings at once, or
        // frame 0 if there is none.
        PlayerKit.SetHead(panel.Find("Card/Head")!, PlayerKit.LookOfOwn(PlayerKit.OwnHead), 0,
            membership.AtOnce.FirstOrDefault(thing => thing.Type == ItemType.DATA_JSON_TYPE_HEAD_BOX)?.Id ?? 0);

        MakeRoom(panel.Find<GridLayoutGroup>("PrivilegeList")!, membership.Privileges.Count);
        Rows.Fill(panel.Find("PrivilegeList")!, membership.Privileges, (privilege, row) =>
        {
            // The path of the picture decides which of the two images in the row is used; the
            // other is hidden, as rows may be filled again.
            var isFrame = privilege.Icon.StartsWith("frames/", StringComparison.Ordinal);
            row.SetActive("icon", !isFrame);
            row.SetActive("frame", isFrame);
            row.SetImage(isFrame ? "frame" : "icon", privilege.Icon, neutral: isFrame ? "frames/lion" : "icons/star");
            row.SetText("des", privilege.Name);
        });

        // The things given at once are covered as soon as the player is a member, those of the day
        // only when today's are taken.
        ShowThings("AwardList", membership.AtOnce, membership.IsMember);
        ShowThings("EveryDay", membership.EachDay, membership.IsTaken);
        panel.SetActive("EveryDay/CurrentDay", membership.IsMember);
        panel.SetPlainText("EveryDay/CurrentDay", $"第 {membership.Day} 天");

        panel.SetText("PayBtn/Text", Price.ToPay(membership.Price));
        // Exactly one of the three buttons is seen: pay for a non-member, take for a member with
        // an open award, grey for one who has taken it.
        panel.SetActive("PayBtn", !membership.IsMember);
        panel.SetActive("GetAwardBtn", membership is { IsMember: true, IsTaken: false });
        panel.SetActive("GrayBtn", membership is { IsMember: true, IsTaken: true });
    }

    /// <summary>Two privileges stand side by side. Where there are more than fit, their rows get lower.</summary>
    static void MakeRoom(GridLayoutGroup list, int count)
    {
        const float Height = 56;
        // Rounds up, so 5 privileges need 3 lines.
        var lines = (count + 1) / 2;
        // With n lines there are n - 1 gaps, hence (height + gap) / n - gap. A list 200 high with
        // gaps of 10 and 4 lines gives 210 / 4 - 10 = 42.5; with 2 lines it would be 95, which is
        // cut to 56. Math.Max keeps an empty list from dividing by zero.
        list.CellSize = list.CellSize with
        {
            Y = MathF.Min(Height, (list.RectTransform.Size.Y + list.Spacing.Y) / Math.Max(1, lines) - list.Spacing.Y),
        };
    }

    void ShowThings(string list, IEnumerable<SubGoodsMessage.ItemMsgData> things, bool isCovered)
    {
        var row = SceneObject.Find($"Panel/{list}/Things")!;
        RewardRow.Show(row, ThingsOf(things));
        // Runs after the row is filled, because it covers the cells that are in it by then.
        foreach (var cell in row.Transform.Children)
            cell.SceneObject.SetActive("black", isCovered);
    }

    void TakeAward()
    {
        if (Current is not { IsMember: true, IsTaken: false } membership)
            return;
        if (mVipClass == VIPCLASS.SUPER)
        {
            Take<PlayerMessage.GetSpVipInfoResp_1572>(
                new PlayerMessage.GetSpVipInfoReq_1572 { ReqType = RewardRequest.Take },
                reply => reply is { ReqType: RewardRequest.Take, IsGot: 1 });
        }
        else
        {
            Take<PlayerMessage.GetVipInfoResp_1571>(
                new PlayerMessage.GetVipInfoReq_1571 { ReqType = RewardRequest.Take },
                reply => reply is { ReqType: RewardRequest.Take, IsGot: 1 });
        }

        void Take<T>(IMessage request, Func<T, bool> isGranted) where T : IMessage, new() =>
            Claim(request, isGranted, ThingsOf(membership.EachDay), SceneObject.Find<Button>("Panel/GetAwardBtn"));
    }

    static IEnumerable<GameItemData?> ThingsOf(IEnumerable<SubGoodsMessage.ItemMsgData> things) =>
        things.Select(thing => Tool.GetAwardData(thing.Type, thing.Id, thing.Num, 0, 0));

    protected override void Destroyed()
    {
        base.Destroyed();
        NotToday.Keep(Gate, windowToggle.IsOn);
    }
}
