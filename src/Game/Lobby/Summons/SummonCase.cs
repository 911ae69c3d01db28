using System.Numerics;

namespace Game.Hall;

/// <summary>
/// The case on the terrace. For a draw it comes to the front,
/// and the light from under its lid tells the best of what lies in it.
/// </summary>
/// <param name="world">The terrace with all that stands on it.</param>
public sealed class SummonCase(SceneObject world)
{
    const float MovingTime = .2f, AtWork = 1.2f, BehindOneCard = .84f, Forward = -18;
    const float LightWhileClosed = .8f, WidthWhileClosed = .7f, WidthOverOne = .87f;
    const float TrembleStep = .05f;

    static readonly float[] trembling = [0, 1.4f, -1.4f, 1, -.6f, 0];

    readonly RectTransform body = world.Find<RectTransform>("kaixiang-one/kaixiang-ten/Case")!;
    readonly CanvasGroup light = world.Find<CanvasGroup>("baiguang")!;
    readonly Vector2 place = world.Find<RectTransform>("kaixiang-one/kaixiang-ten/Case")!.AnchoredPosition;

    /// <summary>Brings the case to the front, or back to its place.</summary>
    public void Move(bool isAtWork)
    {
        Calm();
        body.ScaleTo(isAtWork ? AtWork : 1, MovingTime);
        body.AnchoredMoveTo(place + new Vector2(0, isAtWork ? Forward : 0), MovingTime);
        body.GetComponent<CanvasGroup>()!.FadeTo(1, MovingTime);
    }

    /// <summary>Makes room: one card stands before the case, ten fill its place.</summary>
    public void StepBack(bool isTen)
    {
        body.ScaleTo(BehindOneCard, .5f);
        if (isTen)
            body.GetComponent<CanvasGroup>()!.FadeTo(0, .3f);
    }

    /// <summary>Lets light seep from under the closed lid.</summary>
    /// <param name="best">The highest rank in the case.</param>
    public void Light(int best)
    {
        light.SceneObject.SetActive("baiguang_putong", best < DrawnCard.Fine);
        light.SceneObject.SetActive("baiguang_purple", best == DrawnCard.Fine);
        light.SceneObject.SetActive("baiguang_orange", best >= DrawnCard.Rare);
        var color = Color.Parse(best switch { < DrawnCard.Fine => "#CFEBFF", DrawnCard.Fine => "#E0C4FF", _ => "#FFE2A0" });
        body.SceneObject.SetImageColor("Seam/Inside", color);
        body.SceneObject.SetImageColor("Seam/Light", color);
        world.SetImageColor("Flash", color.WithAlpha(0));
        ShowSeam(true);
        light.Transform.LocalScale = new(WidthWhileClosed);
        Shine(LightWhileClosed, .6f);
    }

    /// <summary>The light breaks out, with sparks and leaves.</summary>
    public void Burst(bool isTen)
    {
        Calm();
        foreach (var part in new[] { "Sparks", "Leaves" })
        {
            world.SetActive(part, false);
            world.SetActive(part, true);
        }
        var flash = world.Find<Image>("Flash")!;
        flash.FadeTo(.14f, .07f).Then(flash.FadeTo(0, .4f));
        Shine(1, .2f);
        light.Transform.ScaleTo(isTen ? 1 : WidthOverOne, .5f).Eased(Easing.OutCubic);
    }

    public void Darken(float time)
    {
        ShowSeam(false);
        Shine(0, time);
    }

    /// <summary>Something in the case wants to get out.</summary>
    public void Tremble()
    {
        Tween? last = null;
        foreach (var (from, to) in trembling.Zip(trembling.Skip(1)))
        {
            // A transform tells -1.4 as 358.6, from where it would turn right round.
            var turn = body.Change(from, to, TrembleStep, angle => body.LocalEulerAngles = new(0, 0, angle));
            last = last?.Then(turn) ?? turn;
        }
    }

    void ShowSeam(bool isLit)
    {
        body.SceneObject.SetActive("Seam", isLit);
        body.SceneObject.SetActive("Lid/Rim", isLit);
    }

    void Calm()
    {
        body.SceneObject.StopTweens();
        body.LocalEulerAngles = Vector3.Zero;
    }

    void Shine(float strength, float time)
    {
        light.SceneObject.StopTweens();
        light.FadeTo(strength, time);
    }
}
