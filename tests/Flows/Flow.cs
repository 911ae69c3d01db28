using System.Reflection;

namespace Flows;

/// <summary>A way through the game, as a player would go it; named on the command line by its class, LoginFirst as "login-first".</summary>
public abstract class Flow
{
    /// <summary>The window's size unless the command line gives another one.</summary>
    public virtual (int Width, int Height) Size => (1280, 720);

    /// <summary>Fails with an exception if something isn't as a player would expect it.</summary>
    public abstract Task Play(Player player);

    /// <summary>A flow may also take the rest of the name: "activities-bags" makes Activities("bags").</summary>
    public static Flow? Find(string name)
    {
        var types = Assembly.GetExecutingAssembly().GetTypes().Where(type => type.IsSubclassOf(typeof(Flow))).ToArray();
        if (Array.Find(types, type => type.GetConstructor([]) != null && IsCalled(type, name)) is { } found)
            return (Flow)Activator.CreateInstance(found)!;
        return name.Split('-', 2) is [var first, var rest]
            && Array.Find(types, type => type.GetConstructor([typeof(string)]) != null && IsCalled(type, first)) is { } wide
                ? (Flow)Activator.CreateInstance(wide, rest)!
                : null;

        static bool IsCalled(Type type, string name) => type.Name.Equals(name.Replace("-", ""), StringComparison.OrdinalIgnoreCase);
    }

    protected static void Expect(bool condition, string what)
    {
        if (!condition)
            throw new InvalidOperationException($"this isn't so: {what}");
    }
}
