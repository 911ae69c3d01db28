namespace Quorvel.Core.Serialization;

/// <summary>One field of a table. Texts, lists and tables lie elsewhere in the file, four bytes say where; a flag is a byte.</summary>
/// <param name="Get">Its value; null if the table has none.</param>
/// <param name="Places">How many numbers it takes among the table's fields: a union has one for its kind, too.</param>
public sealed record Field(Func<ITable, object?> Get, int Places, bool IsFlag)
{
    /// <summary>Its first number among the table's fields.</summary>
    public int Index { get; init; }

    public static Field Of<TTable, TValue>(Func<TTable, TValue?> get) where TTable : ITable where TValue : class =>
        new(table => get((TTable)table), typeof(TValue).IsAssignableTo(typeof(IUnion)) ? 2 : 1, IsFlag: false);

    public static Field Flag<TTable>(Func<TTable, bool> get) where TTable : ITable =>
        new(table => get((TTable)table) ? true : null, 1, IsFlag: true);
}
