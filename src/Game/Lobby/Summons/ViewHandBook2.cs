namespace Game.Hall;

/// <summary>A page about the machines that is all words and pictures.</summary>
public sealed class ViewHandBook2 : IL_UIWindow;
