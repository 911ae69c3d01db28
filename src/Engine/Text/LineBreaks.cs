using System.Text;

namespace Ginkgo;

/// <summary>Where a line of Chinese and Latin text may end.</summary>
static class LineBreaks
{
    const char NoBreakSpace = '\u00a0';
    const char ZeroWidthSpace = '\u200b';

    /// <summary>Closing marks and signs that belong to the character before them.</summary>
    const string NeverFirst =
        "!%),.:;?]}¢°·’”…‰′″℃∶、。〃〉》」』】〕〗〞！＂％＇），．：；？］｀｜｝～￠—–-ー々〻ぁぃぅぇぉっゃゅょァィゥェォッャュョ";

    const string NeverLast = "$(£¥‘“〈《「『【〔〖〝（［｛￡￥＄([{";

    /// <summary>Spaces at the end of a line take no room.</summary>
    public static bool IsSpace(Rune character) => character.Value is ' ' or '\t' or '\u3000' or ZeroWidthSpace;

    public static bool CanBreak(Rune before, Rune after)
    {
        if (IsSpace(after) || before.Value == NoBreakSpace || after.Value == NoBreakSpace)
            return false;
        if (IsSpace(before))
            return true;
        if (!IsChinese(before) && !IsChinese(after))
            return false;
        return !IsOneOf(after, NeverFirst) && !IsOneOf(before, NeverLast) && !Rune.IsControl(after) && !IsMark(after);
    }

    /// <summary>Characters that are whole words by themselves: ideographs, kana, full-width signs, emoji.</summary>
    static bool IsChinese(Rune character) =>
        character.Value is >= 0x2e80 and < 0xa000 or >= 0xac00 and < 0xd800
            or >= 0xf900 and < 0xfb00 or >= 0xfe30 and < 0xfff0 or >= 0x1f000
        || character.Value is '—' or '…' or '“' or '”';

    static bool IsMark(Rune character) => character.Value is >= 0xfe00 and <= 0xfe0f or >= 0x0300 and < 0x0370 or 0x200d;

    static bool IsOneOf(Rune character, string set) => character.IsBmp && set.Contains((char)character.Value);
}
