namespace Quorvel.Core.Serialization;

/// <summary>A class whose objects are written and read as tables, by the one description that it gives.</summary>
public interface ITable<TSelf> : ITable where TSelf : class, ITable<TSelf>
{
    new static abstract TableSerializer<TSelf> Serializer { get; }

    TableSerializer ITable.Serializer => TSelf.Serializer;
}
