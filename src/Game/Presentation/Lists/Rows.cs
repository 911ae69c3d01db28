namespace Game;

/// <summary>
/// Fills short lists: the first child is the pattern, and its copies serve again the next time.
/// Long lists have a <see cref="UIScrollControl"/>.
/// </summary>
public static class Rows
{
    /// <summary>
    /// Shows each thing in a row of its own, and gives the rows back in order.
    /// One that can't be shown, as with a number that our tables lack, stays hidden.
    /// </summary>
    /// <param name="list">Holds the rows, or is the scroll view around them.</param>
    /// <param name="fill">Sets all that a row shows, its name too where somebody looks for it: the row may have served before.</param>
    public static IReadOnlyList<SceneObject> Fill<T>(SceneObject list, IEnumerable<T> things, Action<T, SceneObject> fill)
    {
        var content = list.GetComponent<ScrollRect>()?.Content ?? list.Transform;
        var pattern = content.GetChild(0).SceneObject;
        pattern.IsActive = false;
        var rows = new List<SceneObject>();
        foreach (var thing in things)
        {
            var row = rows.Count + 1 < content.ChildCount ? content.GetChild(rows.Count + 1).SceneObject : pattern.Clone(content);
            rows.Add(row);
            row.IsActive = Guard.Run(() => fill(thing, row));
        }
        for (var place = rows.Count + 1; place < content.ChildCount; place++)
        {
            var spare = content.GetChild(place).SceneObject;
            (spare.Name, spare.IsActive) = (pattern.Name, false);
        }
        ShowEmpty(list, !rows.Exists(row => row.IsActive));
        return rows;
    }

    /// <summary>Shows what a list says while nothing is in it; its template gives the words: empty="…".</summary>
    public static void ShowEmpty(SceneObject list, bool isEmpty) => list.Transform.FindChild("Empty")?.SceneObject.IsActive = isEmpty;
}
