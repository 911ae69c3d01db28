using static Game.Data.Gender;

namespace Flows;

/// <summary>The same lists, for a man.</summary>
public sealed class ClothesForHim : ClothesForHer
{
    protected override string Account => "陳伯";
    protected override int Figure => Man;
}
