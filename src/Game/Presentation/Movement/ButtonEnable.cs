namespace Game;

/// <summary>Lets a button ignore the first half second, in which players still press what was there before.</summary>
public sealed class ButtonEnable : IL_MonoBase
{
    const float Guarded = .5f;

    public void ReActive() => SetActive(true);

    protected override void Started()
    {
        SetActive(false);
        ILInvoke(ReActive, Guarded);
    }

    void SetActive(bool active) => GetComponent<Button>()?.Enabled = active;
}
