using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ginkgo;

/// <summary>
/// Small values that outlive the program, by any text as key. They lie in one JSON file,
/// which is replaced as a whole: whoever is killed while saving leaves the old one or the new one.
/// Several programs may share it: each writes only what it has changed itself.
/// </summary>
public sealed class Preferences
{
    static readonly Lazy<Preferences> player = new(() => new(Path.Combine(Folders.Data, "preferences.json")));
    static readonly JsonWriterOptions layout = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string file;
    readonly Dictionary<string, object> values = [];
    readonly HashSet<string> changed = [];

    public Preferences(string file)
    {
        this.file = file;
        if (File.Exists(file) && Read(values) is { } damage)
            Log.Error($"{file}: can't be read, so some preferences start anew: {damage.Message}");
    }

    /// <summary>The one store in the data folder.</summary>
    public static Preferences Player => player.Value;

    public bool Has(string key)
    {
        lock (values)
            return values.ContainsKey(key);
    }

    public int GetInt(string key, int otherwise = 0) => Get(key) is int number ? number : otherwise;

    /// <summary>A whole number serves as a float too: the file writes 3 for both.</summary>
    public float GetFloat(string key, float otherwise = 0) =>
        Get(key) switch { float number => number, int number => number, _ => otherwise };

    public string GetText(string key, string otherwise = "") => Get(key) as string ?? otherwise;

    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);
    public void Set(string key, string value) => Put(key, value);

    public void Delete(string key)
    {
        lock (values)
            if (values.Remove(key))
                changed.Add(key);
    }

    /// <summary>Keeps what stands under a key under another one.</summary>
    public void Move(string key, string target)
    {
        if (Get(key) is not { } value)
            return;
        Put(target, value);
        Delete(key);
    }

    public void Save()
    {
        lock (values)
        {
            if (changed.Count == 0)
                return;
            try
            {
                Write(WithChanges());
                changed.Clear();
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{file}: not saved: {failure.Message}");
            }
        }
    }

    object? Get(string key)
    {
        lock (values)
            return values.GetValueOrDefault(key);
    }

    void Put(string key, object value)
    {
        lock (values)
        {
            if (!value.Equals(values.GetValueOrDefault(key)))
                changed.Add(key);
            values[key] = value;
        }
    }

    /// <summary>What the file holds by now, with this program's own changes.</summary>
    Dictionary<string, object> WithChanges()
    {
        var stored = new Dictionary<string, object>();
        if (Read(stored) != null)
            return values;
        foreach (var key in changed)
        {
            if (values.TryGetValue(key, out var value))
                stored[key] = value;
            else
                stored.Remove(key);
        }
        return stored;
    }

    /// <summary>Takes what can be read from the file, and gives what has kept it from reading on.</summary>
    Exception? Read(Dictionary<string, object> into)
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in document.RootElement.EnumerateObject())
                into[entry.Name] = Value(entry.Value);
            return null;
        }
        catch (Exception damage) when (damage is JsonException or InvalidOperationException)
        {
            PutAside();
            return damage;
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            // A folder in the way would keep everything from being saved.
            if (Directory.Exists(file))
                PutAside();
            return refused;
        }
    }

    /// <summary>Keeps a file that makes no sense for whoever can mend it.</summary>
    void PutAside()
    {
        try
        {
            Directory.Move(file, Path.ChangeExtension(file, null) + $"-{DateTime.Now:yyyyMMdd-HHmmss-fff}" + Path.GetExtension(file));
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            // The file stays, and will be overwritten.
        }
    }

    /// <summary>What is neither text nor number counts for nothing here, but is written back as it was.</summary>
    static object Value(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.String => element.GetString()!,
        JsonValueKind.Number when element.TryGetInt32(out var whole) => whole,
        JsonValueKind.Number when element.TryGetSingle(out var number) && float.IsFinite(number) => number,
        _ => element.Clone(),
    };

    void Write(Dictionary<string, object> entries)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var fresh = file + ".new";
        using (var stream = File.Create(fresh))
        {
            using (var json = new Utf8JsonWriter(stream, layout))
                Write(json, entries);
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, file, overwrite: true);
    }

    static void Write(Utf8JsonWriter json, Dictionary<string, object> entries)
    {
        json.WriteStartObject();
        foreach (var (key, value) in entries)
            switch (value)
            {
                case int number: json.WriteNumber(key, number); break;
                case float number when float.IsFinite(number): json.WriteNumber(key, number); break;
                case string text: json.WriteString(key, text); break;
                case JsonElement strange:
                    json.WritePropertyName(key);
                    strange.WriteTo(json);
                    break;
            }
        json.WriteEndObject();
    }
}
