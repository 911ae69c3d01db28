namespace Game.Fight;

/// <summary>A wheel with all kinds of groups.</summary>
public sealed class ViewRandomType : IL_UIBase;
