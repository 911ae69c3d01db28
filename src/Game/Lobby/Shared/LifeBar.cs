using System.Numerics;

namespace Game.Hall;

/// <summary>The life of whoever is challenged. A hit lets it fall, and leaves a pale rest for a moment.</summary>
public sealed class LifeBar : Component
{
    const float FallTime = .3f;

    long life = -1;

    /// <summary>Raised when the life has fallen below what was shown.</summary>
    public event Action? Hit;

    /// <summary>Shows the life; the first time without any movement.</summary>
    public void Show(long life, long whole, float fallTime = FallTime)
    {
        var isHit = this.life > life;
        if (this.life == life)
            return;
        var share = Share(life, whole);
        var before = this.life < 0 ? share : Share(this.life, whole);
        this.life = life;
        SceneObject.SetText("Value", $"{life}/{whole}");
        if (!isHit)
        {
            (Fill("Way/Fill").AnchorMax, Fill("Way/Rest").AnchorMax) = (new(share, 1), new(share, 1));
            return;
        }
        this.Change(before, share, fallTime, now => Fill("Way/Fill").AnchorMax = new(now, 1)).Eased(Easing.OutCubic);
        this.Change(before, share, fallTime, now => Fill("Way/Rest").AnchorMax = new(now, 1)).Eased(Easing.OutCubic).After(fallTime);
        Burst(share);
        Hit?.Invoke();
    }

    /// <summary>How much of it is left, in hundredths of a percent that are cut off, not rounded.</summary>
    public static string PercentOf(long life, long whole) =>
        $"{(int)(Share(life, whole) * 10_000) / 100m:0.##}%";

    static float Share(long life, long whole) => whole <= 0 ? 0 : Math.Clamp((float)life / whole, 0, 1);

    RectTransform Fill(string path) => SceneObject.Find<RectTransform>(path)!;

    void Burst(float share)
    {
        if (SceneObject.Find("Way/Hit") is not { } hit)
            return;
        var place = (RectTransform)hit.Transform;
        place.AnchorMin = new(share, .5f);
        place.AnchorMax = new(share, .5f);
        place.AnchoredPosition = Vector2.Zero;
        hit.IsActive = false;
        hit.IsActive = true;
    }
}
