/*
 * Runs ways to make an object or call a method Count times each: directly, by reflection, and
 * through delegates, some compiled from expressions. Started measures the three ways to call a
 * method, and Measure logs the milliseconds under the method's name. The ways to make an object
 * share Repeat, so the call of its delegate is part of their cost.
 */
using System.Linq.Expressions;
using System.Reflection;
using Ginkgo;
using Quorvel.Core.Diagnostics;
using Quorvel.Core.Logging;

namespace Quorvel.Stage.Core;

/// <summary>Compares ways to make an object and to call a method. When it starts, it times the calls and logs the result.</summary>
public sealed class Benchmark : Component
{
    public const int Count = 1_000_000;

    static readonly ConstructorInfo constructor = typeof(Entry).GetConstructor([])!;
    static readonly MethodInfo method = typeof(Entry).GetMethod(nameof(Entry.Do))!;

    protected override void Started()
    {
        foreach (var kind in Enum.GetValues<LogKind>())
            Log.KeepStack(kind, false);
        Logger.Info($"Benchmark: {Count}");
        Measure(DirectMethodCall);
        Measure(MethodInfoInvoke);
        Measure(DelegateInvoke);
    }

    public static void DirectCreateInstance() => Repeat(() => new Entry());

    public static void ActivatorCreateInstance() => Repeat(() => Activator.CreateInstance(typeof(Entry)));

    /// <summary>
    /// Looks the constructor up on every pass, so the search counts too; the cached variant leaves
    /// it out.
    /// </summary>
    public static void ConstructorInfoInvoke() => Repeat(() => typeof(Entry).GetConstructor([])!.Invoke([]));

    public static void ConstructorInfoInvokeCached() => Repeat(() => constructor.Invoke([]));

    public static void CompiledExpressionInvokeCached()
    {
        // Compiled once before the loop, so that compiling isn't repeated for each object.
        var create = CreateDelegate(constructor);
        Repeat(() => create.DynamicInvoke());
    }

    public static void CompiledExpressionFastInvokeCached()
    {
        var create = CreateDelegate2(constructor);
        Repeat(() => create([]));
    }

    public static void CompiledExpressionFuncCached()
    {
        var create = Expression.Lambda<Func<Entry>>(Expression.New(constructor)).Compile();
        // Passed on without a lambda around it, because a Func of a class also serves as a Func of
        // object.
        Repeat(create);
    }

    public static void DirectMethodCall()
    {
        var entry = new Entry();
        for (var call = 0; call < Count; call++)
            entry.Do(1);
    }

    public static void MethodInfoInvoke()
    {
        var entry = new Entry();
        // Each pass boxes the number and fills an argument array, which is part of what this way
        // costs.
        for (var call = 0; call < Count; call++)
            method.Invoke(entry, [1]);
    }

    public static void DelegateInvoke()
    {
        // Bound once, outside the loop.
        Action<int> bound = new Entry().Do;
        for (var call = 0; call < Count; call++)
            bound(1);
    }

    /// <summary>A call of the constructor with parameters of any type, converted to its own.</summary>
    public static Delegate CreateDelegate(ConstructorInfo constructor)
    {
        // Each parameter is an object and is cast inside. Value types are unboxed, so the type
        // must match exactly: a boxed long for an int parameter throws.
        var parameters = constructor.GetParameters().Select(parameter => Expression.Parameter(typeof(object), parameter.Name)).ToArray();
        var arguments = constructor.GetParameters().Zip(parameters, (wanted, given) => Expression.Convert(given, wanted.ParameterType));
        return Expression.Lambda(Expression.New(constructor, arguments), parameters).Compile();
    }

    /// <summary>A call of the constructor with a list of arguments.</summary>
    public static Func<object[], object> CreateDelegate2(ConstructorInfo constructor)
    {
        // Arguments are taken by position: too short an array throws when called, and surplus
        // items are ignored.
        var args = Expression.Parameter(typeof(object[]), "args");
        var arguments = constructor.GetParameters().Select((wanted, index) =>
            Expression.Convert(Expression.ArrayIndex(args, Expression.Constant(index)), wanted.ParameterType));
        return Expression.Lambda<Func<object[], object>>(Expression.New(constructor, arguments), args).Compile();
    }

    static void Measure(Action operation)
    {
        // The label is the name of the delegate's method, so pass a named method; a lambda would
        // log a generated name.
        using (Stopwatch.Start(void (long milliseconds) => Log.Info($"{operation.Method.Name}: {milliseconds}ms")))
            operation();
    }

    static void Repeat(Func<object?> create)
    {
        for (var call = 0; call < Count; call++)
            create();
    }

    public sealed class Entry
    {
        public int count;

        public void Do(int a) => count += a;
    }
}
