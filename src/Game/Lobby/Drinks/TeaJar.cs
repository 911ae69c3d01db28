namespace Game.Hall;

/// <summary>
/// A jar of glass: the gold in it stands as high as the share that it holds,
/// and a coin falls in now and then while there is room.
/// </summary>
public sealed class TeaJar : Component
{
    /// <summary>The inside, and how much of the gold's picture lies above its edge.</summary>
    const float Height = 208, Rim = 40;
    const float RiseTime = .6f, LeastPause = 3, MostPause = 6;

    float share = -1;

    /// <summary>Whether coins fall into it.</summary>
    public bool DropsCoins { get; set; }

    public void Fill(float share)
    {
        var gold = SceneObject.Find<RectTransform>("Inside/Gold")!;
        var place = gold.AnchoredPosition with { Y = Height * (Math.Clamp(share, 0, 1) - 1) + Rim };
        gold.SceneObject.IsActive = share > 0;
        if (this.share < 0 || !DropsCoins)
            gold.AnchoredPosition = place;
        else if (share != this.share)
            gold.AnchoredMoveTo(place, RiseTime);
        this.share = share;
    }

    protected override void Created()
    {
        if (DropsCoins)
            WaitForCoin();
    }

    void WaitForCoin() => this.After(LeastPause + (MostPause - LeastPause) * Random.Shared.NextSingle(), () =>
    {
        if (share is >= 0 and < 1)
            SceneObject.Find<Animator>("Coin")?.Play("Fall");
        WaitForCoin();
    });
}
