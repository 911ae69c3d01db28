using Quorvel.Core.Logging;

namespace Quorvel.Core.DependencyInjection;

/// <summary>Makes an object by a function; the lines that a report tells are written with it.</summary>
public sealed class EasyResolver(Container provider)
{
    readonly List<Parameter> _parameters = [];

    public EasyResolver Add<T>(string name)
    {
        _parameters.Add(Parameter.Create<T>(_parameters.Count, name));
        return this;
    }

    public Parameter[] ToArray() => [.. _parameters];

    /// <summary>Nothing, with a line in the log, if that fails: the next constructor is tried then.</summary>
    public T? Resolve<T>(IEnumerable<IArgument> arguments, Func<Arguments, T> function)
    {
        try
        {
            return function(_parameters.Resolve(arguments, provider));
        }
        catch (Exception failure)
        {
            Logger.Exception(failure);
            return default;
        }
    }
}
