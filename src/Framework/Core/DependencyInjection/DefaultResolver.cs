using System.Reflection;
using Quorvel.Core.Linq;
using Quorvel.Core.Reflection;

namespace Quorvel.Core.DependencyInjection;

/// <summary>Makes objects by their constructors. The first that gets all it asks for wins, in the order of the source.</summary>
public sealed class DefaultResolver(Container provider) : IReflectionResolver
{
    public bool IsTarget(Type type) => GetConstructors(type).Any();

    public object? Resolve(Type type, IArgument[] arguments)
    {
        var failures = new List<Exception>();
        foreach (var constructor in GetConstructors(type))
        {
            try
            {
                Parameter[] parameters = [.. constructor.GetParameters().Select(Parameter.Create)];
                return Reflection.Activator.Get(constructor).CreateInstance(parameters.Resolve(arguments, provider));
            }
            catch (Exception failure) when (failure is not ActivateFailedException)
            {
                failures.Add(failure);
            }
        }
        throw new ResolveException("No constructor is matched.", failures);
    }

    public string AotHint(Type type) => IsTarget(type)
        ? $"(c, a) => {GetConstructors(type).Select(GetCodeForConstructor).Join("??")}"
        : throw new Exception("No constructors matched");

    public IEnumerable<Type> PossibleResolve(Type type) => GetConstructors(type).SelectMany(ReflectionManager.GetParameters);

    static string GetCodeForConstructor(ConstructorInfo constructor)
    {
        var parameters = constructor.GetParameters();
        var asked = parameters
            .Select(parameter => $".Add<{parameter.ParameterType.GetFormattedFullName()}>(\"{parameter.Name}\")").Join("");
        var given = parameters.Select(parameter => $"args.Get<{parameter.ParameterType.GetFormattedFullName()}>()").Join(",");
        return $"new EasyResolver(c){asked}.Resolve(a, args => new {constructor.DeclaringType!.GetFormattedFullName()}({given}))";
    }

    static IEnumerable<ConstructorInfo> GetConstructors(Type type) =>
        type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(constructor => !constructor.IsPrivate);
}
