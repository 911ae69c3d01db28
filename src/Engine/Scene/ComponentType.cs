/*
 * Keeps one description per component class, made when Of is first asked and shared by all threads
 * from then on. Scene reads the hook flags to decide which components join its per-frame lists,
 * and SceneObject makes components through Find, Of and Create. Register widens the set of
 * assemblies that Find searches, so it must run before class names from them resolve.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Ginkgo;

/// <summary>What the engine knows of a component class: how to make one, which hooks it has, what can be set from outside.</summary>
public sealed class ComponentType
{
    const BindingFlags Everything = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly ConcurrentDictionary<Type, ComponentType> known = new();
    static readonly ConcurrentDictionary<string, Type?> byName = new();
    /// <summary>
    /// Searched in order with the engine first, so its classes win a name clash. Hold the lock on
    /// this list for reading as well as adding.
    /// </summary>
    static readonly List<Assembly> homes = [typeof(ComponentType).Assembly];

    readonly Type type;
    ComponentMember[]? members;

    ComponentType(Type type)
    {
        this.type = type;
        HasEachFrame = Overrides(nameof(Component.EachFrame));
        HasLateFrame = Overrides(nameof(Component.LateFrame));
        HasSizeChanged = Overrides(nameof(Component.SizeChanged));
    }

    public bool HasEachFrame { get; }
    public bool HasLateFrame { get; }
    public bool HasSizeChanged { get; }

    /// <summary>Public fields and properties that hold plain values, assets or references to other nodes.</summary>
    public IReadOnlyList<ComponentMember> Members => members ??= FindMembers();

    public static ComponentType Of(Type type) => known.GetOrAdd(type, t => new ComponentType(t));

    /// <summary>Makes the component classes of an assembly known by name, and those of the assemblies that it builds on.</summary>
    public static void Register(Assembly assembly)
    {
        var engine = typeof(ComponentType).Assembly.GetName().Name;
        lock (homes)
        {
            if (homes.Contains(assembly))
                return;
            // Added before references are followed, so an assembly reached twice returns above
            // instead of being walked again.
            homes.Add(assembly);
        }
        foreach (var name in assembly.GetReferencedAssemblies().Where(name => name.Name != engine && !name.Name!.StartsWith("System")))
        {
            // Follows only assemblies that reference the engine directly; others are loaded to
            // look, then passed over.
            if (Assembly.Load(name) is var used && used.GetReferencedAssemblies().Any(other => other.Name == engine))
                Register(used);
        }
        // Find also remembers misses as null, and those would hide the classes just added.
        byName.Clear();
    }

    /// <summary>Finds a component class by its full name; engine classes also go by their short one.</summary>
    public static Type? Find(string className) => byName.GetOrAdd(className, name =>
    {
        lock (homes)
        {
            foreach (var home in homes)
            {
                // "Canvas" fails as it stands and is found as "Ginkgo.Canvas".
                var found = home.GetType(name) ?? home.GetType("Ginkgo." + name);
                if (found is { IsAbstract: false } && found.IsSubclassOf(typeof(Component)))
                    return found;
            }
            return null;
        }
    });

    /// <summary>
    /// The class needs a constructor without parameters, though it may be non-public.
    /// </summary>
    public Component Create() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>
    /// Finds the most derived parameterless method of that name; if Component itself declares it,
    /// no subclass overrides it.
    /// </summary>
    bool Overrides(string hook) => type.GetMethod(hook, Everything, [])!.DeclaringType != typeof(Component);

    ComponentMember[] FindMembers()
    {
        var found = new Dictionary<string, ComponentMember>();
        // Climbs from the class towards its bases, each level giving only what it declares, so
        // TryAdd keeps the most derived of two members with one name.
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
            foreach (var property in level.GetProperties(own))
            {
                if (property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true }
                    && property.GetIndexParameters().Length == 0 && property.Name != nameof(Component.Name)
                    && IsShared(property, property.PropertyType))
                {
                    found.TryAdd(property.Name, new ComponentMember(property));
                }
            }

            foreach (var field in level.GetFields(own))
            {
                // Readonly fields are left out, as properties without a public setter are above.
                if (!field.IsInitOnly && IsShared(field, field.FieldType))
                    found.TryAdd(field.Name, new ComponentMember(field));
            }
        }
        return [.. found.Values];
    }

    static bool IsShared(MemberInfo member, Type type) =>
        ComponentMember.CanHold(type) && !member.IsDefined(typeof(NotCopiedAttribute));
}
