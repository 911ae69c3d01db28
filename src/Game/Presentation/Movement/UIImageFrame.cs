namespace Game;

/// <summary>Shows a row of pictures one after the other, round and round.</summary>
public sealed class UIImageFrame : Component
{
    float timeLost;
    int currentFrame;

    /// <summary>How many seconds each picture stays.</summary>
    public float CD { get; set; } = 1;

    public Sprite[] SpriteArray { get; set; } = [];

    protected override void EachFrame()
    {
        timeLost += Scene.Current.Time.Delta;
        if (timeLost <= CD)
            return;
        timeLost -= CD;
        if (SpriteArray.Length == 0)
            return;
        currentFrame = (currentFrame + 1) % SpriteArray.Length;
        GetComponent<Image>()?.Sprite = SpriteArray[currentFrame];
    }
}
