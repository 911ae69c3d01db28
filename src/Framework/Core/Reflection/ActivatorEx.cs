namespace Quorvel.Core.Reflection;

/// <summary>Makes objects of types that only the running program knows.</summary>
public static class ActivatorEx
{
    public static object CreateInstance(this Type type, params object[] parameters) => Activator.CreateInstance(type, parameters);

    public static T CreateInstance<T>(this Type type, params object[] parameters) => Activator.CreateInstance<T>(type, parameters);
}
