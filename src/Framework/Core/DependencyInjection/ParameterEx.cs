/*
 * Pairs arguments with parameters, from either side. Fill starts at a parameter and looks for its
 * argument, while FillTo starts at an argument and looks for its parameter. Resolve goes through
 * Assign, which calls FillTo for each argument, then puts the pairs in index order and picks a
 * value for each. Only there is the container asked, for parameters with neither argument nor
 * default.
 */
using Quorvel.Core.Linq;

namespace Quorvel.Core.DependencyInjection;

/// <summary>Brings arguments and parameters together.</summary>
public static class ParameterEx
{
    public static Argument AsParameter(this object? value) => new(value);

    public static PositionArgument AsParameter(this object? value, int position) => new(value, position);

    public static NamedArgument AsParameter(this object? value, string name) => new(value, name);

    /// <summary>The argument for a parameter: by place, else by name, else by type.</summary>
    public static IArgument? Fill(this Parameter parameter, IEnumerable<IArgument> arguments)
    {
        IArgument[] all = [.. arguments];
        // The last step looks at all arguments, so a placed or named one that missed its target
        // can still match by type. A null value is an instance of no type and is found only by
        // place or name.
        return all.OfType<PositionArgument>().FirstOrDefault(argument => argument.Index == parameter.Index)
            ?? all.OfType<NamedArgument>().FirstOrDefault(argument => IsNamed(parameter, argument.Name))
            ?? all.FirstOrDefault(argument => parameter.Type.IsInstanceOfType(argument.Value));
    }

    /// <summary>The parameter for an argument. One that names its parameter must find it.</summary>
    public static Parameter? FillTo(this IArgument argument, IReadOnlyCollection<Parameter> parameters) => argument switch
    {
        NamedArgument named => parameters.FirstOrDefault(parameter => IsNamed(parameter, named.Name))
            ?? throw new InvalidOperationException(
                $"Failed to match a parameter. NamedArgument({named.Name}) => ({parameters.GetFormattedParameters()})"),
        PositionArgument placed => parameters.FirstOrDefault(parameter => parameter.Index == placed.Index)
            ?? throw new InvalidOperationException(
                $"Failed to match a parameter. PositionArgument({placed.Index}) => ({parameters.GetFormattedParameters()})"),
        _ => parameters.FirstOrDefault(parameter => parameter.Type.IsInstanceOfType(argument.Value)),
    };

    /// <summary>Each parameter with its argument, if it has one. Of two for the same parameter the later counts.</summary>
    public static Dictionary<Parameter, IArgument?> Assign(
        this IReadOnlyCollection<Parameter> placeholders, IEnumerable<IArgument> arguments)
    {
        // Null here means that no argument was given. An argument whose Value is null is still an
        // argument, and Resolve passes that null on instead of the default.
        var assigned = placeholders.ToDictionary(parameter => parameter, _ => (IArgument?)null);
        foreach (var argument in arguments)
        {
            // Only an argument without place or name can give null here; the other two kinds throw
            // inside FillTo.
            var parameter = argument.FillTo(placeholders)
                ?? throw new ArgumentException($"No parameter takes {argument.Value ?? "null"}: ({placeholders.GetFormattedParameters()})");
            // FillTo doesn't skip parameters already taken: for (string a, string b), two plain
            // string arguments both go to a, the second replaces the first, and b is left without
            // one.
            assigned[parameter] = argument;
        }
        return assigned;
    }

    /// <summary>The values for all parameters: what was given, else the default, else a service.</summary>
    public static Arguments Resolve(
        this IReadOnlyCollection<Parameter> parameters, IEnumerable<IArgument> arguments, Container container) =>
        new([.. parameters.Assign(arguments).OrderBy(pair => pair.Key.Index).Select(pair =>
            pair.Value != null ? pair.Value.Value
            : pair.Key.IsOptional ? pair.Key.Default
            : container.Resolve(pair.Key.Type))]);

    public static string GetFormattedParameters(this IEnumerable<Parameter> parameters) =>
        parameters.OrderBy(parameter => parameter.Index)
            .Select(parameter => $"{parameter.Type.GetFormattedFullName()} {parameter.Name}").Join(", ");

    static bool IsNamed(Parameter parameter, string name) => parameter.Name.Equals(name, StringComparison.OrdinalIgnoreCase);
}
