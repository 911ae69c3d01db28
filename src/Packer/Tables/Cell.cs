namespace Packer.Tables;

/// <summary>A cell of a table text and where it begins.</summary>
readonly record struct Cell(string Text, int Line, int Column)
{
    /// <summary>Parts the cell at a sign and keeps each part's own place.</summary>
    public IEnumerable<Cell> Split(string sign)
    {
        var start = 0;
        foreach (var part in Text.Split(sign))
        {
            var blanks = part.Length - part.TrimStart().Length;
            yield return new(part.Trim(), Line, Column + start + blanks);
            start += part.Length + sign.Length;
        }
    }
}
