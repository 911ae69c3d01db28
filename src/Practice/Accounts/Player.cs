using System.Text.Json;

namespace Practice.Accounts;

/// <summary>Somebody with an account: the record that clients see, and what each feature keeps about them.</summary>
public sealed class Player
{
    readonly Dictionary<string, string> stored;
    readonly Dictionary<Type, object> states = [];

    internal Player(string id, string account, PlayerMessage.MsgPlayer record, Dictionary<string, string> stored) =>
        (Id, Account, Record, this.stored) = (id, account, record, stored);

    public string Id { get; }
    public string Account { get; }
    public PlayerMessage.MsgPlayer Record { get; private set; }

    /// <summary>Whether a text has the form of an id: a letter and eight digits.</summary>
    public static bool IsId(string text) =>
        text.Length == 9 && char.IsAsciiLetterUpper(text[0]) && text.AsSpan(1).IndexOfAnyExceptInRange('0', '9') < 0;

    /// <summary>Makes a figure the player's own, and the role in use.</summary>
    public void TakeFigure(HeldRole figure, long now)
    {
        State<HeldRoles>().Add(figure);
        Record.CreateRoleId = figure.Id;
        Record.MsgRole = figure.ToMessage(now);
    }

    /// <summary>What a feature keeps about this player; stored with the record.</summary>
    public T State<T>() where T : class, new()
    {
        if (states.TryGetValue(typeof(T), out var state))
            return (T)state;
        var made = stored.TryGetValue(typeof(T).Name, out var json) ? JsonSerializer.Deserialize<T>(json) ?? new T() : new T();
        states[typeof(T)] = made;
        return made;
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

    /// <summary>Goes back to what is stored.</summary>
    internal void Restore(PlayerMessage.MsgPlayer record)
    {
        Record = record;
        states.Clear();
    }

    internal void MarkStored(string kind, string json) => stored[kind] = json;
}
