/*
 * Steps a card's move frame by frame and compares its place at three moments. The scene is static,
 * so it is reset before the loop is made and again after the test.
 */
using System.Numerics;
using Game.Model;
using Ginkgo;

namespace Battle.Tests;

public sealed class CardRowTests : IDisposable
{
    readonly FrameLoop loop;

    public CardRowTests()
    {
        Scene.Reset();
        loop = new();
    }

    public void Dispose() => Scene.Reset();

    [Fact]
    public void A_card_rises_from_its_start_and_lies_in_its_place_after_nine_frames()
    {
        var card = new SceneObject("card").Transform;
        // The card must lie in its final place before the component is added, for that is where
        // the move ends.
        card.LocalPosition = new(.09f, 0, 0);
        card.SceneObject.AddComponent<ViewHandMahJongMove>();

        Step(3);
        Assert.Equal(new(0, .04f), Place());
        Step(3);
        Assert.Equal(new(.09f, .04f), Place());
        Step(3);
        Assert.Equal(new(.09f, 0), Place());
        Assert.Null(card.SceneObject.GetComponent<ViewHandMahJongMove>());

        void Step(int frames)
        {
            for (var i = 0; i < frames; i++)
                loop.Step(1f / 30);
        }

        // Rounding to three places keeps small float errors of the move out of the exact
        // comparison.
        Vector2 Place() => new(MathF.Round(card.LocalPosition.X, 3), MathF.Round(card.LocalPosition.Y, 3));
    }
}
