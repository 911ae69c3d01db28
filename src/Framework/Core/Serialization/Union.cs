namespace Quorvel.Core.Serialization;

/// <summary>A table of one of two classes. It never changes.</summary>
public abstract class Union<TFirst, TSecond> : IUnion where TFirst : class, ITable<TFirst> where TSecond : class, ITable<TSecond>
{
    protected Union(TFirst item) => (Discriminator, Value) = (1, Checked(item));

    protected Union(TSecond item) => (Discriminator, Value) = (2, Checked(item));

    public byte Discriminator { get; }

    public ITable Value { get; }

    protected TFirst First => Value as TFirst ?? throw new InvalidOperationException();

    protected TSecond Second => Value as TSecond ?? throw new InvalidOperationException();

    static ITable Checked(ITable? item) => item ?? throw new ArgumentNullException(nameof(item),
        "FlatBuffer unions do not accept null items. If you wish to use a null value, simply null out the union on the class.");
}
