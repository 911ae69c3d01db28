namespace Packer.Tables;

/// <summary>A cell of a table text and where it begins.</summary>
readonly record struct Cell(string Text, int Line, int Column);
