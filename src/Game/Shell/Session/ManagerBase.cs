namespace Game;

/// <summary>The base of what looks after one feature for the whole run: it works in message handlers and timers, never each frame.</summary>
public abstract class ManagerBase : IL_MonoBase
{
    /// <summary>Drops all that belongs to the player who logs out.</summary>
    protected internal virtual void Forget() { }

    protected override void Started()
    {
        DestroyOnLoadScene = false;
        Enabled = false;
    }
}
