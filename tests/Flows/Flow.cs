using System.Reflection;

namespace Flows;

/// <summary>A way through the game, as a player would go it; named on the command line by its class, LoginFirst as "login-first".</summary>
public abstract class Flow
{
    /// <summary>The window's size unless the command line gives another one.</summary>
    public virtual (int Width, int Height) Size => (1280, 720);

    /// <summary>Fails with an exception if something isn't as a player would expect it.</summary>
    public abstract Task Play(Player player);

    public static Flow? Find(string name) => Assembly.GetExecutingAssembly().GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Flow)) && type.GetConstructor([]) != null && type.Name.Equals(name.Replace("-", ""), StringComparison.OrdinalIgnoreCase))
        .Select(type => (Flow)Activator.CreateInstance(type)!)
        .FirstOrDefault();

    protected static void Expect(bool condition, string what)
    {
        if (!condition)
            throw new InvalidOperationException($"this isn't so: {what}");
    }
}
