namespace Game.General;

/// <summary>
/// The map of a body's surface by which clothes are worn over each other. A garment's cover says for each cell how high it lies over the skin,
/// and whether it lies there so far from all its edges that nothing below it can be seen.
/// </summary>
/// <remarks>The four quarters are trunk with legs, the two arms, and the head; in each, x runs around the body.</remarks>
public static class WornMap
{
    public const int Side = 128;

    /// <summary>The height where no cloth is.</summary>
    public const byte Free = 127;

    const byte Deep = 128;
    const int Quarter = Side / 2;

    /// <summary>The cell of a place on the map, as corners of meshes tell it.</summary>
    public static int Cell(int mapX, int mapY) => mapY / 2 * Side + mapX / 2;

    public static int HeightIn(byte cover) => cover & ~Deep;

    public static bool IsDeep(byte cover) => (cover & Deep) != 0;

    /// <summary>The cells around one, so many to each side; the quarters are closed from right to left.</summary>
    public static IEnumerable<int> Around(int cell, int across, int along) => Around(cell, across, along, along);

    static IEnumerable<int> Around(int cell, int across, int below, int above)
    {
        int x = cell % Side, y = cell / Side, left = x / Quarter * Quarter, top = y / Quarter * Quarter;
        for (var v = Math.Max(top, y - below); v <= Math.Min(top + Quarter - 1, y + above); v++)
        {
            for (var u = x - across; u <= x + across; u++)
                yield return v * Side + left + (u - left + Quarter) % Quarter;
        }
    }

    /// <summary>Marks the cells of a cover that lie some three centimetres or more inside it.</summary>
    public static byte[] MarkDeep(byte[] heights)
    {
        var cover = (byte[])heights.Clone();
        for (var cell = 0; cell < cover.Length; cell++)
        {
            var (isRight, isLow) = (cell % Side >= Quarter, cell / Side >= Quarter);
            var (across, along) = (isRight, isLow) switch { (false, false) => (3, 2), (true, true) => (2, 3), _ => (1, 3) };
            var isTrunk = !isRight && !isLow;
            // Above the trunk's part of the map comes the bare neck.
            if (heights[cell] == Free || isTrunk && cell / Side + along >= Quarter)
                continue;
            // Hems stand off the body, waists lie close.
            var isBelowArms = isTrunk && cell / Side < Quarter * 3 / 4;
            if (Around(cell, across, along, isBelowArms ? 1 : along).All(near => heights[near] != Free))
                cover[cell] |= Deep;
        }
        return cover;
    }
}
