namespace Quorvel.Core.Mapper;

/// <summary>What values of one type can be turned into.</summary>
public sealed class MapperEntry
{
    public Dictionary<Type, Func<object?, Mapper, object?>> Mappers { get; } = [];
}
