namespace Packer;

/// <summary>
/// Things, their cells and the currencies are drawn a second time for windows that show them from near: "large/coin-large".
/// They lie on pages of their own, which only those windows load, and small ones stay as sharp as they are.
/// </summary>
static class LargePictures
{
    public static string NameOf(string name) => $"large/{name}-large";

    public static IEnumerable<Picture> Of(IEnumerable<Picture> pictures) =>
        from picture in pictures
        let times = TimesOf(picture)
        where times > 1
        select picture with
        {
            Name = NameOf(picture.Name),
            Folder = $"large/{picture.Folder}".TrimEnd('/'),
            Canvas = picture.Canvas * times,
            Margin = picture.Margin * times,
            Zoom = times,
        };

    static int TimesOf(Picture picture) => picture.Name switch
    {
        "coin" or "gem" => 3,
        _ when picture.Folder == "items" || picture.Name.StartsWith("quality-bg-") || picture.Name.StartsWith("quality-frame-") => 2,
        _ => 1,
    };
}
