namespace Game.Hall;

/// <summary>Counts how far the points of the day reach on a bar on which all chests stand equally far apart.</summary>
static class VitalityBar
{
    public static float ShareOf(int points)
    {
        var chests = DataManager.Instance.MissionActiveTable.Values.Select(chest => chest.active).ToArray();
        var before = 0;
        foreach (var (place, needed) in chests.Index())
        {
            if (points < needed)
                return (place + (float)(points - before) / (needed - before)) / chests.Length;
            before = needed;
        }
        return 1;
    }
}
