using System.Collections;

namespace Com.Messages.Hall.PlayerMessage;

/// <summary>What everybody may know of a player.</summary>
public sealed partial class MsgOhterPlayer
{
    /// <summary>What a player's own record tells others: the fields that both messages call by the same name.</summary>
    public static MsgOhterPlayer Of(MsgPlayer record)
    {
        var other = new MsgOhterPlayer();
        foreach (var shared in Descriptor.Fields.InDeclarationOrder())
        {
            if (MsgPlayer.Descriptor.FindFieldByName(shared.Name)?.Accessor.GetValue(record) is not { } value)
                continue;
            if (shared.Accessor.GetValue(other) is not IList list)
                shared.Accessor.SetValue(other, value);
            else
                foreach (var element in (IList)value)
                    list.Add(element);
        }
        return other;
    }
}
