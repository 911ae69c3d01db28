namespace Quorvel.Stage.Avatar;

/// <summary>One number of a bone's pose: its height, its turn about z, …</summary>
public readonly record struct Property(TransformType Type, Dimension Dimension)
{
    static readonly Property[] all =
        [.. Enum.GetValues<TransformType>()
            .SelectMany(type => Enum.GetValues<Dimension>().Select(dimension => new Property(type, dimension)))];

    /// <summary>The nine properties, in the order that everything here follows.</summary>
    public static IReadOnlyList<Property> GetAll() => all;

    public override string ToString() => $"{Type}{Dimension}";
}
