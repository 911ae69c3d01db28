using System.Collections.Concurrent;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Practice.Gateway;

/// <summary>The fields that no client reads: the list beside the schemas names them, and a client that reads one doesn't build.</summary>
/// <remarks>
/// Some are kept in accounts and at the tables.
/// None goes out, so a client that began to need one fails here and not only beside other servers.
/// </remarks>
static class Unread
{
    static readonly HashSet<string> names = ReadNames();

    /// <summary>Where a kind of message has such fields, itself or further in.</summary>
    static readonly ConcurrentDictionary<MessageDescriptor, bool> places = new();

    public static IMessage LeaveOut(IMessage message)
    {
        if (!IsIn(message.Descriptor))
            return message;
        var rest = message.Descriptor.Parser.ParseFrom(message.ToByteString());
        Clear(rest);
        return rest;
    }

    static bool IsIn(MessageDescriptor kind) => places.GetOrAdd(kind, static kind =>
        kind.Fields.InDeclarationOrder().Any(field => IsUnread(field) || field.FieldType == FieldType.Message && IsIn(field.MessageType)));

    static bool IsUnread(FieldDescriptor field) => names.Contains($"P:{field.ContainingType.ClrType.FullName}.{field.PropertyName}");

    static HashSet<string> ReadNames()
    {
        using var file = new StreamReader(typeof(PlayerMessage.MsgPlayer).Assembly.GetManifestResourceStream("BannedSymbols")!);
        return [.. file.ReadToEnd().Split('\n').Select(row => row.Split(';')[0])];
    }

    static void Clear(IMessage message)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (IsUnread(field))
            {
                field.Accessor.Clear(message);
            }
            else if (field.FieldType == FieldType.Message && IsIn(field.MessageType))
            {
                foreach (var part in PartsOf(field.Accessor.GetValue(message)))
                    Clear(part);
            }
        }
    }

    static IEnumerable<IMessage> PartsOf(object? value) =>
        value switch { IMessage one => [one], IEnumerable<IMessage> several => several, _ => [] };
}
