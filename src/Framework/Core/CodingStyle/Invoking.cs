using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Core.CodingStyle;

/// <summary>Calls that may fail without anybody caring why.</summary>
public static class Invoking
{
    public static bool Try<T>(Func<T> factory, [MaybeNullWhen(false)] out T value)
    {
        try
        {
            value = factory();
            return true;
        }
        catch (Exception)
        {
            value = default;
            return false;
        }
    }

    public static T OrDefault<T>(Func<T> factory, T defaultValue) =>
        Try(factory, out var value) ? value : defaultValue;
}
