namespace Game;

/// <summary>Rows by number, in the order of their file.</summary>
public sealed class Table<T> : OrderedDictionary<int, T>;
