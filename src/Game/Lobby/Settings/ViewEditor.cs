namespace Game.Hall;

/// <summary>Names who has made the game, and the libraries and fonts that it is built on.</summary>
public sealed class ViewEditor : PopWindowBase;
