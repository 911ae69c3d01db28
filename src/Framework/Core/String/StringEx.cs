namespace Quorvel.Core.String;

public static class StringEx
{
    public static string Append(this string value, string append) => value + append;
    public static string Prepend(this string value, string prepend) => prepend + value;

    public static bool Contains(this string text, string value, StringComparison stringComparison) =>
        text.IndexOf(value, stringComparison) >= 0;

    public static string FirstCharToUpper(this string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        return input == ""
            ? throw new ArgumentException($"{nameof(input)} cannot be empty", nameof(input))
            : char.ToUpper(input[0]) + input[1..];
    }
}
