namespace Practice.Accounts;

/// <summary>The skill cards of a player, each with a number of its own.</summary>
public sealed class HeldCards
{
    public long LastNumber { get; set; }

    public List<Card> Cards { get; set; } = [];

    public Card Add(int template, int level)
    {
        var card = new Card { Number = ++LastNumber, Template = template, Level = level };
        Cards.Add(card);
        return card;
    }

    public sealed class Card
    {
        public long Number { get; set; }

        /// <summary>A row of the card table, together with the level.</summary>
        public int Template { get; set; }

        public int Level { get; set; }
        public long Experience { get; set; }

        public SkillMessage.MsgSkillCard ToMessage() => new() { Id = Number, TemplateId = Template, Lv = Level, Exp = Experience };
    }
}
