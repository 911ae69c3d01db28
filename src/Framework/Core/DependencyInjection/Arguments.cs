using System.Collections;

namespace Quorvel.Core.DependencyInjection;

/// <summary>The values for all parameters, to be taken one after the other.</summary>
public sealed class Arguments(object?[] values) : IReadOnlyList<object?>
{
    int _index;

    public int Count => values.Length;

    public object? this[int index] => values[index];

    public static implicit operator object?[](Arguments arguments) => arguments.ToArray();

    public object?[] ToArray() => values;

    public T? Get<T>() => _index < values.Length ? (T?)values[_index++] : throw new ArgumentOutOfRangeException();

    public IEnumerator<object?> GetEnumerator() => values.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
