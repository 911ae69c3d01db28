/*
 * Converts the text of a Setting into the value that a member of a given type takes. The public
 * Read unwraps the type, splits arrays into words and hands each text to the private Read, which
 * picks a reader by type. These readers answer bad text with a FormatException, which the public
 * Read turns into a fault and null; whoever calls ReadNumber, ReadColor and the like directly gets
 * the exception itself. Names of colours and numbers are replaced from values before parsing, and
 * assets that are found are collected in Used.
 */
using System.Globalization;

namespace Packer;

/// <summary>Turns the text of an attribute into the value that a member of a component takes.</summary>
/// <param name="values">Colours and numbers that have a name.</param>
/// <param name="assets">The names of all assets that may be asked for.</param>
public sealed class ValueReader(
    IReadOnlyDictionary<string, string> values, IReadOnlyDictionary<AssetKind, AssetNames> assets, FaultList faults)
{
    public FaultList Faults => faults;

    /// <summary>All words that a template shows.</summary>
    public List<Setting> Words { get; } = [];

    /// <summary>All assets that somebody has asked for.</summary>
    public HashSet<AssetLink> Used { get; } = [];

    /// <summary>Reads a value; null, with a fault, if the text is none of this type.</summary>
    public object? Read(Setting setting, Type type)
    {
        // An int? is read like an int, since the checks further down compare with the bare type.
        type = Nullable.GetUnderlyingType(type) ?? type;
        try
        {
            return type.IsArray
                ? setting.Words.Select(word => Read(word, type.GetElementType()!, setting.Root)).ToArray()
                : Read(setting.Text, type, setting.Root);
        }
        catch (FormatException exception)
        {
            if (setting.Place is { } place)
                faults.Add(place, exception.Message);
            // Null can also be a good result: an empty asset name or an absent node marked with
            // "?" gives it too, but without a fault.
            return null;
        }
    }

    /// <summary>
    /// The text is first looked up as a name and, if it is none, parsed itself. The invariant
    /// culture keeps the point in "1.5" a decimal point on every machine.
    /// </summary>
    public float ReadNumber(string text) =>
        float.TryParse(values.GetValueOrDefault(text, text), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    /// <summary>Reads as many numbers as are needed; a single one stands for all.</summary>
    public float[] ReadNumbers(string text, int count)
    {
        // Each word may be a number or a name. With a count of 4, "8" gives 8 8 8 8, while "8 4"
        // fails.
        var numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadNumber).ToArray();
        return numbers.Length == count ? numbers
            : numbers.Length == 1 ? [.. Enumerable.Repeat(numbers[0], count)]
            : throw new FormatException($"\"{text}\" should be {count} numbers");
    }

    public Vector2 ReadVector2(string text) => new(ReadNumbers(text, 2));

    public Vector3 ReadVector3(string text) => new(ReadNumbers(text, 3));

    /// <summary>
    /// ReadNumbers returns exactly four numbers or throws, so the pattern always matches and the
    /// default is never returned.
    /// </summary>
    public Borders ReadBorders(string text) =>
        ReadNumbers(text, 4) is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : default;

    /// <summary>Reads one of the nine places, "left", "top right", "center": 0 0 is the lower left corner, 1 1 the upper right.</summary>
    public static Vector2? ReadPlace(string text)
    {
        // Begins in the middle, so that an axis which no word names stays there: "top" gives (.5,
        // 1).
        var place = new Vector2(.5f);
        foreach (var word in text.Split(' '))
        {
            switch (word)
            {
                case "left": place.X = 0; break;
                case "right": place.X = 1; break;
                case "top": place.Y = 1; break;
                case "bottom": place.Y = 0; break;
                case "center": break;
                // An empty word ends up here too, so an empty text or a doubled space gives null.
                default: return null;
            }
        }
        return place;
    }

    /// <summary>Reads "cream", "#FFF6E3" or, thinner, "night 80%".</summary>
    public Color ReadColor(string text)
    {
        var words = text.Split(' ');
        if (!Color.TryParse(values.GetValueOrDefault(words[0], words[0]), out var color))
            throw new FormatException($"\"{words[0]}\" is no colour");
        // The percentage scales the alpha that the colour already has and doesn't replace it: 80%
        // of an alpha of .5 is .4.
        return words.Length == 1 ? color : color.WithAlpha(color.A * ReadNumber(words[1].TrimEnd('%')) / 100);
    }

    object? Read(string text, Type type, Node? root)
    {
        // The order matters: bool, float and double are primitives and the vectors are value
        // types, so they must be caught before the general branches below would take them.
        if (type == typeof(string))
            return text.Replace("\\n", "\n");
        if (type == typeof(bool))
            return bool.TryParse(text, out var flag) ? flag : throw new FormatException($"\"{text}\" is neither true nor false");
        if (type == typeof(float) || type == typeof(double))
            return ReadNumber(text);
        if (type == typeof(Vector2))
            return ReadVector2(text);
        if (type == typeof(Vector3))
            return ReadVector3(text);
        if (type == typeof(Vector4))
            return new Vector4(ReadNumbers(text, 4));
        if (type == typeof(Borders))
            return ReadBorders(text);
        if (type == typeof(Color))
            return ReadColor(text);
        if (type == typeof(Alignment))
            return ReadAlignment(text);
        if (type.IsEnum)
            return ReadEnum(text, type);
        // Whatever primitive is left is read as an int, and the result is a boxed int even if the
        // type is another one.
        if (type.IsPrimitive)
            return int.TryParse(text, out var whole) ? whole : throw new FormatException($"\"{text}\" is no whole number");
        if (type == typeof(Font))
            return text;
        if (type.IsAssignableTo(typeof(IAsset)))
            return text == "" ? null : FindAsset(text, AssetKinds.Of(type));
        if (type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)))
            return FindNode(text, type, root);
        // For other value types the result is no instance, but the array of arguments for one of
        // the type's constructors.
        return type.IsValueType ? ReadParts(text, type) : throw new FormatException($"templates can't hold a {type.Name}");
    }

    /// <summary>
    /// Counts the places row by row from the top left, three to a row: "top left" is 0, "center" is
    /// 1 * 3 + 1 = 4, "bottom right" is 2 * 3 + 2 = 8.
    /// </summary>
    static int ReadAlignment(string text) => ReadPlace(text) is { } place
        ? (int)((1 - place.Y) * 2) * 3 + (int)(place.X * 2)
        : throw new FormatException($"\"{text}\" is none of the nine places");

    /// <summary>
    /// Hyphens and case don't count, so "top-left" fits a member TopLeft. The result is the
    /// member's number, not the enum value.
    /// </summary>
    static int ReadEnum(string text, Type type) => Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out var value)
        ? Convert.ToInt32(value)
        : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames(type))}");

    /// <summary>Reads what one of the type's constructors takes, divided by commas: a shadow is "night 55%, 0 -1.5".</summary>
    object?[] ReadParts(string text, Type type)
    {
        var parts = text.Split(',', StringSplitOptions.TrimEntries);
        // The first public constructor with as many parameters as parts, all of plain types, is
        // taken. If one of its parts can't be read, the exception ends the search and no further
        // constructor is tried.
        foreach (var constructor in type.GetConstructors().Where(constructor => constructor.GetParameters().Length == parts.Length))
        {
            var parameters = constructor.GetParameters().Select(parameter => parameter.ParameterType).ToArray();
            if (Array.TrueForAll(parameters, IsPlain))
                return [.. parts.Zip(parameters, (part, parameter) => Read(part, parameter, root: null))];
        }
        throw new FormatException($"\"{text}\" is no {type.Name}");

        // None of these types looks for a node, which is why the parts can be read without a root.
        static bool IsPlain(Type type) => type.IsPrimitive || type == typeof(Color) || type == typeof(Vector2);
    }

    AssetLink FindAsset(string name, AssetKind kind)
    {
        if (assets.GetValueOrDefault(kind)?.Find(name) is not { } path)
            throw new FormatException($"there is no {kind.ToString().ToLowerInvariant()} \"{name}\"");
        var link = new AssetLink(kind, path);
        // Only a name that was found gets here, so Used holds no link without a path.
        Used.Add(link);
        return link;
    }

    /// <summary>Finds "Title/Text"; "Title/Text?" may be missing.</summary>
    static NodeReference? FindNode(string path, Type type, Node? root)
    {
        // Without a root every node counts as missing: with "?" that gives null, otherwise a
        // FormatException.
        if (path.EndsWith('?'))
            return root?.Find(path.TrimEnd('?')) is { } perhaps ? new(perhaps, type) : null;
        var found = root?.Find(path) ?? throw new FormatException($"there is no node \"{path}\" in \"{root?.Name}\"");
        var reference = new NodeReference(found, type);
        return reference.IsKnown ? reference : throw new FormatException($"the node \"{path}\" has no {type.Name}");
    }
}
