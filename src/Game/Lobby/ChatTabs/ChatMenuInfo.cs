namespace Game.Hall;

/// <summary>A button of a menu that code puts together.</summary>
public sealed record ChatMenuInfo(string desc, bool isBlueButton, Action? callBack);
