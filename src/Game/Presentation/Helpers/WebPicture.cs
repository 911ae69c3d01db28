using WebClient = Quorvel.Core.Networking.WebClient;

namespace Game;

/// <summary>Shows pictures from the web.</summary>
public static class WebPicture
{
    /// <summary>Fetches a picture and lets it cover its parent, whatever its shape; without one the image stays as it is.</summary>
    public static async Task Show(string address, RawImage image)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            return;
        var picture = await Task.Run(() => Fetch(uri));
        if (picture == null || !image.IsAlive())
            return;
        image.Texture = new Texture2D(address, picture);
        image.RectTransform.Cover = new(picture.Width, picture.Height);
        image.Enabled = true;
    }

    static async Task<Pixels?> Fetch(Uri address)
    {
        var file = Path.GetTempFileName();
        try
        {
            await WebClient.Download(address, file);
            return Pixels.Decode(await File.ReadAllBytesAsync(file));
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or TimeoutException)
        {
            return null;
        }
        finally
        {
            File.Delete(file);
        }
    }
}
