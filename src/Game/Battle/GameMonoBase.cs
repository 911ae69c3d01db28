namespace Game.Fight;

/// <summary>The base of everything on the 3D table: hears what happens in the game for as long as it lives.</summary>
public abstract class GameMonoBase : IL_MonoBase
{
    /// <summary>What to do at which event; filled when the component starts.</summary>
    protected readonly TableEvents eventTable = new();

    protected override void Started() => eventTable.Follow(this);
}
