namespace Ginkgo;

/// <summary>The sprites of one feature.</summary>
public sealed class SpriteAtlas(Archive archive, string name, string folder) : IAsset
{
    /// <summary>Asks for an atlas that no open archive holds; the first answer counts.</summary>
    public static event Action<string, Action<SpriteAtlas>>? Requested;

    public string Name => name;

    /// <summary>Gives the atlas of this name, at once if its archive is open, else when somebody has brought it.</summary>
    public static void Request(string name, Action<SpriteAtlas> arrived)
    {
        if (ArchiveTable.Find<SpriteAtlas>(name) is { } present)
        {
            arrived(present);
            return;
        }
        var isAnswered = false;
        Requested?.Invoke(name, atlas =>
        {
            if (!isAnswered)
                arrived(atlas);
            isAnswered = true;
        });
    }

    public Sprite? GetSprite(string name) => archive.Load<Sprite>($"{folder}/{name}");
}
