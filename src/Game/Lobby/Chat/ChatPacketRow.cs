/*
 * Builds the row for a chat line that carries goods, and lets the player claim a share of them.
 * Add clones the pattern, fills in giver, picture and contents, and decides once whether the claim
 * button shows; the press then judges the line afresh. The answer to a claim takes two ways:
 * ChatManager hands it to OnClaimed, which marks the line and shows the awards, while the pending
 * request hides the pressed button. Nothing is kept here: whether a packet is taken stands in the
 * line itself.
 */
using System.Numerics;

namespace Game.Hall;

/// <summary>Shows a packet in the talk, and takes the player's share out of it.</summary>
public static class ChatPacketRow
{
    const float BesidePacket = 8;
    /// <summary>
    /// Paths from the row's root. The button lies inside the body, so it shrinks along with it.
    /// </summary>
    const string Body = "Root/ChatContent/Content", ClaimButton = $"{Body}/Info/DarwBtn";

    /// <summary>
    /// Read at each use, so the limit in force at the press counts.
    /// </summary>
    static TimeSpan IsOpenFor => TimeSpan.FromMinutes(DataManager.Instance.AssociationSetting.receiveGoodsChatTime);

    /// <param name="taken">What a press says once the player has had a share.</param>
    /// <param name="late">What it says once the packet is closed.</param>
    public static SceneObject Add(
        Transform list, SceneObject pattern, ChatMessage.MsgChatContent line, bool isForAssociation,
        Action<SceneObject>? onHead, string taken = "禮包已領", string late = "禮包已失效")
    {
        var row = pattern.Clone(list);
        row.IsActive = true;
        // One's own packet needs no name.
        if (row.Find("Head/Name") is { } giver)
            giver.SetPlainText("", line.FromPlayerName);
        ChatRow.ShowHead(row.Find("Head/Mask/Icon")!, line, onHead);
        // A template missing from the table leaves the pattern's picture.
        if (DataManager.Instance.GoodsTable.TryGetValue(line.TemplateId, out var goods))
            row.SetImage($"{Body}/Logo", goods.icon, neutral: "items/throw-redpacket");

        row.SetActive($"{Body}/Info/Scroll View", !isForAssociation);
        if (isForAssociation)
        {
            ShowGift(row, line);
        }
        else
        {
            RewardRow.Show(row.Find($"{Body}/Info/Scroll View/Viewport/Content")!,
                line.GoodsContent.SelectMany(thing => PackPages.Unpack(Tool.GetAwardData(thing.Type, thing.Id, thing.Num, 0, thing.Day))));
        }

        // Measures the list as it is now; a later change of its width doesn't rescale the row.
        // With a list 300 wide and a packet 290 wide standing at 60, the scale is (300 - 60 - 8) /
        // 290 = 0.8.
        FitInto(list, row.Find<RectTransform>(Body)!);
        row.SetButtonAction(Body, () => ShowWhereItIsFrom(isForAssociation));
        var button = row.Find<Button>(ClaimButton)!;
        row.SetOpen(ClaimButton, IsWaiting(line));
        row.SetButtonAction(ClaimButton, () => Claim(line, button, taken, late));
        return row;
    }

    /// <summary>Shows all that has come out of a packet, and marks it wherever it is shown. An empty share has no id.</summary>
    public static void OnClaimed(ChatMessage.ReceiveGoodsChatContentResp_4103 claim)
    {
        // A row made from a line in ChatManager's lists shares that object, so another row of this
        // packet refuses the next press.
        ChatManager.MarkPacket(claim.ChatId);
        PWTool.ShowAwards(claim.GoodsContent
            .Where(thing => thing.Id != 0)
            .Select(thing => Tool.GetAwardData(thing.Type, thing.Id, thing.Num, 0, thing.Day)));
    }

    /// <summary>Makes a packet smaller where the talk is narrow, as it is at the card table.</summary>
    static void FitInto(Transform list, RectTransform packet) =>
        packet.LocalScale = Vector3.One * MathF.Min(
            1, (((RectTransform)list).Size.X - MathF.Abs(packet.AnchoredPosition.X) - BesidePacket) / packet.Size.X);

    /// <summary>Whether the player may still take something out of a packet.</summary>
    public static bool IsWaiting(ChatMessage.MsgChatContent line) =>
        line is { GoodsType: not 0, IsReceiveGoods: false } && AgeOf(line) < IsOpenFor;

    static TimeSpan AgeOf(ChatMessage.MsgChatContent line) => ServerTimeManager.GetServerTime() - Tool.GetDate(line.FromTime);

    static void Claim(ChatMessage.MsgChatContent line, Button button, string taken, string late)
    {
        Globle.AudioManager.PlaySound("Menu");
        // The row may have stood here since the button was shown: with a limit of 30 minutes, one
        // made at 29 still offers it at 31. A packet both taken and closed counts as taken.
        var refusal = !DataManager.Instance.GoodsTable.ContainsKey(line.TemplateId) || line.IsReceiveGoods ? taken
            : AgeOf(line) > IsOpenFor ? late
            : "";
        if (refusal != "")
        {
            PWTool.ShowMinTips(refusal, canRepeat: true);
            button.SceneObject.SetOpen("", false);
            return;
        }
        var claim = Pending.Send<ChatMessage.ReceiveGoodsChatContentResp_4103>(
            new ChatMessage.ReceiveGoodsChatContentReq_4103 { ChatId = line.Id }, button);
        claim.Ended += end =>
        {
            // Without an answer the button stays for another try. The row may have been destroyed
            // during the wait.
            if (end == PendingEnd.Answer && button.IsAlive())
                button.SceneObject.SetOpen("", false);
        };
    }

    static void ShowGift(SceneObject row, ChatMessage.MsgChatContent line)
    {
        // Only the last of the goods is shown; with none, the gift is hidden.
        var last = line.GoodsContent.LastOrDefault();
        var gift = last == null ? null : Tool.GetAwardData(last.Type, last.Id, last.Num, 0, 0);
        row.SetActive($"{Body}/Info/Gift", gift != null);
        if (gift == null)
            return;
        row.SetImage($"{Body}/Info/Gift/Icon", gift.m_Icon);
        row.SetPlainText($"{Body}/Info/Gift/Value", $"{last!.Num}");
    }

    static void ShowWhereItIsFrom(bool isForAssociation)
    {
        Globle.AudioManager.PlaySound("Menu");
        if (!isForAssociation)
        {
            ViewStoreSystem.OpenPage((int)MarketLableType.SendMoney);
        }
        else if (OwnAssociation.IsMember)
        {
            (ScreenManager.Instance.FindMenu<ViewAssociationDetail>()
                ?? ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail))?.ShowStore();
        }
        else
        {
            _ = new AssociationSystem.AssociationManager();
        }
    }
}
