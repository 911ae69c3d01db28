namespace Quorvel.Core.DependencyInjection;

/// <summary>Goes to the first parameter whose type takes it.</summary>
public class Argument(object? value) : IArgument
{
    public object? Value => value;
}
