using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Quorvel.Core.Enum;

/// <summary>The values, names and attributes of enumerations.</summary>
public static class EnumEx
{
    public static T[] GetValues<T>() where T : struct, System.Enum => System.Enum.GetValues<T>();

    /// <summary>The number behind a value of an enumeration that is based on int.</summary>
    public static int GetValue<T>(this T value) where T : struct, System.Enum => (int)(object)value;

    public static T ToEnum<T>(this int value) where T : struct, System.Enum => (T)System.Enum.ToObject(typeof(T), value);

    public static T ToEnum<T>(this string name) where T : struct, System.Enum => System.Enum.Parse<T>(name);

    public static string? ToName<T>(this T value) where T : struct, System.Enum => System.Enum.GetName(value);

    public static T GetAttribute<T>(this System.Enum value) where T : Attribute =>
        value.GetAttributeOrDefault<T>() ?? throw new Exception("Failed to get attribute.");

    /// <summary>The first such attribute of the member that has this value, if there is such a member.</summary>
    public static T? GetAttributeOrDefault<T>(this System.Enum value) where T : Attribute =>
        value.GetType().GetField(value.ToString())?.GetCustomAttributes<T>(inherit: false).FirstOrDefault();

    public static bool TryGetAttribute<T>(this System.Enum value, [NotNullWhen(true)] out T? attribute) where T : Attribute =>
        (attribute = value.GetAttributeOrDefault<T>()) is not null;
}
