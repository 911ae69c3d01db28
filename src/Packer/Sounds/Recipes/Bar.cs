namespace Packer.Sounds;

/// <summary>What stands between two bar lines, and where.</summary>
readonly record struct Bar(string Text, Line Line);
