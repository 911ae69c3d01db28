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

    /// <summary>How far the pointer has moved since the last frame.</summary>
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
            trigger.Add(EventTriggerType.PointerUp, OnPointUp);
        }
        if (isTouch)
        {
            Drag(Scene.Current.Input);
        }
        else if (MathF.Abs(v) > Least)
        {
            v += (0 - v) * MathF.Min(1, Scene.Current.Time.Delta * 10);
            gameModel.Transform.Rotate(new(0, -v, 0));
        }
    }

    void Drag(InputState input)
    {
        isTouch = !input.WasReleased;
        v = input.Position.X - mSecondPoint.X;
        if (MathF.Abs(input.Position.X - mFirstPoint.X) <= Least)
            return;
        mSecondPoint = input.Position;
        gameModel!.Transform.LocalEulerAngles = mAngle with { Y = mAngle.Y - (mSecondPoint.X - mFirstPoint.X) };
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        isTouch = true;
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
