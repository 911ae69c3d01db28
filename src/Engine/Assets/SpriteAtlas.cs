namespace Ginkgo;

/// <summary>The sprites of one feature.</summary>
public sealed class SpriteAtlas(Archive archive, string name, string folder) : IAsset
{
    public string Name => name;

    public Sprite? GetSprite(string name) => archive.Load<Sprite>($"{folder}/{name}");
}
