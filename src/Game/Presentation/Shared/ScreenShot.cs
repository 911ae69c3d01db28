/*
 * Reads the screen twice: the first reading becomes the picture inside a framed canvas, the
 * second, taken with that canvas showing, is cut to the frame and saved as a PNG. Started runs
 * Take, which goes through Show and then CutOut and finally destroys the object, whereupon
 * Destroyed runs the callback. AddItemInfo has to come before Show reads its fields.
 * HotMain.isScreenShot stays true until the second reading is done.
 */
using System.Collections;
using System.Numerics;

namespace Game;

/// <summary>Takes a photo of the game: the screen on framed paper with the house's name, as a file that the host shares.</summary>
public sealed class ScreenShot : IL_UIBase
{
    const string Area = "Canvas/ShotArea";
    const float Rest = 2;

    int itemId;
    ShotType shotType;
    Action? myCallBack;
    bool isFouce = true;

    /// <summary>What the photo shows, for its title.</summary>
    public enum ShotType
    {
        Null,
        Role,
        PaiXing,
    }

    public override bool NeedEffectBG => false;

    /// <summary>Says what is on the photo; to be called at once.</summary>
    /// <param name="callBack">Runs when the photo is gone from the screen.</param>
    public void AddItemInfo(int id, ShotType type, Action? callBack)
    {
        itemId = id;
        shotType = type;
        myCallBack = callBack;
    }

    protected override void Created()
    {
        base.Created();
        HotMain.isScreenShot = true;
    }

    protected override void Started() => StartILRoutine(Take());

    protected override void FocusChanged(bool focused) => isFouce = focused;

    protected override void Destroyed()
    {
        // Take has cleared this already if it got that far; an object destroyed earlier must not
        // leave the flag set.
        HotMain.isScreenShot = false;
        myCallBack?.Invoke();
    }

    IEnumerator Take()
    {
        // Whatever hides from the photo has done so after one more frame.
        yield return null;
        yield return Wait.EndOfFrame;
        Show(Scene.Current.Screen.Read());
        yield return null;
        // The framed canvas must have been drawn before the second reading, or the cut would show
        // the bare screen.
        yield return Wait.EndOfFrame;
        var photo = CutOut(Scene.Current.Screen.Read());
        HotMain.isScreenShot = false;

        var name = ServerTimeManager.GetServerTime().ToString("yyyyMMddHHmmssffff");
        var path = Path.Combine(Folders.Data, "ShareIMG", $"MahJong_{name}.png");
        // Encoding and writing run on a worker thread while frames go on. Polling the task leaves
        // a failure in its Exception instead of throwing it here.
        var saving = Task.Run(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, photo.ToPng());
        });
        yield return Wait.Until(() => saving.IsCompleted);
        if (saving.Exception?.InnerException is { } refused)
        {
            Log.Warning($"{path}: {refused.Message}");
            PWTool.ShowMinTips("照片沒有存成", canRepeat: true);
        }
        else
        {
            SDKMessager.Share(path);
        }
        yield return Wait.Until(() => isFouce);
        yield return Wait.Seconds(Rest);
        SceneObject.Destroy();
    }

    void Show(Pixels screen)
    {
        var picture = SceneObject.Find<RawImage>($"{Area}/Mask/SourceIMG")!;
        var texture = new Texture2D("photo", screen);
        AtEnd(texture.Dispose);
        picture.Texture = texture;
        picture.RectTransform.Cover = new(screen.Width, screen.Height);
        // An id that its table lacks gives null, which hides the title; other types get the fixed
        // words, whatever the id.
        var title = shotType switch
        {
            ShotType.Role => DataManager.Instance.RoleTable.GetValueOrDefault(itemId)?.name,
            ShotType.PaiXing => DataManager.Instance.HisTypeTable.GetValueOrDefault(itemId)?.desc,
            _ => Tool.GetFont("銀杏樓留影"),
        };
        SetPlainText($"{Area}/Title/Text", title ?? "");
        SetActive(SceneObject, $"{Area}/Title", title != null);
        SetActive(SceneObject, "Canvas", true);
    }

    Pixels CutOut(Pixels window)
    {
        var area = SceneObject.Find<RectTransform>(Area)!;
        var screen = Scene.Current.Screen;
        Vector2 min = Place(area.Rect.Min), max = Place(area.Rect.Max);
        // Places count from the bottom, rows of the cut from the top: in a window 1080 high, max.Y
        // 900 and min.Y 200 give row 180 and height 700.
        return window.Cut((int)min.X, (int)(window.Height - max.Y), (int)(max.X - min.X), (int)(max.Y - min.Y));

        Vector2 Place(Vector2 corner)
        {
            var pixel = Vector2.Round(screen.FromWorld(area.ToWorld(new(corner, 0))) * screen.Scale);
            return Vector2.Clamp(pixel, Vector2.Zero, new(window.Width, window.Height));
        }
    }
}
