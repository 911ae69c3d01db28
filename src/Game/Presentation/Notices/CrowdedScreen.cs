using System.Numerics;

namespace Game;

/// <summary>
/// Knows which parts of the screen show something, so that a message can find a free place.
/// It is a coarse grid in which sums are ready.
/// </summary>
sealed class CrowdedScreen
{
    const float Cell = 8;

    readonly int columns, rows;

    /// <summary>Each holds the sum of all cells to the left and below.</summary>
    readonly float[,] sums;

    /// <param name="things">What is shown, and how much each matters.</param>
    public CrowdedScreen(Vector2 size, IEnumerable<(Rect Place, float Weight)> things)
    {
        (columns, rows) = ((int)(size.X / Cell) + 1, (int)(size.Y / Cell) + 1);
        sums = new float[columns + 1, rows + 1];
        foreach (var (place, weight) in things)
        {
            var (left, bottom, right, top) = CellsOf(place);
            for (var column = left; column < right; column++)
            {
                for (var row = bottom; row < top; row++)
                    sums[column + 1, row + 1] += weight;
            }
        }
        for (var column = 1; column <= columns; column++)
        {
            for (var row = 1; row <= rows; row++)
                sums[column, row] += sums[column - 1, row] + sums[column, row - 1] - sums[column - 1, row - 1];
        }
    }

    /// <summary>How much a plate at this place would hide: the mean of what lies there.</summary>
    public float Hidden(Rect plate)
    {
        var (left, bottom, right, top) = CellsOf(plate);
        return (sums[right, top] - sums[left, top] - sums[right, bottom] + sums[left, bottom])
            / Math.Max(1, (right - left) * (top - bottom));
    }

    (int Left, int Bottom, int Right, int Top) CellsOf(Rect place) => (
        (int)Math.Clamp(place.X / Cell, 0, columns), (int)Math.Clamp(place.Y / Cell, 0, rows),
        (int)Math.Clamp(MathF.Ceiling(place.Right / Cell), 0, columns), (int)Math.Clamp(MathF.Ceiling(place.Top / Cell), 0, rows));
}
