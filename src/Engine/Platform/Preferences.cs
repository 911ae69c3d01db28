using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ginkgo;

/// <summary>
/// Small values that outlive the program, by any text as key. They lie in one JSON file,
/// which is replaced as a whole: whoever is killed while saving leaves the old one or the new one.
/// </summary>
public sealed class Preferences
{
    static readonly Lazy<Preferences> player = new(() => new(Path.Combine(Folders.Data, "preferences.json")));
    static readonly JsonWriterOptions layout = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string file;
    readonly Dictionary<string, object> values = [];
    bool changed;

    public Preferences(string file)
    {
        this.file = file;
        if (File.Exists(file))
            Read();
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
            changed |= values.Remove(key);
    }

    public void Save()
    {
        lock (values)
        {
            if (!changed)
                return;
            try
            {
                Write();
                changed = false;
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
            changed |= !value.Equals(values.GetValueOrDefault(key));
            values[key] = value;
        }
    }

    void Read()
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in document.RootElement.EnumerateObject())
                values[entry.Name] = Value(entry.Value);
        }
        catch (Exception damage) when (damage is JsonException or InvalidOperationException or FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file}: can't be read, so some preferences start anew: {damage.Message}");
        }
    }

    static object Value(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.String)
            return element.GetString()!;
        if (element.TryGetInt32(out var whole))
            return whole;
        return element.GetSingle();
    }

    void Write()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var fresh = file + ".new";
        using (var stream = File.Create(fresh))
        {
            using (var json = new Utf8JsonWriter(stream, layout))
                Write(json);
            stream.Flush(flushToDisk: true);
        }
        File.Move(fresh, file, overwrite: true);
    }

    void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        foreach (var (key, value) in values)
            switch (value)
            {
                case int number: json.WriteNumber(key, number); break;
                case float number when float.IsFinite(number): json.WriteNumber(key, number); break;
                case string text: json.WriteString(key, text); break;
            }
        json.WriteEndObject();
    }
}
