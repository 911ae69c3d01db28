namespace Game.Hall;

/// <summary>Shows gifts along a bar, all equally far apart: between two of them it grows with what the player has.</summary>
static class GiftTrack
{
    /// <summary>How a gift shows.</summary>
    /// <param name="Cell">Its picture; none if nobody here knows the thing.</param>
    public sealed record Gift(int Id, long Target, GameItemData? Cell, bool IsTaken);

    static readonly GameItemData unknown = new() { m_Icon = ImageName.parcel, m_Quality = 1 };

    /// <param name="track">
    /// Has a slider "Bar" and, in "Marks", the pattern of all gifts;
    /// or is the scroll view around them, in which the track grows with its gifts.
    /// </param>
    /// <param name="press">Gets the gift that is pressed, and its button.</param>
    /// <param name="first">How far the first gift is from the beginning; <paramref name="step"/> is the way from each to the next.</param>
    public static void Show(SceneObject track, long amount, IReadOnlyList<Gift> gifts, float first, float step, Action<Gift, Button> press)
    {
        var length = first + step * Math.Max(0, gifts.Count - 1);
        if (track.GetComponent<ScrollRect>()?.Content is { } content)
        {
            content.Resize(new(length + first, content.Size.Y));
            track = content.SceneObject;
        }

        var bar = track.Find<Slider>("Bar")!;
        bar.RectTransform.Resize(new(length, bar.RectTransform.Size.Y));
        bar.Value = LengthAt(amount, gifts, first, step) / bar.RectTransform.Size.X;
        bar.SceneObject.SetActive("Fill Area/Fill", amount > 0);

        Rows.Fill(track.Find("Marks")!, gifts, (gift, mark) =>
        {
            var (place, isReached) = (gifts.ToList().IndexOf(gift), amount >= gift.Target);
            mark.Name = $"{gift.Id}";
            ((RectTransform)mark.Transform).AnchoredPosition = new(first + step * place, 0);
            // Between many gifts there is little room.
            mark.Find("Item")!.Transform.LocalScale = new(Math.Min(1, step / mark.Find<RectTransform>("Item")!.Size.X));
            ItemKit.SetItemPropData(mark.Find("Item")!, gift.Cell ?? unknown, showItemEffect: false);
            mark.SetText("Value", isReached ? $"<color=yellow>{gift.Target}</color>" : $"{gift.Target}");
            mark.SetActive("Knot/Reached", isReached);
            mark.SetActive("Item/Got", gift.IsTaken);
            mark.SetActive("Item/RedPoint", isReached && !gift.IsTaken);
            mark.OnPress("Item", () => press(gift, mark.Find<Button>("Item")!));
        });
    }

    /// <summary>Equal steps count as reached together.</summary>
    static float LengthAt(long amount, IReadOnlyList<Gift> gifts, float first, float step)
    {
        var reached = gifts.TakeWhile(gift => amount >= gift.Target).Count();
        var (from, before) = reached == 0 ? (0, 0L) : (first + step * (reached - 1), gifts[reached - 1].Target);
        if (reached == gifts.Count)
            return from;
        return from + (reached == 0 ? first : step) * Math.Max(0, amount - before) / (gifts[reached].Target - before);
    }
}
