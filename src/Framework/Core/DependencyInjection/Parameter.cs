using System.Reflection;

namespace Quorvel.Core.DependencyInjection;

/// <summary>What a constructor asks for.</summary>
public sealed record Parameter(int Index, string Name, Type Type)
{
    /// <summary>Whether it can do without an argument; it then gets <see cref="Default"/>.</summary>
    public bool IsOptional { get; private init; }

    public object? Default { get; private init; }

    public static Parameter Create<T>(int index, string name) => new(index, name, typeof(T));

    public static Parameter Create(ParameterInfo parameter) => new(parameter.Position, parameter.Name!, parameter.ParameterType)
    {
        IsOptional = parameter.HasDefaultValue,
        Default = parameter.HasDefaultValue ? parameter.DefaultValue : null,
    };
}
