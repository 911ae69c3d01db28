/*
 * Reads the connection delay and the battery charge each frame and turns them into a text, a
 * colour and sprites. Both values choose their look from a threshold table. What was shown last is
 * remembered, so the components are touched only when it changes.
 */
namespace Game.Fight;

/// <summary>Shows how fast the line to the server is, and how much power is left.</summary>
public sealed class LineView : Component
{
    /// <summary>
    /// Ordered from the highest threshold down, because the first row that the delay in seconds
    /// reaches wins: .62 skips 1 and takes .5.
    /// </summary>
    static readonly (float From, string Sprite, Color Color)[] delays =
        [(1, "xh02_3", Color.Parse("#FF8A6E")), (.5f, "xh02_2", Color.Parse("#FFD866")), (0, "xh02_1", Color.Parse("#8FD0A8"))];

    static readonly (float From, string Sprite)[] charges = [(.4f, "dc02_1"), (.2f, "dc02_2"), (0, "dc02_3")];

    Image delayImg = null!, dianImg = null!;
    Text delayText = null!;
    /// <summary>
    /// Differs from a delay of 0, so even that is written on the first frame.
    /// </summary>
    int shownDelay = -1;
    string shownCharge = "";

    protected override void Created()
    {
        delayImg = SceneObject.Find<Image>("Delay")!;
        delayText = SceneObject.Find<Text>("DelayText")!;
        dianImg = SceneObject.Find<Image>("Dian")!;
    }

    protected override void EachFrame()
    {
        ShowDelay();
        ShowCharge();
    }

    void ShowDelay()
    {
        var defer = NetControl.instance.GameDefer;
        var delay = (int)(defer * 1000);
        if (delay == shownDelay)
            return;
        (shownDelay, delayText.Content) = (delay, $"{delay}ms");
        foreach (var (from, sprite, color) in delays)
        {
            if (defer < from)
                continue;
            delayImg.Color = color;
            delayImg.Show(sprite);
            return;
        }
    }

    void ShowCharge()
    {
        var charge = Device.Battery;
        foreach (var (from, sprite) in charges)
        {
            if (charge < from)
                continue;
            if (sprite != shownCharge)
                dianImg.Show(shownCharge = sprite);
            return;
        }
    }
}
