using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Core;

/// <summary>Stops the caller with an <see cref="AssertionException"/> when something does not hold.</summary>
public static class Assert
{
    public static void IsNotNull([NotNull] object? value, string message)
    {
        if (value is null)
            throw new AssertionException(message);
    }

    public static void AreEquals(object? first, object? second, string message) => IsTrue(Equals(first, second), message);

    public static void IsTrue([DoesNotReturnIf(false)] bool condition, string message)
    {
        if (!condition)
            throw new AssertionException(message);
    }
}
