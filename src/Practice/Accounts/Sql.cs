using Google.Protobuf;
using Microsoft.Data.Sqlite;

namespace Practice.Accounts;

static class Sql
{
    /// <summary>A command whose values come beside the text: what players write never becomes a part of it.</summary>
    public static SqliteCommand Command(
        this SqliteConnection database, string text, params ReadOnlySpan<(string Name, object Value)> values)
    {
        var command = database.CreateCommand();
        command.CommandText = text;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }

    /// <summary>The message that a column of the present row holds; null if it is damaged.</summary>
    public static T? Message<T>(this SqliteDataReader row, int column, MessageParser<T> parser) where T : class, IMessage<T>
    {
        try
        {
            return parser.ParseFrom(row.GetFieldValue<byte[]>(column));
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }

    public static void Run(this SqliteConnection database, string text, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = database.Command(text, values);
        command.ExecuteNonQuery();
    }
}
