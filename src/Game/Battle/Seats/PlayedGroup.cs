using System.Numerics;

namespace Game.Fight;

/// <summary>What a player has played last, as it lies on the table: cards, or the mark of a pass.</summary>
sealed class PlayedGroup(SceneObject place)
{
    const float CardWidth = 120;

    /// <summary>Few cards lie further apart.</summary>
    const float Step = 55, StepOfFew = 70;
    const int Few = 3;

    const float FullScale = .7f;

    readonly SceneObject holder = place.Find("Remove")!, pass = place.Find("PassEffect")!;
    readonly SceneObject burst = place.Find("CategoryEffect")!;
    readonly RectTransform cards = place.Find<RectTransform>("Remove/Card")!;
    readonly RectTransform shadow = place.Find<RectTransform>("Remove/Card/Shadow")!;

    /// <summary>Off while the cards are seen in space: then there are only words about them.</summary>
    public bool ShowsCards { get; set => cards.SceneObject.IsActive = field = value; } = true;

    public void Show(IReadOnlyList<MsgDataMessage.UseCardData> played, CardCategory category, int wildCard)
    {
        Clear();
        if (played.Count == 0)
        {
            pass.IsActive = true;
            return;
        }
        Lay(CardOrder.OnTable(played, category), wildCard);
        Appear();
        Name(category);
    }

    public void Clear() => holder.IsActive = pass.IsActive = burst.IsActive = false;

    void Lay(List<MsgDataMessage.UseCardData> played, int wildCard)
    {
        var step = played.Count <= Few ? StepOfFew : Step;
        var width = step * (played.Count - 1) + CardWidth;
        // The row keeps to the edge at which the template holds it.
        var left = -cards.Pivot.X * width;
        for (var i = 0; i < cards.ChildCount - 1; i++)
        {
            var slot = (RectTransform)cards.GetChild(i + 1);
            slot.SceneObject.IsActive = i < played.Count;
            if (i >= played.Count)
                continue;
            slot.GetComponent<Image>()!.Show(CardFaces.OnTable(played[i], isAlone: played.Count == 1, wildCard));
            slot.AnchoredPosition = new(left + step * i + CardWidth / 2, 0);
        }
        shadow.AnchoredPosition = new(left + width / 2, 0);
        shadow.ResizeWidth(width);
        var middle = ShowsCards ? (left + width / 2) * cards.LocalScale.X * FullScale : 0;
        ((RectTransform)burst.Transform).AnchoredPosition = ((RectTransform)burst.Transform).AnchoredPosition with { X = middle };
    }

    void Appear()
    {
        var group = holder.GetComponent<CanvasGroup>()!;
        holder.StopTweens();
        (holder.IsActive, group.Alpha, holder.Transform.LocalScale) = (true, 0, Vector3.Zero);
        group.FadeTo(1, .2f);
        holder.Transform.ScaleTo(1.2f, .1f)
            .OnEnd(PlaySound)
            .Then(holder.Transform.ScaleTo(FullScale, .1f));
    }

    void PlaySound()
    {
        if (ShowsCards)
            Globle.AudioManager.PlaySound("dapai");
    }

    void Name(CardCategory category)
    {
        burst.IsActive = burst.GetComponent<Image>()!.Show($"shout-{(int)category}");
        burst.GetComponent<Animator>()!.Play("start");
    }
}
