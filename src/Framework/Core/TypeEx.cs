using System.Reflection;
using Quorvel.Core.Linq;

namespace Quorvel.Core;

/// <summary>The names of types as one writes them in code.</summary>
public static class TypeEx
{
    /// <summary>Such as "Ns.Outer.Pair&lt;Ns.A, Ns.B&gt;".</summary>
    public static string GetFormattedFullName(this Type type)
    {
        var name = type.Name.Split('`')[0];
        var prefix = type.DeclaringType?.GetFormattedFullName() ?? type.Namespace;
        if (!string.IsNullOrWhiteSpace(prefix))
            name = $"{prefix}.{name}";
        return type.IsGenericType ? $"{name}<{type.GenericTypeArguments.Select(GetFormattedFullName).Join(", ")}>" : name;
    }

    public static string GetFormattedParameters(this IEnumerable<ParameterInfo> parameters) =>
        parameters.Select(parameter => $"{parameter.ParameterType.GetFormattedFullName()} {parameter.Name}").Join(", ");

    public static bool IsSameOrSubclass(this Type potentialBase, Type potentialDescendant) =>
        potentialDescendant == potentialBase || potentialDescendant.IsSubclassOf(potentialBase);
}
