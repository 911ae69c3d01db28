namespace Game.Hall;

/// <summary>Says how the gold cup is played.</summary>
public sealed class ViewWorldGameRule : IL_UIWindow;
