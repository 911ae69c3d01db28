/*
 * Answers presses on seats and plays the gift effects. Created wires the buttons and table events;
 * a press then goes through OnClickSeat, which opens the player's own profile or, by way of InfoOf
 * and OnClickOtherPlayer, fills the gift panel, places it and shows it. The chosen player's id
 * stays in receiver, which the panel's buttons read later. A gift event takes its own path through
 * OnGift to Fly and Rise, whether the panel is open or not.
 */
using System.Numerics;

namespace Game.Fight;

/// <summary>A press on a seat shows who sits there and what can be given to them. Everybody at the table sees gifts fly.</summary>
public sealed class SeatGifts : IL_UIBase
{
    /// <summary>
    /// UpperSeat is compared with a seat's index among the children of "Player", counted from zero,
    /// so it means the third child and not the seat number in a child's name.
    /// </summary>
    const int RedPacket = 10925, UpperSeat = 2;

    /// <summary>From a plate to the panel beside it, and from the lower edge of the window to the panel above the controls.</summary>
    const float Gap = 16, Controls = 310;

    /// <summary>
    /// Times in seconds, the last three counted from the moment the gift appears: it arrives after
    /// 0.3, its animation starts at 0.35, and it is destroyed at 2, or at 2.3 for a RedPacket.
    /// </summary>
    const float FlightTime = .3f, Landing = .35f, GiftTime = 2, RedPacketTime = 2.3f;
    /// <summary>
    /// The number rises by NumberWay unless the window's upper edge, less NumberEdge, stops it
    /// sooner; its time is forty frames turned into seconds.
    /// </summary>
    const float NumberWay = 175, NumberTime = 40f / Time.FramesPerSecond, NumberEdge = 24;

    static readonly Color green = Color.Parse("#86E3A0"), red = Color.Parse("#FF8A6E");

    readonly TableEvents eventTable = new();
    TableGifts gifts = null!;
    /// <summary>
    /// Hiding the panel leaves this id in place, so the buttons can hide first and still use it.
    /// </summary>
    string receiver = "";

    static FightManager Table => FightManager.Instance;

    SceneObject Panel => SceneObject.Find("GiftPanel")!;

    protected override void Created()
    {
        base.Created();
        gifts = new(Panel.Find("Gift/Scroll View/Viewport/Content")!, Panel.Find("Gift/Empty")!);
        RegistButtonAction(Panel, "Cancel", Hide);
        RegistButtonAction(Panel, "Data/DetailButton", () =>
        {
            Hide();
            PlayerKit.ShowPersionMessage(receiver);
        });
        RegistButtonAction(Panel, "Data/GiftButton", () =>
        {
            Hide();
            ViewGift.playerId = receiver;
            ScreenManager.Instance.CreateMenu(UIPath.UI_Gift);
        });
        foreach (var (place, seat) in Transform.Find("Player")!.Children.ToArray().Index())
            SetButtonAction(seat.SceneObject, "Button", () => OnClickSeat(place, seat));

        eventTable.Add(GameEventType.OnGift, OnGift);
        eventTable.AddLeaving(Hide);
        eventTable.Add(GameEventType.OnResult, _ => Hide());
        eventTable.Add(GameEventType.OnSetSimpleMode, _ => Hide());
        eventTable.Follow(this);
    }

    void Hide() => Panel.IsActive = false;

    /// <summary>
    /// Children of "Player" are named by seat number, so a player with number 2 sits at "Player/2".
    /// The result is null for an unknown id or a missing child.
    /// </summary>
    Transform? SeatOf(string playerId) =>
        Table.idAndIndex.TryGetValue(playerId, out var number) ? Transform.Find($"Player/{number}") : null;

    void OnClickSeat(int place, Transform seat)
    {
        // An empty seat yields the default pair with a null key; InfoOf then finds nobody, and the
        // press does nothing.
        var playerId = Table.idAndIndex.FirstOrDefault(player => $"{player.Value}" == seat.Name).Key;
        if (playerId == LocalPlayerData.id)
        {
            Globle.AudioManager.PlaySound("Menu");
            PlayerKit.ShowPersionMessage(playerId);
        }
        else if (Table.playType != PlayType.BossFight && InfoOf(playerId) is { } info)
        {
            OnClickOtherPlayer(info, place, seat.Find("Plate") as RectTransform);
        }
    }

    /// <summary>Before the first deal nobody has a hand, and there is only what is known of whoever has sat down.</summary>
    static MsgDataMessage.MsgOtherMahjongInfo? InfoOf(string? playerId) =>
        Table.paiJuInfo?.MsgOtherMahjongInfo.FirstOrDefault(hand => hand.PlayerId == playerId)
            ?? (Table.localPlayerInfo?.OtherMsgPlayerInfo.FirstOrDefault(player => player.PlayerId == playerId) is not { } player
                ? null
                : new()
                {
                    PlayerId = player.PlayerId,
                    RoleId = player.MsgRoleInfo?.Id ?? 0,
                    RoleStar = player.MsgRoleInfo?.Star ?? 0,
                    PetFightTId = player.PetFightTId,
                });

    void OnClickOtherPlayer(MsgDataMessage.MsgOtherMahjongInfo info, int place, RectTransform? plate)
    {
        Globle.AudioManager.PlaySound("Menu");
        receiver = info.PlayerId;
        // The panel is filled and placed before it becomes active, so that it doesn't appear with
        // the previous player's data.
        UpdateGiftPanel(info);
        // Without a plate the panel still opens, at the position it had before.
        if (plate != null)
            StandBeside(plate, isBelow: place == UpperSeat);
        Panel.IsActive = true;
    }

    void UpdateGiftPanel(MsgDataMessage.MsgOtherMahjongInfo info)
    {
        // A role that the table doesn't know counts as quality 1.
        var quality = DataManager.Instance.RoleTable.TryGetValue(info.RoleId, out var role) ? role.quality : 1;
        SetImage(Panel, "Data/HeadImg/Img", $"HeadIMG_{info.RoleId}");
        SetImage(Panel, "Data/HeadImg", $"q_bg_{quality}");
        SetImage(Panel, "Data/HeadImg/Frame", $"bframe_{Tool.Quality2String(quality)}");
        StarRow.Show(Panel.Find("Data/Stars")!, Tool.GetRoleStar(info.RoleStar, quality));
        var hasPet = DataManager.Instance.PetTable.TryGetValue((int)info.PetFightTId, out var pet);
        SetActive(Panel, "Data/PetInfo", hasPet);
        if (hasPet)
        {
            SetImage(Panel, "Data/PetInfo/Img", pet!.icon);
            // A pet stands on the colour of the rank above, as its frame does.
            SetImage(Panel, "Data/PetInfo", $"q_bg_{pet.quality + 1}");
            SetImage(Panel, "Data/PetInfo/Frame", $"petbFrame{pet.quality}");
            // The info that InfoOf builds for somebody without a hand has no MsgSimplePet; the pet
            // is then shown without its marks.
            SetActive(Panel, "Data/PetInfo/Attribute", info.MsgSimplePet != null);
            if (info.MsgSimplePet is { } born)
                PetMarks.Show(Panel.Find("Data/PetInfo/Attribute")!, born.InitAtk, born.InitAgile, born.InitIntelligence);
        }
        gifts.Show(info.PlayerId, given: Hide);
    }

    /// <summary>Leaves free the plate that is pressed, and the controls of the own turn.</summary>
    void StandBeside(RectTransform plate, bool isBelow)
    {
        var (panel, room) = ((RectTransform)Panel.Transform, RectTransform.Rect);
        var middle = Transform.ToLocal(plate.ToWorld(new(plate.Rect.Center, 0))).AsVector2();
        // Distance between the two centres at which plate and panel lie Gap apart: a plate of 100
        // x 100 and a panel of 300 x 400 give (216, 266).
        var way = (plate.Size + panel.Size) / 2 + new Vector2(Gap);
        // A plate right of the local origin gets the panel on its left and the other way round:
        // with a distance of 216, a plate at x = 500 puts it at 284, and one at -500 puts it at
        // -284.
        var place = isBelow ? middle - new Vector2(0, way.Y) : middle - new Vector2(way.X * MathF.Sign(middle.X), 0);
        var least = room.Min + panel.Size / 2 + new Vector2(Gap, Controls);
        var most = room.Max - panel.Size / 2 - new Vector2(Gap);
        // Both limits apply to the panel's centre. In a low window they can cross: with edges at
        // -360 and 360 and a panel 400 high, least is 150 and most 144. Raising most to least
        // keeps the clamp valid and lets the controls win over the upper gap.
        panel.AnchoredPosition = Vector2.Clamp(place, least, Vector2.Max(least, most));
    }

    void OnGift(object? news)
    {
        // Both seats must be found, since the flight needs a start and an end; otherwise neither
        // effect is played.
        if (news is not PlayerBroadMessage.GiveGiftBroadResp_19 gift
            || SeatOf(gift.GiverPlayerId) is not { } giver
            || SeatOf(gift.PlayerId) is not { } taker)
        {
            return;
        }
        var holder = Transform.Find("GiftEffect")!;
        // Measured in the local space of the holder, because both effects are loaded into it and
        // moved by anchored position.
        var (from, to) = (PlaceOf(giver), PlaceOf(taker));
        // The two effects are loaded independently, so if one of them is missing the other still
        // plays.
        if (AssetManage.Instance.LoadSceneObject($"liwu{gift.ItemId}", holder) is { } flying)
            Fly(flying, gift.ItemId, from, to);
        if (AssetManage.Instance.LoadSceneObject("AddGiftNumber", holder) is { } number)
            Rise(number, gift.Charm, to);

        Vector2 PlaceOf(Transform seat) => holder.ToLocal(seat.Find("Gift")!.Position).AsVector2();
    }

    static void Fly(SceneObject gift, int item, Vector2 from, Vector2 to)
    {
        if (item == RedPacket)
            Globle.AudioManager.PlaySound("HongBao");
        var place = (RectTransform)gift.Transform;
        place.AnchoredPosition = from;
        place.AnchoredMoveTo(to, FlightTime);
        UpdateTimer.Create(gift, Landing, () => gift.GetComponentBelow<Animator>()?.Play("start2"));
        UpdateTimer.Create(gift, item == RedPacket ? RedPacketTime : GiftTime, gift.Destroy);
    }

    void Rise(SceneObject number, long charm, Vector2 start)
    {
        var label = number.GetComponent<Text>()!;
        // Negative values bring their own sign, so only positive ones get a plus: 5 reads "+5" and
        // -3 reads "-3". Zero has no sign and takes the red colour.
        label.Content = charm > 0 ? $"+{charm}" : $"{charm}";
        label.Color = charm > 0 ? green : red;
        var place = (RectTransform)number.Transform;
        place.AnchoredPosition = start;
        // Half the label's height is taken off because the position is treated as its centre. With
        // an upper edge of 360 and a height of 40 the limit is 316, so a start at 200 stops there
        // and not at 375.
        var highest = RectTransform.Rect.Max.Y - NumberEdge - place.Size.Y / 2;
        place.AnchoredMoveTo(start with { Y = MathF.Min(start.Y + NumberWay, highest) }, NumberTime);
        UpdateTimer.Create(number, NumberTime, number.Destroy);
    }
}
