using Quorvel.Core.Collections;

namespace Quorvel.Core.Mapper;

/// <summary>Collects functions that turn values of one type into another.</summary>
public sealed class MapperBuilder
{
    bool _isBuilt;

    public Dictionary<Type, MapperEntry> Map { get; } = [];

    /// <summary>A later function for the same types replaces the earlier one.</summary>
    public void Create<T1, T2>(Func<T1, Mapper, T2> function) =>
        Map.GetOrAdd(typeof(T1), () => new()).Mappers[typeof(T2)] = (value, mapper) => function((T1)value!, mapper);

    public void Create<T1, T2>(Func<T1, T2> function) => Create<T1, T2>((value, _) => function(value));

    public Mapper Build()
    {
        if (_isBuilt)
            throw new Exception("It's already built.");
        _isBuilt = true;
        return new(this);
    }
}
