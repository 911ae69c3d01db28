/*
 * Runs the window in which the player picks a portrait or a frame. Open first drops a lapsed
 * frame, then rebuilds both lists and the preview from the player's record, so what is marked as
 * worn is as fresh as that record. A press goes to one of the two Wear methods, which sends a
 * request only for a real change and closes the window at once; the answer is met later by Thank.
 * ShowTime writes how long the worn frame lasts and may start a countdown that ends by taking it
 * off.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Lets the player choose the head and the frame that others see. A press wears it, and closes.</summary>
public sealed class HeadChooser : IL_UIBase
{
    const string Preview = "Window/Preview", Lists = "Window/headBackground";
    const string Heads = $"{Lists}/HeadImg/Viewport/Content", Frames = $"{Lists}/HeadBox/Viewport/Content";
    /// <summary>
    /// Numbers of the two frames that come with a membership; ShowTime reads their remaining days
    /// from the membership and not only from the frame.
    /// </summary>
    const int OfMembers = 18, OfSpecialMembers = 22;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    public void Open()
    {
        // This goes before the lists and the preview, which read the worn frame from the player's
        // record.
        PlayerManager.TakeOffLapsedFrame();
        SceneObject.IsActive = true;
        SceneObject.Find<Tabs>("Window/Label")!.Choose("HeadImg");
        ListHeads();
        ListFrames();
        ShowPreview();
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonSound("Mask", "Close");
        foreach (var way in new[] { "Mask", "Window/Close", $"{Preview}/SureBtn" })
            RegistButtonAction(way, Leave);
        SceneObject.Find<Tabs>("Window/Label")!.Open(_ => { });
    }

    void Leave() => SceneObject.IsActive = false;

    void ShowPreview()
    {
        var head = PlayerKit.OwnHead;
        PlayerKit.SetPortrait(SceneObject.Find<Image>($"{Preview}/HeadImg/Head"), PlayerKit.LookOfOwn(head));
        PlayerKit.SetHeadBox(SceneObject.Find($"{Preview}/HeadImg")!, Player.UseHeadBoxId);
        // A head that is a number names a companion, whose name is shown; for a head that isn't,
        // or isn't in the table, the name stays blank.
        SetPlainText($"{Preview}/Name",
            int.TryParse(head, out var role) ? DataManager.Instance.RoleTable.GetValueOrDefault(role)?.name ?? "" : "");
        ShowTime();
    }

    // ---- Heads

    void ListHeads()
    {
        var worn = PlayerKit.OwnHead;
        Rows.Fill(SceneObject.Find(Heads)!, RoleManager.SortRole(), (role, item) =>
        {
            // Companions that aren't valid now stay in the list, but are masked and can't be
            // pressed.
            var (id, isHere) = ($"{role.id}", RoleManager.IsRoleValid(role.id));
            item.Name = id;
            PlayerKit.SetPortrait(item.Find<Image>("img"), PlayerKit.LookOfOwn(id));
            item.SetActive("SelectBox", id == worn);
            item.SetActive("Mask", !isHere);
            item.GetComponent<Button>()!.Interactable = isHere;
            RegistButtonAction(item.Transform, () => Wear(id));
        });
    }

    void Wear(string head)
    {
        if (head != Player.Ioc)
            Thank(Pending.Send<PlayerMessage.UpdatePlayerIocResp_1007>(new PlayerMessage.UpdatePlayerIocReq_1007 { Ioc = head }));
        // The window doesn't wait for the server: a refusal leaves it closed just the same, only
        // without the tip from Thank.
        Leave();
    }

    // ---- Frames

    /// <summary>The first cell takes the frame off; those that the player holds follow, then all others.</summary>
    void ListFrames()
    {
        // Number 0 stands for wearing no frame and has its own cell, and a frame without a sprite
        // would have nothing to show.
        var frames = DataManager.Instance.HeadBoxTable.Values
            .Where(frame => frame.id != 0 && AssetManage.Instance.GetSprite($"HeadBox_{frame.id}") != null);
        // The null in front becomes the cell that takes the frame off. Of frames that share an
        // item only the first in the table is kept. The sort is stable, so held and other frames
        // each keep the order of the table.
        Rows.Fill<HeadBoxData?>(SceneObject.Find(Frames)!,
            [null, .. frames.DistinctBy(frame => frame.itemId).OrderByDescending(frame => IsHeld(frame.id))], ShowFrame);
    }

    void ShowFrame(HeadBoxData? frame, SceneObject item)
    {
        item.SetActive("notBox", frame == null);
        item.SetActive("headBox", frame != null);
        if (frame == null)
        {
            ShowWorn(item, Player.UseHeadBoxId == 0);
            RegistButtonAction(item.Transform, () => Wear(0));
            return;
        }

        var isHeld = IsHeld(frame.id);
        item.Name = $"{frame.id}";
        SetText(item, "Name", frame.name);
        SetImage(item, "headBox", $"HeadBox_{frame.id}");
        SetActive(item, "Mask", !isHeld);
        // A frame that has lapsed isn't marked, even while the record still names it as worn.
        ShowWorn(item, isHeld && frame.id == Player.UseHeadBoxId);
        RegistButtonAction(item.Transform, () =>
        {
            // Whether it is held was settled when the list was filled. One that isn't held opens
            // the details of its item instead.
            if (isHeld)
                Wear(frame.id);
            else
                ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_ITEM, frame.itemId, 0, isShowUse: false);
        });
    }

    static void ShowWorn(SceneObject item, bool isWorn)
    {
        SetActive(item, "Select", isWorn);
        SetActive(item, "Worn", isWorn);
    }

    static bool IsHeld(int frame) => Player.HeadBox.Any(held => held.HeadBoxId == frame && !PlayerManager.IsOver(held));

    void Wear(int frame)
    {
        if (frame != Player.UseHeadBoxId)
        {
            var request = new PlayerMessage.UpdatePlayerHeadBoxReq_1200 { HeadBoxId = frame };
            Thank(Pending.Send<PlayerMessage.UpdatePlayerHeadBoxResp_1200>(request));
        }
        Leave();
    }

    /// <summary>
    /// The tip appears only if the request ended with an answer; any other end passes in silence.
    /// </summary>
    static void Thank(Pending request) => request.Ended += end =>
    {
        if (end == PendingEnd.Answer)
            PWTool.ShowMinTips("更換成功", canRepeat: true);
    };

    // ---- How long the worn frame lasts

    /// <summary>Frames of members last as long as the membership, of which the server may not have spoken yet.</summary>
    void ShowTime()
    {
        var held = PlayerManager.WornFrame;
        // Null means that the membership isn't known yet, and hides the time. Frames that don't
        // belong to a membership get 0, which lets their own end decide.
        var day = held?.HeadBoxId switch
        {
            OfMembers => PlayerManager.VipInfoRest?.CurDay,
            OfSpecialMembers => PlayerManager.SpVipInfoResp?.CurDay,
            _ => 0,
        };

        var time = SceneObject.Find($"{Preview}/Time")!;
        // A countdown from an earlier opening would go on writing over the text set below.
        time.GetComponent<Countdown>()?.Destroy();
        time.IsActive = held != null && day != null;
        if (held == null || day == null)
            return;

        // Without an end of its own, a member's frame has the days of a whole membership before the first is over,
        // and goes at midnight after the last.
        var end = held.EndTime == Stay.ForGood && day >= Membership.Days ? Moments.Next(TimeSpan.Zero) : held.EndTime;
        // With day 3 of a membership the text is Membership.Days less 3. At day 0 only a member's
        // frame without an end shows the whole number of days; another frame without an end is
        // permanent, and one with an end counts down to it.
        if (day > 0 ? day < Membership.Days : held is { HeadBoxId: OfMembers or OfSpecialMembers, EndTime: Stay.ForGood })
            SetText(time, "value", $"{Membership.Days - day}天");
        else if (end == Stay.ForGood)
            SetText(time, "value", "永久");
        else
            Countdown.Start(time, end, left => SetText(time, "value", Tool.TimeToString_Day(left)), TakeOffLapsed);
    }

    /// <summary>
    /// Called when the countdown runs out. Closing spares the lists a redraw, since Open builds
    /// them anew.
    /// </summary>
    void TakeOffLapsed()
    {
        PlayerManager.TakeOffLapsedFrame();
        Leave();
    }
}
