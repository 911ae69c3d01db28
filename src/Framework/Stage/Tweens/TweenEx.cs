/*
 * Moves a value over time by calling an action with the eased share once a frame. All movements
 * end up in the first Tween, which owns the loop; the float and Vector3 forms put a Lerp before
 * it, and the extension methods add which property is read and written. The start value is read
 * once, when the method is called and on the caller's thread. No list of running movements is
 * kept, so two on the same property both write until each ends; cancel the earlier one by its
 * token.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Tweens;

/// <summary>
/// Movements that are awaited. Each writes once a frame, on the main thread, and ends exactly at its end value;
/// a cancelled one stays where it is.
/// </summary>
public static class TweenEx
{
    /// <param name="duration">In milliseconds.</param>
    /// <param name="action">Takes the share of the way that is done.</param>
    public static Task Tween(int duration, Action<float> action, TweenConfig? config = null, CancellationToken token = default)
    {
        // The config isn't copied: the loop reads it at each step, so changing Ease or Updated
        // affects a movement that is under way.
        config ??= TweenConfig.Default;
        // Time counts from the call, not from the first step, so a wait for the main thread
        // shortens what is seen of the movement.
        var start = Application.Clock.GetTimestamp();
        return ServiceLocator.Dispatcher.InvokeAsync(Run, token);

        async Task Run()
        {
            // A cancel noticed here ends the loop without an exception and without writing the end
            // value, so the caller must look at the token to tell it from a finished movement.
            while (!token.IsCancellationRequested)
            {
                // After 150 of 300 milliseconds the share is 0.5. The duration must be above 0:
                // with a negative one the share never reaches 1 and the loop goes on.
                var share = (float)Application.Clock.GetElapsedTime(start).TotalMilliseconds / duration;
                // The last step takes 1 itself and not the curve's result, so the end value
                // doesn't depend on the curve. Before that a curve such as OutElastic may go above
                // 1; Lerp then goes past the end value, while TweenText has to clamp, as it cuts a
                // string.
                action(share >= 1 ? 1 : config.Ease.Process(share));
                // Comes after the action, so the callback sees the new value, at the last step
                // too.
                config.Updated?.Invoke();
                // Tested only after the write; tested before it, the end value would never be
                // written.
                if (share >= 1)
                    return;
                // What the main thread posts itself runs in the next frame.
                await Task.Yield();
            }
        }
    }

    /// <summary>
    /// From 2 to 4, a share of 0.5 gives 3 and a share of 1.1 gives 4.2.
    /// </summary>
    public static Task Tween(
        float startValue, float endValue, int duration, Action<float> action,
        TweenConfig? config = null, CancellationToken token = default) =>
        Tween(duration, share => action(float.Lerp(startValue, endValue, share)), config, token);

    /// <summary>
    /// Only the start alpha is fixed at the call. The colour is read again at each step, so a
    /// change of red, green or blue made meanwhile is kept.
    /// </summary>
    public static Task Fade(
        this SmartImage target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Color.A, endValue, duration, alpha => target.Color = target.Color.WithAlpha(alpha), config, token);

    public static Task Fade(
        this SmartText target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Color.A, endValue, duration, alpha => target.Color = target.Color.WithAlpha(alpha), config, token);

    public static Task Fade(
        this SmartSkeletonImage target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Color.A, endValue, duration, alpha => target.Color = target.Color.WithAlpha(alpha), config, token);

    public static Task Fade(
        this SmartSdfTextUI target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Color.A, endValue, duration, alpha => target.Color = target.Color.WithAlpha(alpha), config, token);

    /// <summary>
    /// A group has an alpha of its own, so no colour has to be read back.
    /// </summary>
    public static Task Fade(
        this SmartCanvasGroup target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Alpha, endValue, duration, alpha => target.Alpha = alpha, config, token);

    /// <summary>Writes the text letter by letter.</summary>
    public static Task TweenText(
        this SmartText target, string content, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(duration, share => target.Text = content[..Math.Clamp((int)(content.Length * share), 0, content.Length)], config, token);

    public static Task TweenFillAmount(
        this SmartImage target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.FillAmount, endValue, duration, amount => target.FillAmount = amount, config, token);

    public static Task TweenValue(
        this SmartSlider target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Value, endValue, duration, value => target.Value = value, config, token);

    /// <summary>
    /// Uses one figure for all three axes: 2 becomes (2, 2, 2).
    /// </summary>
    public static Task TweenScale(
        this SmartTransform target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        target.TweenScale(new Vector3(endValue), duration, config, token);

    public static Task TweenScale(
        this SmartTransform target, Vector3 endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.LocalScale, endValue, duration, scale => target.LocalScale = scale, config, token);

    /// <summary>
    /// Reads X and Z back at each step and replaces Y alone, so another movement may change those
    /// two at the same time.
    /// </summary>
    public static Task TweenScaleY(
        this SmartTransform target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.LocalScale.Y, endValue, duration, y => target.LocalScale = target.LocalScale with { Y = y }, config, token);

    /// <summary>
    /// Writes all three axes at each step, so a TweenMoveY on the same target would compete with it
    /// for Y.
    /// </summary>
    public static Task TweenMove(
        this SmartTransform target, Vector3 endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Position, endValue, duration, place => target.Position = place, config, token);

    public static Task TweenLocalMove(
        this SmartTransform target, Vector3 endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.LocalPosition, endValue, duration, place => target.LocalPosition = place, config, token);

    /// <summary>
    /// Can run together with TweenLocalMoveY, since each puts back the other's axis as it finds it.
    /// </summary>
    public static Task TweenLocalMoveX(
        this SmartTransform target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.LocalPosition.X, endValue, duration, x => target.LocalPosition = target.LocalPosition with { X = x }, config, token);

    public static Task TweenLocalMoveY(
        this SmartTransform target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.LocalPosition.Y, endValue, duration, y => target.LocalPosition = target.LocalPosition with { Y = y }, config, token);

    /// <summary>
    /// Works on Position, where TweenLocalMoveY works on LocalPosition, so the end value is a
    /// height in the scene and not one relative to the parent.
    /// </summary>
    public static Task TweenMoveY(
        this SmartTransform target, float endValue, int duration, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.Position.Y, endValue, duration, y => target.Position = target.Position with { Y = y }, config, token);

    /// <summary>From 350 to 10 degrees it turns back, through all between them.</summary>
    public static Task TweenRotate(
        this SmartTransform target, Vector3 endValue, int duration,
        RotateMode mode = default, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.EulerAngles, endValue, duration, angles => target.EulerAngles = angles, config, token);

    /// <inheritdoc cref="TweenRotate"/>
    public static Task TweenLocalRotate(
        this SmartTransform target, Vector3 endValue, int duration,
        RotateMode mode = default, TweenConfig? config = null, CancellationToken token = default) =>
        Tween(target.LocalEulerAngles, endValue, duration, angles => target.LocalEulerAngles = angles, config, token);

    /// <summary>Goes straight on over the ground, and up and down in so many arcs.</summary>
    public static Task Jump(
        this SmartTransform target, Vector3 endValue, float jumpPower, int numJumps, int duration,
        TweenConfig? config = null, CancellationToken token = default)
    {
        // Must be read before the loop: each step overwrites Position, and the path needs its
        // fixed starting point.
        var start = target.Position;
        return Tween(duration, share =>
        {
            // The place within the current arc, from 0 up to 1. With 2 jumps, a share of 0.25
            // gives 0.5, the top of the first arc, and a share of 0.5 gives 0, the landing between
            // them. Fewer than 1 jump counts as 1.
            var arc = share * Math.Max(1, numJumps) % 1;
            // The height is 0 where arc is 0 and exactly jumpPower where it is 0.5, since 4 * 0.5
            // * 0.5 is 1. At the last step arc is 0 again, so the target lands on endValue.
            target.Position = Vector3.Lerp(start, endValue, share) + new Vector3(0, 4 * jumpPower * arc * (1 - arc), 0);
        }, config, token);
    }

    /// <summary>Stops nothing: a movement ends by itself or by its token.</summary>
    public static Task KillTweens(this SmartTransform target, bool complete = false, CancellationToken token = default) =>
        Task.CompletedTask;

    /// <summary>
    /// Moves all three axes by the same share, so a position follows a straight line and angles
    /// change by plain numbers.
    /// </summary>
    static Task Tween(
        Vector3 startValue, Vector3 endValue, int duration, Action<Vector3> action, TweenConfig? config, CancellationToken token) =>
        Tween(duration, share => action(Vector3.Lerp(startValue, endValue, share)), config, token);
}
