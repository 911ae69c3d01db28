using Quorvel.Core.Collections;

namespace Quorvel.Core.Mapper;

/// <summary>Turns values into others by the functions of its builder. Only the exact type counts.</summary>
public sealed class Mapper
{
    readonly MapperBuilder _builder;

    internal Mapper(MapperBuilder builder) => _builder = builder;

    public object? Map(object? value, Type from, Type to) =>
        _builder.Map.GetOrAdd(from, () => new()).Mappers.TryGetValue(to, out var map)
            ? map(value, this)
            : throw new Exception("Failed to retrieve mapper.");

    public T2? Map<T2>(object value) => (T2?)Map(value, value.GetType(), typeof(T2));

    public T2? Map<T1, T2>(T1 value) => (T2?)Map(value, typeof(T1), typeof(T2));
}
