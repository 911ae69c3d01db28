/*
 * Shows three after-game portraits side by side on a canvas, two of winners and one of a loser.
 * The archives have to be open before Portraits builds them.
 */
using System.Numerics;
using Ginkgo;

namespace Flows;

/// <summary>Players as they are painted large after a game, with all kinds of hair.</summary>
public sealed class SeenLarge : Flow
{
    public override async Task Play(Player player)
    {
        Game.Gallery.OpenArchives();
        var canvas = new SceneObject("Pictures", null, hasRect: true).AddComponent<Canvas>();
        var pictures = new[]
        {
            Portraits.AfterGame("2-2002-C04020-FFECDD-2102", hasWon: true),
            Portraits.AfterGame("1-1015-2C2230-DE926C-1611", hasWon: false),
            Portraits.AfterGame("1-1001-3A2831-FFECDD-1215", hasWon: true),
        };
        foreach (var (place, picture) in pictures.Index())
        {
            var shown = new SceneObject("Picture", canvas.Transform, hasRect: true).AddComponent<Image>();
            shown.Sprite = picture;
            // Steps of 210 match the width, so the pictures touch: their middles lie at -525, -315
            // and -105.
            shown.RectTransform.AnchoredPosition = new(place * 210 - 525, 0);
            // The width is fixed and the height follows the picture's own shape: 400 by 600 would
            // become 210 by 315.
            shown.RectTransform.SizeDelta = new Vector2(1, picture!.Size.Y / picture.Size.X) * 210;
        }
        await player.Wait(1);
    }
}
