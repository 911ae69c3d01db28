namespace Game.Data;

/// <summary>A step of everybody's first game, which is laid out so that it explains itself. Cards are written "♦3 ♠10".</summary>
public sealed class LessonData
{
    [Key] public int step;
    /// <summary>Only in the first step: the four hands, from the player's on as the turn goes.</summary>
    public string hands = "";
    /// <summary>Only in the first step: a card of the wild rank.</summary>
    public string wildCard = "";
    /// <summary>What the other three lay before the player's turn; "-" for a pass.</summary>
    public string before = "";
    /// <summary>What the player should lay; empty for any full house.</summary>
    public string play = "";
    [Text] public string words = "";
    /// <summary>The mood of the bun who says it.</summary>
    [Sprite("emoji/{0}")] public string mood = "";
    /// <summary>The control that finds the cards, if the player should learn to use one.</summary>
    public string control = "";
}
