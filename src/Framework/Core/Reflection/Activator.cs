using System.Collections.Concurrent;
using System.Reflection;

namespace Quorvel.Core.Reflection;

/// <summary>Makes objects by one constructor.</summary>
public sealed class Activator
{
    static readonly ConcurrentDictionary<ConstructorInfo, Activator> ActivatorDictionary = new();

    readonly ConstructorInfo _constructorInfo;

    Activator(ConstructorInfo constructorInfo) => _constructorInfo = constructorInfo;

    public static Activator Get(ConstructorInfo constructor) => ActivatorDictionary.GetOrAdd(constructor, _ => new(constructor));

    /// <summary>The public constructor that takes arguments of these types, if there is one.</summary>
    public static Activator? Get(Type type, params Type[] arguments) =>
        ReflectionManager.GetConstructor(type, arguments) is { } constructor ? Get(constructor) : null;

    public static object CreateInstance(Type type, params object[] parameters)
    {
        var activator = Get(type, [.. parameters.Select(parameter => parameter.GetType())]);
        Assert.IsNotNull(activator, "Missing activator");
        return activator.CreateInstance(parameters);
    }

    public static T CreateInstance<T>(Type type, params object[] parameters) => (T)CreateInstance(type, parameters);

    public static T CreateInstance<T>(params object[] parameters) => CreateInstance<T>(typeof(T), parameters);

    public object CreateInstance(object?[] args)
    {
        try
        {
            return _constructorInfo.Invoke(BindingFlags.DoNotWrapExceptions, null, args, null);
        }
        catch (Exception failure)
        {
            throw new ActivateFailedException(
                $"Activate {_constructorInfo.DeclaringType!.GetFormattedFullName()} Failed: {failure.Message}", failure);
        }
    }
}
