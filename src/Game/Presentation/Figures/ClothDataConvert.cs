namespace Game.General;

/// <summary>Reads what somebody wears from the records of hall and table.</summary>
public static class ClothDataConvert
{
    public static ClothMsg[]? ConvertTo(IEnumerable<PlayerMessage.MsgClothing>? clothes) =>
        clothes?.Select(record => new ClothMsg(record.Type, record.Id)).ToArray();

    public static ClothMsg[]? ConvertTo(IEnumerable<MsgDataMessage.MsgClothing>? clothes) =>
        clothes?.Select(record => new ClothMsg(record.Type, record.Id)).ToArray();
}
