namespace Game.Hall;

/// <summary>Shows a new emoji for a moment.</summary>
public sealed class ViewEmojiUnlockEffect : IL_UIWindow
{
    public void SetData(int emojiId) => SetImage(SceneObject, "EmojiIMG", DataManager.Instance.RoleEmojiTable[emojiId].emoji);

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Image", Close);
    }
}
