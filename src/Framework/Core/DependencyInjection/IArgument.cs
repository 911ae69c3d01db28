namespace Quorvel.Core.DependencyInjection;

/// <summary>A value that a caller gives to what is to be made.</summary>
public interface IArgument
{
    object? Value { get; }
}
