using Ginkgo;
using Google.Protobuf.Collections;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>Helpers for components, engine objects and lists of messages.</summary>
public static class CompentAction
{
    /// <summary>The component's rectangle; null for what stands in the world.</summary>
    public static RectTransform? rectTransform(this Component cp) => cp.Transform as RectTransform;

    /// <summary>Children that come meanwhile are reached, too.</summary>
    public static void SetChildState(this Component cp, Action<Transform> action)
    {
        for (var i = 0; i < cp.Transform.ChildCount; i++)
            action(cp.Transform.GetChild(i));
    }

    public static T? GetItem<T>(this T[] items, string cpName) where T : class =>
        Array.Find(items, item => StageObjects.NameOf(item) == cpName);

    public static bool ForEach<T>(this RepeatedField<T> items, Func<T, bool> predicate) => items.Any(predicate);

    /// <summary>A sorted copy.</summary>
    /// <param name="func">Whether the first belongs after the second.</param>
    public static T[] Sort<T>(this RepeatedField<T> items, Func<T, T, bool> func)
    {
        T[] sorted = [.. items];
        Array.Sort(sorted, (a, b) => func(a, b) ? 1 : func(b, a) ? -1 : 0);
        return sorted;
    }
}
