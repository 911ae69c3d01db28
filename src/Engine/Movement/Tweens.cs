using System.Numerics;

namespace Ginkgo;

/// <summary>What can be moved over time, each from where it is when the movement begins.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Transform target, Vector3 place, float seconds) =>
        new(target, seconds, () => Between(target.Position, place, now => target.Position = now));

    public static Tween LocalMoveTo(this Transform target, Vector3 place, float seconds) =>
        new(target, seconds, () => Between(target.LocalPosition, place, now => target.LocalPosition = now));

    public static Tween AnchoredMoveTo(this RectTransform target, Vector2 place, float seconds) =>
        new(target, seconds, () => Between(target.AnchoredPosition, place, now => target.AnchoredPosition = now));

    /// <summary>Goes along a curve through these points, counted from the parent.</summary>
    public static Tween LocalMoveAlong(this Transform target, Vector3[] points, float seconds) =>
        new(target, seconds, () =>
        {
            var path = new CurvedPath([target.LocalPosition, .. points]);
            return share => target.LocalPosition = path.At(share);
        });

    /// <summary>Turns by angles as numbers: from 10 to 350 it goes the long way round, to 730 twice round.</summary>
    public static Tween LocalTurnTo(this Transform target, Vector3 angles, float seconds) =>
        new(target, seconds, () => Between(target.LocalEulerAngles, angles, now => target.LocalEulerAngles = now));

    public static Tween ScaleTo(this Transform target, float scale, float seconds) => target.ScaleTo(new Vector3(scale), seconds);

    public static Tween ScaleTo(this Transform target, Vector3 scale, float seconds) =>
        new(target, seconds, () => Between(target.LocalScale, scale, now => target.LocalScale = now));

    public static Tween SizeTo(this RectTransform target, Vector2 size, float seconds) =>
        new(target, seconds, () => Between(target.Size, size, target.Resize));

    /// <summary>Fades a graphic and leaves its colours alone, also those that change meanwhile.</summary>
    public static Tween FadeTo(this Graphic target, float alpha, float seconds) =>
        new(target, seconds, () => Between(target.Color.A, alpha, now => target.Color = target.Color.WithAlpha(now)));

    public static Tween FadeTo(this CanvasGroup target, float alpha, float seconds) =>
        new(target, seconds, () => Between(target.Alpha, alpha, now => target.Alpha = now));

    public static Tween FillTo(this Image target, float amount, float seconds) =>
        new(target, seconds, () => Between(target.FillAmount, amount, now => target.FillAmount = now));

    /// <summary>Leads any number from one value to another.</summary>
    public static Tween Change(this Component owner, float from, float to, float seconds, Action<float> set) =>
        new(owner, seconds, () => Between(from, to, set));

    /// <summary>Lets time pass, between two movements of a row.</summary>
    public static Tween Pause(this Component owner, float seconds) => new(owner, seconds, () => _ => { });

    /// <summary>Stops all movements of this object's components where they are; none of them tells its end.</summary>
    public static void StopTweens(this SceneObject target) => Scene.Current.Tweens.StopAll(target);

    static Action<float> Between(float from, float to, Action<float> set) => share => set(float.Lerp(from, to, share));

    static Action<float> Between(Vector2 from, Vector2 to, Action<Vector2> set) => share => set(Vector2.Lerp(from, to, share));

    static Action<float> Between(Vector3 from, Vector3 to, Action<Vector3> set) => share => set(Vector3.Lerp(from, to, share));
}
