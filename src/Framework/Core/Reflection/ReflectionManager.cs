using System.Collections.Concurrent;
using System.Reflection;
using Quorvel.Core.Linq;

namespace Quorvel.Core.Reflection;

/// <summary>Finds types, methods and constructors, and remembers them.</summary>
public static class ReflectionManager
{
    static readonly ConcurrentDictionary<Type, IReadOnlyDictionary<string, Dictionary<Parameters, MethodInfo>>> TypeDictionary = new();
    static readonly ConcurrentDictionary<ConstructorKey, ConstructorInfo?> ConstructorDictionary = new();

    /// <summary>Of all assemblies that are loaded when it is first asked.</summary>
    static readonly Lazy<Dictionary<string, Type>> StringToTypeDictionary = new(() =>
        FirstByKey(AppDomain.CurrentDomain.GetAssemblies().SelectMany(TypesOf), type => type.FullName!));

    /// <summary>The public methods of a type by name and parameters. Where only type parameters or result differ, the first.</summary>
    public static IReadOnlyDictionary<string, Dictionary<Parameters, MethodInfo>> GetType(Type type) => TypeDictionary.GetOrAdd(type, _ =>
        GetMethods(type).GroupToDictionary(method => method.Name, methods =>
            FirstByKey(methods, method => Parameters.Get([.. GetParameters(method)]))));

    public static IEnumerable<Type> GetParameters(MethodBase method) => method.GetParameters().Select(parameter => parameter.ParameterType);

    public static IEnumerable<MethodInfo> GetMethods(Type type) => type.GetMethods();

    public static IEnumerable<MethodInfo> GetMethods(Type type, string name) => GetType(type)[name].Values;

    public static MethodInfo GetMethod(Type type, string name, params Type[] parameters) => GetType(type)[name][parameters];

    /// <summary>The public constructor that takes arguments of these types, if there is one.</summary>
    public static ConstructorInfo? GetConstructor(Type type, params Type[] parameters) =>
        ConstructorDictionary.GetOrAdd(new(type, parameters), _ => type.GetConstructor(parameters));

    public static ConstructorInfo? GetConstructor<T>(params Type[] parameters) => GetConstructor(typeof(T), parameters);

    /// <summary>Where two assemblies have a type of this name, the first.</summary>
    public static Type GetTypeFromFullName(string fullName) => StringToTypeDictionary.Value[fullName];

    /// <summary>The loaded type of the same name.</summary>
    public static Type Convert(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        return GetTypeFromFullName(type.FullName ?? throw new InvalidOperationException($"Cannot get the full name of {type}"));
    }

    static Dictionary<TKey, T> FirstByKey<TKey, T>(IEnumerable<T> items, Func<T, TKey> key) where TKey : notnull =>
        items.DistinctBy(key).ToDictionary(key);

    /// <summary>Some types of an assembly may need another one that isn't there.</summary>
    static IEnumerable<Type> TypesOf(System.Reflection.Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException failure)
        {
            return failure.Types.OfType<Type>();
        }
    }
}
