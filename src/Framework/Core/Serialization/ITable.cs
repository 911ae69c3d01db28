namespace Quorvel.Core.Serialization;

/// <summary>An object that can be written as a table, whoever holds it.</summary>
public interface ITable
{
    TableSerializer Serializer { get; }
}
