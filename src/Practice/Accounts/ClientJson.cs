using System.Text.Json;

namespace Practice.Accounts;

/// <summary>Checks texts that clients store here and others read.</summary>
static class ClientJson
{
    const int LongestText = 4000;

    /// <summary>Whether a text is an object, not too long, whose members all have a sound form.</summary>
    public static bool IsObject(string text, Func<JsonProperty, bool> isSound)
    {
        if (text.Length is 0 or > LongestText)
            return false;
        try
        {
            using var json = JsonDocument.Parse(text);
            return json.RootElement.ValueKind == JsonValueKind.Object && json.RootElement.EnumerateObject().All(isSound);
        }
        // Half a character is no text either.
        catch (Exception unreadable) when (unreadable is JsonException or InvalidOperationException)
        {
            return false;
        }
    }
}
