using Quorvel.Core.Linq;
using Quorvel.Core.Logging;
using Quorvel.Core.Threading;

namespace Quorvel.Core.DependencyInjection;

/// <summary>Makes services on request, with all that they need. A failure says what is missing, for whom, and which line to add.</summary>
public sealed class Container : IDisposable
{
    readonly OrderedDictionary<Type, Registry> registries;
    readonly List<IGenericRegistration> genericRegistrations;
    readonly IReflectionResolver[] reflectionResolvers;

    /// <summary>What this thread is making, the innermost last, and whether its caller has given arguments.</summary>
    readonly ThreadLocal<List<(Type Type, bool HasArguments)>> resolving = new(() => []);

    /// <summary>The table is its own lock.</summary>
    internal Container(OrderedDictionary<Type, Registry> registries, List<IGenericRegistration> genericRegistrations)
    {
        (this.registries, this.genericRegistrations) = (registries, genericRegistrations);
        reflectionResolvers = [new LazyResolver(this), new DelegateResolver(this), new DefaultResolver(this)];
        lock (registries)
            genericRegistrations.AddRange(reflectionResolvers.OfType<IGenericRegistration>());
    }

    /// <summary>Whether code can't be made at run time. Factories then have to be registered; the report tells the line.</summary>
    public bool IsAot { get; set; }

    /// <summary>The type for which the present one is made.</summary>
    public Type? ResolvingType => resolving.Value is [.., var parent, _] ? parent.Type : null;

    public T? Resolve<T>() => Resolve<T>(Array.Empty<IArgument>());

    public T? Resolve<T>(params IArgument[] arguments) => (T?)Resolve(typeof(T), arguments);

    public T? Resolve<T>(params object?[] values) => (T?)Resolve(typeof(T), values);

    public object? Resolve(Type type) => Resolve(type, Array.Empty<IArgument>());

    /// <summary>Gives the values to the first parameters, in this order.</summary>
    public object? Resolve(Type type, params object?[] values) =>
        Resolve(type, [.. values.Select(IArgument (value, index) => value.AsParameter(index))]);

    public object? Resolve(Type type, params IArgument[] arguments)
    {
        var stack = resolving.Value!;
        stack.Add((type, arguments.Length > 0));
        try
        {
            RefuseCircle(stack);
            var registry = GetRegistry(type);
            return registry.Lifetime == Lifetime.Singleton ? GetSingleton(type, registry, arguments) : Make(type, registry, arguments);
        }
        catch (Exception failure)
        {
            throw new ResolveException(Report(type, arguments, failure), failure);
        }
        finally
        {
            stack.RemoveAt(stack.Count - 1);
        }
    }

    public Registry GetRegistry(Type type)
    {
        lock (registries)
            return registries.TryGetValue(type, out var registry) ? registry : Register(type);
    }

    /// <summary>Registers a type by the first rule that admits it.</summary>
    public Registry Register(Type type)
    {
        lock (registries)
        {
            if (registries.ContainsKey(type))
                throw new RegisterFailedException($"{type.GetFormattedFullName()} has already registered.");
            if (!IsValidType(type))
                throw new RegisterFailedException("Only class type is allowed.");
            var rule = genericRegistrations.Find(rule => rule.IsTarget(type))
                ?? throw new RegisterFailedException($"Please register before use: builder.Add<{type.GetFormattedFullName()}>();");
            if (rule is GenericRegistration { Assemblies: { Count: > 0 } assemblies } && !assemblies.Contains(type.Assembly))
                throw new RegisterFailedException("Not a target assembly.");
            return registries[type] = new(rule.Registry);
        }
    }

    public bool TryRegister(Type type, out Registry? registry)
    {
        try
        {
            registry = Register(type);
            return true;
        }
        catch (RegisterFailedException)
        {
            registry = null;
            return false;
        }
    }

    public static bool IsValidType(Type type) => type is { IsClass: true, IsGenericTypeDefinition: false };

    /// <summary>The line that registers a type so that no code has to be made for it.</summary>
    public static string GetCode(Type type, Registry registry, IReflectionResolver resolver) =>
        $"builder.Add<{type.GetFormattedFullName()}>({resolver.AotHint(type)})"
        + $"{(registry.Lifetime == Lifetime.Singleton ? ".AsSingleton()" : "")};";

    /// <summary>Disposes the singletons that have been made, in the order of registration.</summary>
    public void Dispose()
    {
        Registry[] all;
        lock (registries)
            all = [.. registries.Values];
        foreach (var instance in all.Select(registry => registry.Instance).OfType<IDisposable>())
        {
            Logger.Info(instance.GetType().FullName!);
            instance.Dispose();
        }
    }

    object? GetSingleton(Type type, Registry registry, IArgument[] arguments)
    {
        if (registry.Instance is { } present)
            return present;
        Enter(registry.Mutex);
        try
        {
            return registry.Instance ??= Make(type, registry, arguments);
        }
        finally
        {
            registry.Mutex.Exit();
        }
    }

    /// <summary>
    /// The main thread runs posted work while it waits for another thread to make a service:
    /// the services that this work asks for aren't made for that one.
    /// </summary>
    void Enter(Lock mutex)
    {
        if (mutex.TryEnter())
            return;
        var stack = resolving.Value!;
        resolving.Value = [];
        try
        {
            Dispatcher.Enter(mutex);
        }
        finally
        {
            resolving.Value = stack;
        }
    }

    object? Make(Type type, Registry registry, IArgument[] arguments)
    {
        if (registry.Resolver is { } own)
            return own(this, arguments);
        var resolver = Array.Find(reflectionResolvers, resolver => resolver.IsTarget(type))
            ?? throw new NotSupportedException("No resolvers found.");
        try
        {
            return resolver.Resolve(type, arguments);
        }
        catch (NotSupportedException failure)
        {
            throw new ResolveException(
                $"Resolver is not supported in AoT Mode, please add this in the registration:\n{GetCode(type, registry, resolver)}",
                failure);
        }
    }

    /// <summary>Where arguments are given, an object may need another of its own type: that can come to an end.</summary>
    static void RefuseCircle(List<(Type Type, bool HasArguments)> stack)
    {
        var first = stack.IndexOf(stack[^1]);
        if (first < stack.Count - 1 && !stack[^1].HasArguments)
        {
            throw new InvalidOperationException(
                $"It needs itself: {stack.Skip(first).Select(step => step.Type.GetFormattedFullName()).Join(" -> ")}");
        }
    }

    string Report(Type type, IArgument[] arguments, Exception failure) =>
        $"""
        Failed to resolve: {failure.Message}
        ==============================================
        Type: {type.FullName}
        Arguments: {arguments.Select(argument => argument.GetType().GetFormattedFullName()).Join(", ")}
        Parent: {ResolvingType}
        Trace: {failure.StackTrace}

        """;
}
