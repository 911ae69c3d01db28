using System.Collections;
using System.Numerics;

namespace Game.Fight;

/// <summary>Draws the wild rank of a game in the middle of the table, and lays it among the facts of the game.</summary>
sealed class WildCardReveal(SceneObject stage, Image slot)
{
    const float TimeToCard = 1, TimeOfCard = 1;
    const float FlightTime = 40f / Time.FramesPerSecond;

    readonly Image card = stage.Find<Image>("Drawn/Card")!;

    public bool IsPlaying => stage.IsActive;

    public IEnumerator Play(int wildCard)
    {
        card.Transform.LocalPosition = Vector3.Zero;
        card.Transform.LocalScale = Vector3.One;
        card.Transform.LocalEulerAngles = Vector3.Zero;
        stage.IsActive = true;
        stage.GetComponent<Animator>()!.Play("start");
        Globle.AudioManager.PlaySound("paiqiang");
        yield return Wait.Seconds(TimeToCard);
        card.Show(CardFaces.OfWildRank(wildCard));
        yield return Wait.Seconds(TimeOfCard);
        Fly();
        yield return Wait.Seconds(FlightTime);
        Show(wildCard);
        stage.IsActive = false;
    }

    /// <summary>Shows the wild rank in its place at once.</summary>
    public void Show(int wildCard)
    {
        slot.Show(CardFaces.OfWildRank(wildCard));
        slot.SceneObject.IsActive = true;
    }

    void Fly()
    {
        var (from, to) = (card.Transform, slot.Transform);
        from.MoveTo(to.Position, FlightTime).Eased(Easing.InOutExpo);
        from.ScaleTo(slot.RectTransform.Size.X / card.RectTransform.Size.X, FlightTime).Eased(Easing.InOutExpo);
        // The short way round.
        from.LocalTurnTo(new(0, 0, MathF.IEEERemainder(to.EulerAngles.Z - from.EulerAngles.Z, 360)), FlightTime);
    }
}
