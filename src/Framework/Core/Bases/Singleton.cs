namespace Quorvel.Core.Bases;

/// <summary>The base of classes that exist once, made on first use. A constructor that fails is tried again.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static readonly Lock creation = new();
    static volatile T? instance;

    public static T Instance => CreateInstance();

    public static T CreateInstance()
    {
        if (instance is { } existing)
            return existing;
        lock (creation)
            return instance ??= new T();
    }

    public static void ClearInstance() => instance = null;
}
