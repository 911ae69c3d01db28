namespace Quorvel.Core.Serialization;

/// <summary>A table that may be of several classes; a byte beside it tells which.</summary>
public interface IUnion
{
    byte Discriminator { get; }

    ITable Value { get; }
}
