using System.Collections.Concurrent;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Practice.Gateway;

/// <summary>The fields that no client reads: the schemas mark them as deprecated.</summary>
/// <remarks>Some are kept in accounts and at the tables. None goes out, so a client that began to need one fails here and not only beside other servers.</remarks>
static class Unread
{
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

    static bool IsUnread(FieldDescriptor field) => field.GetOptions() is { Deprecated: true };

    static void Clear(IMessage message)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (IsUnread(field))
                field.Accessor.Clear(message);
            else if (field.FieldType == FieldType.Message && IsIn(field.MessageType))
            {
                foreach (var part in PartsOf(field.Accessor.GetValue(message)))
                    Clear(part);
            }
        }
    }

    static IEnumerable<IMessage> PartsOf(object? value) => value switch { IMessage one => [one], IEnumerable<IMessage> several => several, _ => [] };
}
