namespace Ginkgo;

/// <summary>Something that comes from an archive and is shared: copies of an object refer to the same one.</summary>
public interface IAsset
{
    string Name { get; }
}
