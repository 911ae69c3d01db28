namespace Game.Data;

/// <summary>Marks a field that names rows of a table: by one key, or by a JSON list of keys. 0, -1 and an empty text name none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowAttribute(Type table, string? member = null) : Attribute
{
    public Type Table => table;

    /// <summary>The member that holds the key where the list is one of JSON objects.</summary>
    public string? Member => member;
}
