/*
 * Checks that movements count in frames of 1/30 of a second, whatever the length of the steps.
 * After steps the loop and returns the card's place along X and the number of endings so far.
 */
using System.Numerics;
using Game;
using Ginkgo;

namespace GameTests;

public sealed class MovementTests : IDisposable
{
    readonly FrameLoop loop;
    readonly SceneObject card;

    public MovementTests()
    {
        Scene.Reset();
        loop = new();
        card = new("card");
    }

    public void Dispose() => Scene.Reset();

    [Fact]
    public void A_movement_waits_goes_and_ends_after_its_frames_however_fast_the_screen_is()
    {
        var end = 0;
        // Goes from 1 to 11 in 10 frames after a wait of 5. The start is taken on the fifth step;
        // 16 steps of 1/60 later count as 8 frames, from 2 to 10.
        card.AddComponent<TransformTranslation>().Translation(Vector3.UnitX, new(11, 0, 0), 10, 5, () => end++);
        Assert.Equal((0, 0), After(4));
        Assert.Equal((1, 0), After(1));
        Assert.Equal((2, 0), After(1));
        Assert.Equal((10, 0), After(16, seconds: 1f / 60));
        Assert.Equal((11, 1), After(1));
        Assert.Null(card.GetComponent<TransformTranslation>());

        // Without frames to go through, the scale jumps to its end on the third step and reports
        // it once.
        card.AddComponent<TransformScale>().DoScale(Vector3.One, new(2), 0, 0, () => end++, 2);
        Assert.Equal((11, 1), After(2));
        Assert.Equal((11, 2), After(1));
        Assert.Equal(2, card.Transform.LocalScale.X);

        (int Place, int Ends) After(int frames, float seconds = 1f / 30)
        {
            for (var i = 0; i < frames; i++)
                loop.Step(seconds);
            return ((int)MathF.Round(card.Transform.LocalPosition.X), end);
        }
    }
}
