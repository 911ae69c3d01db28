namespace Game.Fight;

/// <summary>Marks that the player waits for a last card. Every deal, play and result puts the mark out.</summary>
public sealed class ViewHear : GameMonoBase
{
    SceneObject icon = null!;

    /// <summary>How many cards are left that would do.</summary>
    public int HearRemoveNumber { get; set; }

    public bool isHearing
    {
        get => icon.IsActive;
        set => icon.IsActive = value;
    }

    protected override void Created() => icon = SceneObject.Find("RightDown/Hear")!;

    protected override void Started()
    {
        base.Started();
        eventTable.Add(GameEventType.StartGame, PutOut);
        eventTable.Add(GameEventType.DaPai, PutOut);
        eventTable.Add(GameEventType.OnResult, PutOut);
    }

    void PutOut(object? news) => (HearRemoveNumber, isHearing) = (0, false);
}
