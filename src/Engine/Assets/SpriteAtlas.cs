namespace Ginkgo;

/// <summary>The sprites of one feature.</summary>
public sealed class SpriteAtlas(Archive archive, string folder) : IAsset
{
    public string Name => folder;

    public Sprite? GetSprite(string name) => archive.Load<Sprite>($"{folder}/{name}");
}
