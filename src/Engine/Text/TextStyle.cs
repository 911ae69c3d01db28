namespace Ginkgo;

/// <summary>How a stretch of characters looks; without a colour it has that of the whole text.</summary>
public readonly record struct TextStyle(float Size, bool IsBold = false, bool IsItalic = false, Color? Color = null);
