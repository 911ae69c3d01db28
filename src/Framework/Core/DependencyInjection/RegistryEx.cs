/*
 * Changes the given registry itself and returns it for chaining.
 */
namespace Quorvel.Core.DependencyInjection;

public static class RegistryEx
{
    public static Registry AsSingleton(this Registry registry)
    {
        registry.Lifetime = Lifetime.Singleton;
        return registry;
    }
}
