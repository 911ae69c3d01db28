namespace Game.Fight;

/// <summary>Lets the pattern of a surface at the card table flow.</summary>
public sealed class UVSet : test_uv;
