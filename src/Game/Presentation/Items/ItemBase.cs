namespace Game;

/// <summary>Knows one kind of item: where its name and picture are found, and which of a reward's numbers counts.</summary>
public abstract class ItemBase
{
    public abstract int Type { get; }

    /// <exception cref="KeyNotFoundException">The tables don't know the item.</exception>
    public GameItemData Package(int id, long num, int lv, int day)
    {
        var item = new GameItemData { m_Type = Type, m_Id = id, m_Count = num };
        Describe(item, lv, day);
        // Garments, furniture and frames are named in one script, and whole sentences are made with what an item is called.
        item.m_Name = Tool.GetFont(item.m_Name);
        item.m_Desc = Tool.GetFont(item.m_Desc);
        item.m_Info = Label(item);
        return item;
    }

    protected abstract void Describe(GameItemData item, int lv, int day);

    protected virtual string Label(GameItemData item) => "x" + Tool.NumberToUint(item.m_Count);

    protected T GetTableData<T>(Table<T> table, int id) =>
        table.TryGetValue(id, out var row) ? row : throw new KeyNotFoundException($"{GetType().FullName}: ID[{id}]不存在.");
}
