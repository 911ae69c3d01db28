using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using Quorvel.Core.Logging;
using Quorvel.Core.Reflection;

namespace Quorvel.Core.DependencyInjection;

/// <summary>Gives handles that make their service when it is first needed.</summary>
public sealed class LazyResolver(Container provider) : IReflectionResolver, IGenericRegistration
{
    readonly ConcurrentDictionary<Type, object> _instances = new();

    public Registry Registry => new();

    public bool IsTarget(Type type) =>
        type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(Lazy<>) && Container.IsValidType(TargetOf(type));

    public object? Resolve(Type type, IArgument[] arguments) =>
        _instances.GetOrAdd(type, _ => typeof(Proxy<>).MakeGenericType(TargetOf(type)).CreateInstance(provider));

    public string AotHint(Type type) =>
        $"(c, a) => new {type.GetFormattedFullName()}(() => c.Resolve<{TargetOf(type).GetFormattedFullName()}>(a))";

    public IEnumerable<Type> PossibleResolve(Type type) => [TargetOf(type)];

    static Type TargetOf(Type type) => type.GenericTypeArguments[0];

    /// <summary>No lock is held while the service is made: whoever makes it may wait for the main thread, which may want it too.</summary>
    public sealed class Proxy<T>(Container provider) : Lazy<T>(Remember(provider), LazyThreadSafetyMode.PublicationOnly)
    {
        /// <summary>A service that can't be made fails the same way each time, as others would expect of such a handle.</summary>
        static Func<T> Remember(Container provider)
        {
            ExceptionDispatchInfo? failure = null;
            return () =>
            {
                failure?.Throw();
                try
                {
                    return (T)provider.Resolve(typeof(T))!;
                }
                catch (Exception first)
                {
                    failure = ExceptionDispatchInfo.Capture(first);
                    Logger.Error($"{typeof(T).FullName} - {first.Message}");
                    throw;
                }
            };
        }
    }
}
