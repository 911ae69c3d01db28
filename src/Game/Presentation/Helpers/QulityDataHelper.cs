namespace Game;

/// <summary>Names and colours of the five ranks that roles and skill cards have.</summary>
public sealed class QulityDataHelper
{
    /// <summary>The Traditional or the Simplified name.</summary>
    public string Index2String(int index, bool isFanTi) => index switch
    {
        < 1 or > 5 => Tool.Quality2String(1),
        _ when isFanTi => Tool.Quality2String(index),
        _ => $"{(QulityCNType)index}",
    };

    /// <summary>The rank of a Simplified name; the lowest for a name that nobody knows.</summary>
    public int String2Index(string value)
    {
        if (Enum.TryParse<QulityCNType>(value, out var quality))
            return (int)quality;
        Helper.Info("轉換失敗");
        return (int)QulityCNType.普通;
    }

    public Color GetColor(int index, bool isHeavy) => Tool.QualityToColor(index, isHeavy);
}
