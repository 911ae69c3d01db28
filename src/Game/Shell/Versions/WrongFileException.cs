namespace Quorvel;

/// <summary>A file has come that isn't the one of the index.</summary>
public sealed class WrongFileException(FileData file) : IOException($"{file.name} has arrived damaged")
{
    public FileData File => file;
}
