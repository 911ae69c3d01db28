namespace Flows;

/// <summary>Opens the gallery, tries a few of its controls, and shows all of it.</summary>
public sealed class Gallery : Flow
{
    /// <summary>High enough for the whole gallery, which scrolls in a common window.</summary>
    public override (int Width, int Height) Size => (1280, 5480);

    public override async Task Play(Player player)
    {
        Game.Gallery.Open();
        await player.Click("GalleryControls/Language");
        await player.Click("GalleryControls/Language/Dropdown List/Viewport/Content/Item 2");
        await player.Until(() => player.Says("Gallery(Clone)/Said", "挑了「段位」"), "the gallery says what was chosen");
        await player.Click("GalleryControls/Language");
        await player.Wait(1);
    }
}
