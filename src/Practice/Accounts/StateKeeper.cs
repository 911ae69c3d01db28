using System.Text.Json;
using Practice.Clocks;

namespace Practice.Accounts;

/// <summary>Keeps what each feature knows about one owner: an object of a class of its own, stored as JSON.</summary>
public abstract class StateKeeper
{
    /// <summary>A list that reads null would throw at each use.</summary>
    static readonly JsonSerializerOptions reading = new() { RespectNullableAnnotations = true };

    readonly Dictionary<string, string> stored;
    readonly Action<string, string, string> putAside;
    readonly Dictionary<Type, object> states = [];

    /// <param name="stored">Texts by kind.</param>
    /// <param name="putAside">Takes owner, kind and text of what can't be read.</param>
    internal StateKeeper(string id, Dictionary<string, string> stored, Action<string, string, string> putAside)
    {
        Id = id;
        this.stored = stored;
        this.putAside = putAside;
    }

    public string Id { get; }

    /// <summary>What a feature keeps here; written together with everything else that a piece of work changes.</summary>
    public T State<T>() where T : class, new()
    {
        if (states.TryGetValue(typeof(T), out var state))
            return (T)state;
        // Two classes of one name would be written over each other.
        if (states.Keys.FirstOrDefault(type => type.Name == typeof(T).Name) is { } namesake)
            throw new InvalidOperationException($"{typeof(T)} would be stored under the same name as {namesake}");
        var made = Read<T>() ?? new T();
        states[typeof(T)] = made;
        return made;
    }

    /// <summary>The same for what belongs to a span of time: it takes the place of what is kept from another one.</summary>
    public T State<T>(Func<T, bool> isOfNow) where T : NowAndBefore<T>, new()
    {
        var now = State<T>().Now(isOfNow);
        states[typeof(T)] = now;
        return now;
    }

    /// <summary>The states whose text differs from what is stored.</summary>
    internal IEnumerable<(string Kind, string Json)> ChangedStates()
    {
        foreach (var (type, state) in states)
        {
            var json = JsonSerializer.Serialize(state, type);
            if (stored.GetValueOrDefault(type.Name) != json)
                yield return (type.Name, json);
        }
    }

    internal void MarkStored(string kind, string json) => stored[kind] = json;

    /// <summary>Goes back to what is stored.</summary>
    internal void DropStates() => states.Clear();

    /// <summary>A text of another shape can't be read at any later time either.</summary>
    T? Read<T>() where T : class
    {
        var kind = typeof(T).Name;
        if (!stored.TryGetValue(kind, out var json))
            return null;
        try
        {
            return JsonSerializer.Deserialize<T>(json, reading);
        }
        catch (JsonException)
        {
            stored.Remove(kind);
            putAside(Id, kind, json);
            return null;
        }
    }
}
