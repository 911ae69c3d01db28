using Quorvel;
using Quorvel.Stage.Core;

namespace Game;

/// <summary>Opens the game's archives after the update, and finds what they hold, by name.</summary>
public sealed class AssetManage
{
    /// <summary>The archive that names all others.</summary>
    public const string Manifest = "Data";

    const int Megabyte = 1 << 20;

    UITip? farewell;

    public static AssetManage Instance { get; } = new();

    /// <summary>How many of the archives are open, from 0 to 1; at 1 everything can be used.</summary>
    public float Value { get; private set; }

    /// <summary>Tells the new <see cref="Value"/> with each archive.</summary>
    public event Action<float>? OnLoading;

    /// <exception cref="BrokenArchiveException">One of them is damaged; none stays open, so that its file can be replaced.</exception>
    public async Task Init()
    {
        var opened = new List<Archive>();
        try
        {
            var manifest = await Open(Manifest);
            var list = manifest.Load<TextAsset>("manifest") ?? throw new BrokenArchiveException(Manifest);
            var names = await list.GetAllAssetBundlesAsync();
            await Task.WhenAll(names.Select(async name =>
            {
                await Open(name);
                Value = (opened.Count - 1f) / names.Length;
                OnLoading?.Invoke(Value);
            }));
        }
        catch
        {
            opened.ForEach(ArchiveTable.Close);
            throw;
        }

        async Task<Archive> Open(string name)
        {
            var (path, offset, size) = VersionManager.Instance.GetAssetLocation(name);
            Helper.Info($"[资源加载] Load {name} on path {path} / {offset} / {size}");
            var archive = await Task.Run(() => ArchiveTable.Open(path, offset)) ?? throw new BrokenArchiveException(name);
            opened.Add(archive);
            TellSize("LoadAssets", name, size);
            return archive;
        }
    }

    /// <summary>The game can't go on without what it holds in its archives. The next start fetches these anew.</summary>
    public void GiveUp(IEnumerable<Archive> damaged)
    {
        foreach (var archive in damaged)
            VersionManager.Instance.Forget(archive.Name);
        if (!farewell.IsAlive())
        {
            farewell = UITip.Farewell(Data.TextLanguage.Choose(
                "游戏文件已损坏，重新启动后会再次下载。",
                "遊戲檔案已損壞，重新啟動後會再次下載。"));
        }
    }

    /// <summary>Finds an asset of one kind; null if no archive holds one of this name.</summary>
    public T? GetAsset<T>(string assetName) where T : class, IAsset
    {
        var asset = ArchiveTable.Find<T>(assetName, out var size);
        TellSize(nameof(GetAsset), assetName, size);
        return asset;
    }

    /// <summary>Makes a living copy of a template; null if no archive holds one of this name.</summary>
    public SceneObject? LoadSceneObject(string objectName, Transform? parent = null) => GetAsset<Template>(objectName)?.Create(parent);

    public Sprite? GetSprite(string name) => InScript(GetAsset<Sprite>(name));

    /// <summary>A picture for whoever shows it that wide: some are drawn a second time, larger.</summary>
    public Sprite? GetSprite(string name, float width)
    {
        const float Soft = 1.5f;
        var picture = GetSprite(name);
        return width > Soft * picture?.Size.X && GetAsset<Sprite>($"large/{name}-large") is { } large ? large : picture;
    }

    /// <summary>Where words are painted in a picture, there is a second one for whoever reads Simplified.</summary>
    public static Sprite? InScript(Sprite? picture) =>
        picture != null && Data.TextLanguage.Current == Data.TextLanguage.Simplified
        && ArchiveTable.Find<Sprite>($"words/Font_J_{picture.Name}") is { } other
            ? other
            : picture;

    public Texture2D? GetTexture(string name) => GetAsset<Texture2D>(name);

    public SpriteAtlas? GetSpriteAtlas(string name) => GetAsset<SpriteAtlas>(name);

    public Material? GetMaterrial(string name) => GetAsset<Material>(name);

    public AudioClip? GetAudioClip(string name) => GetAsset<AudioClip>(name);

    public TextAsset? GetTextAsset(string name) => GetAsset<TextAsset>(name);

    /// <summary>Whoever looks for memory finds in the log what takes much of it.</summary>
    static void TellSize(string step, string name, long size)
    {
        if (size >= Megabyte)
            Helper.Info($"{step}  {name} using: {size / Megabyte} MB ({Device.MemoryInUse / Megabyte}MB)");
    }
}
