namespace Game;

/// <summary>Gives players pictures to share.</summary>
public sealed class ScreenDataHelper
{
    /// <summary>Takes a photo of the screen and hands it to the host.</summary>
    /// <param name="id">The role or the kind of hand that it shows.</param>
    /// <param name="callback">Runs when the photo is gone from the screen.</param>
    public void ScreenShot(int id, ScreenShot.ShotType type, Action? callback) =>
        IL_MonoBase.GetILComponent<ScreenShot>(AssetManage.Instance.LoadSceneObject(UIPath.Tool_ScreenShot))
            ?.AddItemInfo(id, type, callback);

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
