using System.Collections;

namespace Practice.Accounts;

/// <summary>Tells a client what has changed in its player's record.</summary>
public static class RecordUpdate
{
    /// <param name="fields">The numbers of the changed fields; the message holds nothing else of the record.</param>
    public static PlayerMessage.PlayerDataUpdateResp_1001 Of(PlayerMessage.MsgPlayer record, params IEnumerable<int> fields)
    {
        var update = new PlayerMessage.PlayerDataUpdateResp_1001 { Type = { fields }, MsgPlayer = new() };
        foreach (var number in update.Type)
        {
            var field = PlayerMessage.MsgPlayer.Descriptor.FindFieldByNumber(number).Accessor;
            if (field.GetValue(record) is not IList list)
                field.SetValue(update.MsgPlayer, field.GetValue(record));
            else
                foreach (var element in list)
                    ((IList)field.GetValue(update.MsgPlayer)).Add(element);
        }
        return update;
    }
}
