namespace Quorvel.Core.DependencyInjection;

/// <summary>Goes to the parameter of this name, whatever its letter case.</summary>
public class NamedArgument(object? value, string name) : Argument(value)
{
    public string Name => name;
}
