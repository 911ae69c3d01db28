using System.Numerics;

namespace Game;

/// <summary>Fills and changes the parts below an object, which are named by their paths.</summary>
public static class PartKit
{
    /// <summary>Makes this, without a sound, the only thing that a click on the button does.</summary>
    public static void SetButtonAction(this SceneObject parent, string path, Action action)
    {
        if (parent.Find<Button>(path) is not { } button)
            return;
        button.OnClick.RemoveAll();
        button.OnClick.Add(action);
    }

    /// <summary>Makes this the only thing that a click on the button does, and lets the click be heard.</summary>
    public static void OnPress(this SceneObject parent, string path, Action action, string sound = "Menu") =>
        parent.SetButtonAction(path, () =>
        {
            Globle.AudioManager.PlaySound(sound);
            action();
        });

    public static void SetText(this SceneObject parent, string path, string content)
    {
        if (parent.Find<Text>(path) is not { } label)
            return;
        (label.IsRich, label.Content) = (true, content);
        IL_UIBase.Translate(label);
    }

    public static void SetPlainText(this SceneObject parent, string path, string content)
    {
        if (parent.Find<Text>(path) is { } label)
            (label.IsRich, label.Content) = (false, content);
    }

    public static void SetTextColor(this SceneObject parent, string path, Color color) => parent.Find<Text>(path)?.Color = color;

    /// <summary>
    /// Shows another picture. Where no archive holds it, the neutral one takes its place;
    /// without one nothing is left of the picture before, unless that is a ground, which goes with any.
    /// </summary>
    public static void SetImage(this SceneObject parent, string path, string sprite, bool resize = false, string neutral = "")
    {
        if (parent.Find<Image>(path) is not { } image)
            return;
        var found = AssetManage.Instance.GetSprite(sprite) ?? (neutral == "" ? null : AssetManage.Instance.GetSprite(neutral));
        if (found == null && image.Sprite is null or { IsSliced: true })
            return;
        image.ShowOrHide(found);
        if (resize)
            image.SetNativeSize();
    }

    /// <summary>Shows a companion from head to foot. One who isn't painted is a dark shape.</summary>
    /// <param name="picture">Its name without the number of the companion.</param>
    /// <returns>Whether there is a picture.</returns>
    public static bool SetFigure(this SceneObject parent, string path, int companion, string picture = "lihui")
    {
        var isPainted = AssetManage.Instance.GetSprite($"{picture}{companion}") != null;
        parent.SetImage(path, $"{picture}{companion}", neutral: $"{picture}1");
        parent.SetImageColor(path, isPainted ? Color.White : Color.Black);
        return isPainted;
    }

    /// <summary>An image without a picture would be a white area.</summary>
    public static void ShowOrHide(this Image image, Sprite? picture) => (image.Sprite, image.Enabled) = (picture, picture != null);

    /// <summary>Shows whether a button does something now. A closed one still answers, so that a press tells why.</summary>
    public static void SetOpen(this SceneObject parent, string path, bool isOpen) =>
        parent.Find<Button>(path)?.Pose = isOpen ? ControlState.Normal : ControlState.Disabled;

    public static void SetImageColor(this SceneObject parent, string path, Color color) => parent.Find<Image>(path)?.Color = color;

    public static void SetImageSlider(this SceneObject parent, string path, float value) => parent.Find<Image>(path)?.FillAmount = value;

    public static void SetImageSize(this SceneObject parent, string path, Vector2 size) =>
        parent.Find<RectTransform>(path)?.SizeDelta = size;

    /// <summary>Says how solid the picture has to be at a place for a click to count there.</summary>
    public static void SetHitImageAlpha(this SceneObject parent, string path, float alpha) =>
        parent.Find<Image>(path)?.LeastHitAlpha = alpha;

    /// <summary>Shows or hides a part, if it is there.</summary>
    public static void SetActive(this SceneObject parent, string path, bool active) =>
        parent.Find<Transform>(path)?.SceneObject.IsActive = active;

    /// <summary>Shows or hides a part that not every template of its kind has.</summary>
    public static void ShowIfThere(this SceneObject parent, string path, bool active) => parent.Find(path)?.IsActive = active;
}
