namespace Game;

/// <summary>An archive can't be opened, though it is here.</summary>
public sealed class BrokenArchiveException(string archive) : IOException($"the archive {archive} can't be opened")
{
    public string Archive => archive;
}
