namespace Quorvel.Core.DependencyInjection;

/// <summary>Goes to the parameter at this place, counted from 0.</summary>
public class PositionArgument(object? value, int index) : Argument(value)
{
    public int Index => index;
}
