namespace Quorvel.Core.DependencyInjection;

/// <summary>Collects how services come about.</summary>
public sealed class ContainerBuilder
{
    readonly OrderedDictionary<Type, Registry> registries = [];
    readonly List<IGenericRegistration> genericRegistrations = [];

    public Registry Add(Type type, Func<Container, IArgument[], object?>? resolver)
    {
        lock (registries)
        {
            var registry = new Registry { Resolver = resolver };
            return registries.TryAdd(type, registry)
                ? registry
                : throw new NotSupportedException($"{type.GetFormattedFullName()} is already registered.");
        }
    }

    /// <summary>Objects come from the type's own constructors.</summary>
    public Registry Add<T>() => Add(typeof(T), null);

    public Registry Add<T>(T instance) where T : class => Add(typeof(T), (_, _) => instance).AsSingleton();

    public Registry Add<T>(Func<Container, T> resolver) => Add(typeof(T), (container, _) => resolver(container));

    public Registry Add<T>(Func<Container, IArgument[], T> resolver) =>
        Add(typeof(T), (container, arguments) => resolver(container, arguments));

    /// <summary>Admits all types that the predicate accepts. What it returns is their template.</summary>
    public Registry ScanAssembly(Func<Type, bool> predicate, params System.Reflection.Assembly[] targetAssemblies)
    {
        var registration = new GenericRegistration(targetAssemblies, predicate, new());
        lock (registries)
            genericRegistrations.Add(registration);
        return registration.Registry;
    }

    /// <summary>Admits a generic class with whatever types.</summary>
    public Registry AddGeneric(Type genericType) => genericType.IsGenericTypeDefinition
        ? ScanAssembly(type => type.IsConstructedGenericType && type.GetGenericTypeDefinition() == genericType, genericType.Assembly)
        : throw new Exception("Only generic type definition is accepted in AddGeneric()");

    /// <summary>Types that are added later count, too.</summary>
    public Container Build() => new(registries, genericRegistrations);
}
