namespace Game;

/// <summary>Gives players pictures to share.</summary>
public sealed class ScreenDataHelper
{
    /// <summary>Writes the picture that advertises the game into a file, and hands it to the host.</summary>
    public void ShareIMG()
    {
        var name = DataManager.Instance.PlayerCommonData.ShareImage;
        if (AssetManage.Instance.GetSprite(name) is not { } sprite)
            return;
        var folder = Directory.CreateDirectory(Path.Combine(Folders.Data, "ShareIMG")).FullName;
        var path = Path.Combine(folder, $"MahJong_{Path.GetFileName(name)}.png");
        File.WriteAllBytes(path, sprite.ReadPixels().ToPng());
        SDKMessager.Share(path);
    }
}
