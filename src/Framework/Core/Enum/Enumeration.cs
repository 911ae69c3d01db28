/*
 * Finds the values of T by reflection over its fields and maps field names to objects and back.
 * Both maps are built once, on first use, and the reverse one is made from the first.
 */
using System.Reflection;
using Quorvel.Core.Collections;
using Quorvel.Core.Linq;

namespace Quorvel.Core.Enum;

/// <summary>A class whose values are the objects in its own public static fields.</summary>
public abstract class Enumeration<T> where T : Enumeration<T>
{
    /// <summary>
    /// Fields still null at that moment are left out for good, so T's own static initialisers
    /// mustn't read the map.
    /// </summary>
    static readonly Lazy<ReadOnlyDictionary<string, T>> Dict = new(() => typeof(T)
        .GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
        .Select(field => (field.Name, Value: field.GetValue(null) as T)).Where(field => field.Value != null)
        .ToDictionary(field => field.Name, field => field.Value!).AsReadOnlyDictionary());

    static readonly Lazy<ReadOnlyDictionary<T, string>> ReverseDict = new(() => Dict.Value.Flip().AsReadOnlyDictionary());

    public static IEnumerable<T> Values => Dict.Value.Values;

    public static ReadOnlyDictionary<string, T> Lazy => Dict.Value;

    public static T Get(string name) => Dict.Value[name];

    public static string Get(T value) => ReverseDict.Value[value];
}
