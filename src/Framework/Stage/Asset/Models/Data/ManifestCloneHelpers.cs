namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>Copies lists with all that is in them.</summary>
static class ManifestCloneHelpers
{
    /// <summary>The list grows as it is read, item by item: a damaged file may claim any count.</summary>
    public static IList<T>? Clone<T>(IList<T>? source, Func<T, T> copy) where T : class
    {
        if (source == null)
            return null;
        var items = new List<T>();
        foreach (var item in source)
            items.Add(item == null ? null! : copy(item));
        return items;
    }
}
