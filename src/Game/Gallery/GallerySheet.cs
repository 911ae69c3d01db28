/*
 * Shows one page of an atlas, namely the one with the chosen sprite. Show measures how many cells
 * fit, loads just the sprites of that page, removes the cells of the last call and clones the
 * pattern for each new one. Fill sets up a clone, and a press on it raises Pressed with its
 * sprite. Created must have run before, as it finds the pattern and its parent.
 */
using System.Numerics;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.Tweens;

namespace Game;

/// <summary>Lays out as many sprites of an atlas as have room. They fly in, each row in a way of its own.</summary>
public sealed class GallerySheet : Component
{
    static readonly IEasing[] eases = [Ease.OutExpo, Ease.OutElastic, Ease.OutQuad, Ease.InOutExpo, Ease.OutCubic, Ease.Linear];

    RectTransform cells = null!;
    SceneObject pattern = null!;

    /// <summary>Told the sprite that the player has pressed.</summary>
    public event Action<Sprite>? Pressed;

    protected override void Created()
    {
        cells = (RectTransform)SceneObject.Find("Cells")!.Transform;
        pattern = cells.GetChild(0).SceneObject;
        SceneObject.Find<Button>("Close")!.OnClick.Add(() => SceneObject.IsActive = false);
    }

    /// <param name="names">All sprites of the atlas.</param>
    /// <param name="chosen">One that is to be seen.</param>
    public async Task Show(string atlasName, string[] names, string chosen)
    {
        SceneObject.IsActive = true;
        var atlas = await ServiceLocator.Context!.Resolve<AssetManager>()!.GetAssetAsync<SmartSpriteAtlas>(atlasName);
        var size = ((RectTransform)pattern.Transform).Size;
        // At least one column and one row, even if a cell is larger than the area; otherwise room
        // could be 0 and the division below would fail.
        var columns = Math.Max(1, (int)(cells.Size.X / size.X));
        var room = columns * Math.Max(1, (int)(cells.Size.Y / size.Y));
        // Integer division finds the start of the page: with room for 24, index 50 gives 50 / 24 *
        // 24 = 48, and the title begins at 49.
        var first = Array.IndexOf(names, chosen) / room * room;
        var seen = names.Skip(first).Take(room).ToArray();
        // WhenAll keeps the order of the names, so an index below fits both arrays.
        var sprites = await Task.WhenAll(seen.Select(atlas.GetSpriteAsync));

        SceneObject.SetPlainText("Title",
            $"{Path.GetFileNameWithoutExtension(atlasName)}　{first + 1} – {first + seen.Length} / {names.Length}");
        // The first child is the pattern and must stay. The copy keeps the loop apart from the
        // children being destroyed.
        foreach (var old in cells.Children.ToArray().Skip(1))
            old.SceneObject.Destroy();
        var indent = (cells.Size.X - columns * size.X) / 2;
        foreach (var (index, sprite) in sprites.Index())
        {
            var (row, column) = Math.DivRem(index, columns);
            var cell = Fill(sprite.Object, seen[index] == chosen);
            var place = new Vector2(indent + column * size.X, -row * size.Y);
            // Starts one width of the area to the right of its place. The tween works on the local
            // position, so its end is read from there and not from the anchored one.
            cell.AnchoredPosition = place + new Vector2(cells.Size.X, 0);
            var end = cell.LocalPosition.X - cells.Size.X;
            cell.ToSmart()!.TweenLocalMoveX(end, Duration.Slow, new() { Ease = eases[row % eases.Length] }).Begin();
        }
    }

    RectTransform Fill(Sprite sprite, bool isChosen)
    {
        var cell = pattern.Clone(cells);
        cell.IsActive = true;
        cell.Find("Chosen")!.IsActive = isChosen;
        var picture = cell.Find<Image>("Picture")!;
        picture.Sprite = sprite;
        var room = picture.RectTransform.Size;
        // Shrinks to fit but never enlarges: 200 by 100 in a room of 100 by 100 is scaled by 0.5
        // to 100 by 50.
        picture.RectTransform.Resize(sprite.Size * MathF.Min(1, MathF.Min(room.X / sprite.Size.X, room.Y / sprite.Size.Y)));
        cell.GetComponent<Button>()!.OnClick.Add(() => Pressed?.Invoke(sprite));
        return (RectTransform)cell.Transform;
    }
}
