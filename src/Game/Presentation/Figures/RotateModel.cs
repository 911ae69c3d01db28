using System.Numerics;

namespace Game.General;

/// <summary>Turns a figure when the player drags across its picture, lets it spin out afterwards, and tells taps.</summary>
public sealed class RotateModel : IL_MonoBase
{
    /// <summary>A shorter way is a trembling hand, a slower spin is none.</summary>
    const float Least = 5;

    Vector2 mFirstPoint, mSecondPoint;
    Vector3 mAngle;
    EventTrigger? mEventTrigger;
    bool isTouch;

    /// <summary>How far the pointer has moved within a thirtieth of a second, whatever the pace of the screen.</summary>
    float v;

    /// <summary>Runs when the figure is tapped.</summary>
    public Action? OnClickRole { get; set; }

    /// <summary>The figure that turns.</summary>
    [NotCopied]
    public SceneObject? gameModel { get; set; }

    /// <summary>The picture that is dragged; it has an <see cref="EventTrigger"/>.</summary>
    [NotCopied]
    public Transform? uiControl { get; set; }

    protected override void EachFrame()
    {
        if (!gameModel.IsAlive() || !uiControl.IsAlive())
            return;
        if (mEventTrigger == null && uiControl.GetComponent<EventTrigger>() is { } trigger)
        {
            mEventTrigger = trigger;
            trigger.Add(EventTriggerType.PointerDown, OnPointerDown);
            // The second press of a double click then doesn't close what the first has opened.
            trigger.Add(EventTriggerType.PointerClick, OnPointUp);
        }
        var frames = Scene.Current.Time.Delta * Time.FramesPerSecond;
        if (isTouch)
        {
            Drag(Scene.Current.Input, frames);
        }
        else if (MathF.Abs(v) > Least)
        {
            v += (0 - v) * MathF.Min(1, Scene.Current.Time.Delta * 10);
            gameModel.Transform.Rotate(new(0, -v * frames, 0));
        }
    }

    void Drag(InputState input, float frames)
    {
        isTouch = !input.WasReleased;
        // On a fast screen a frame brings only a part of that way, and as large a part of the former one leaves.
        v += (input.Position.X - mSecondPoint.X) / MathF.Max(1, frames) - v * MathF.Min(1, frames);
        mSecondPoint = input.Position;
        if (MathF.Abs(mSecondPoint.X - mFirstPoint.X) > Least)
            gameModel!.Transform.LocalEulerAngles = mAngle with { Y = mAngle.Y - (mSecondPoint.X - mFirstPoint.X) };
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        (isTouch, v) = (true, 0);
        mFirstPoint = mSecondPoint = pointer.Position;
        mAngle = gameModel?.Transform.LocalEulerAngles ?? Vector3.Zero;
    }

    public void OnPointUp(PointerEvent pointer)
    {
        if (Vector2.Distance(pointer.Position, mFirstPoint) >= 1)
            return;
        Globle.AudioManager.PlaySound("Menu");
        OnClickRole?.Invoke();
    }
}
