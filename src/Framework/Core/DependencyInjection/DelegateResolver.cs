using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using Quorvel.Core.Linq;
using Quorvel.Core.Reflection;

namespace Quorvel.Core.DependencyInjection;

/// <summary>Makes factories: functions that give what they are called with to the container, by the names of their parameters.</summary>
public sealed class DelegateResolver(Container provider) : IReflectionResolver, IGenericRegistration
{
    readonly ConcurrentDictionary<Type, Delegate> _instances = new();

    public Registry Registry => new();

    public bool IsTarget(Type type) =>
        type.IsSubclassOf(typeof(Delegate)) && type.GetMethod("Invoke") is { } invoke && Container.IsValidType(invoke.ReturnType);

    public object? Resolve(Type type, IArgument[] arguments) => provider.IsAot
        ? throw new NotSupportedException("Delegate resolve is not supported in AoT mode.")
        : _instances.GetOrAdd(type, CreateCompliedExpressionDelegate);

    public string AotHint(Type type)
    {
        var invoke = InvokeOf(type);
        var parameters = invoke.GetParameters();
        var typed = parameters.Select(parameter => $"{parameter.ParameterType.GetFormattedFullName()} p{parameter.Position}").Join(", ");
        var named = parameters.Select(parameter =>
            $".Append(new {typeof(NamedArgument).GetFormattedFullName()}(p{parameter.Position}, \"{parameter.Name}\"))").Join("");
        return $"(c, a) => ({typed}) => c.Resolve<{invoke.ReturnType.GetFormattedFullName()}>(a{named}.ToArray())";
    }

    public IEnumerable<Type> PossibleResolve(Type type) => [InvokeOf(type).ReturnType];

    Delegate CreateCompliedExpressionDelegate(Type type)
    {
        var invoke = InvokeOf(type);
        var argument = ReflectionManager.GetConstructor<NamedArgument>(typeof(object), typeof(string))!;
        var resolve = ReflectionManager.GetMethod(typeof(Container), nameof(Container.Resolve), typeof(Type), typeof(IArgument[]));
        ParameterExpression[] parameters =
            [.. invoke.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType, parameter.Name))];
        var arguments = Expression.NewArrayInit(typeof(IArgument), parameters.Select(parameter =>
            Expression.New(argument, Expression.Convert(parameter, typeof(object)), Expression.Constant(parameter.Name))));
        var call = Expression.Call(Expression.Constant(provider), resolve, Expression.Constant(invoke.ReturnType), arguments);
        return Expression.Lambda(type, Expression.Convert(call, invoke.ReturnType), parameters).Compile();
    }

    static MethodInfo InvokeOf(Type type)
    {
        var invoke = type.GetMethod("Invoke");
        Assert.IsNotNull(invoke, "");
        return invoke;
    }
}
