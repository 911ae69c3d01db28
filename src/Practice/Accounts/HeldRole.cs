using Game.Data;

namespace Practice.Accounts;

/// <summary>A role as a player holds it: a companion, or the player's own figure with its shape and clothes.</summary>
public sealed class HeldRole
{
    public int Id { get; set; }

    /// <summary>From 1; records of old accounts hold none.</summary>
    public int Star { get; set => field = Math.Max(1, value); } = 1;

    /// <summary>When a trial ends, in Unix milliseconds; none for a role that is held for good.</summary>
    public long? EndTime { get; set; }

    /// <summary>A figure's sliders and colours, as a client has written them.</summary>
    public string ModelData { get; set; } = "";

    public List<Garment> Clothes { get; set; } = [];

    /// <summary>The skill cards that the role carries, by the numbers of the cards.</summary>
    public List<Slot> Cards { get; set; } = [];

    /// <summary>Emoji that are unlocked. The player's own figure has those that came as gifts.</summary>
    public List<int> Emoji { get; set; } = [];

    /// <summary>Quick phrases that are unlocked.</summary>
    public List<int> Phrases { get; set; } = [];

    /// <summary>Whether it is held for good, or a trial still runs.</summary>
    public bool IsUsable(long now) => !(EndTime <= now);

    public PlayerMessage.MsgRole ToMessage(long now) => new()
    {
        Id = Id,
        Star = Star,
        LastTime = EndTime is { } end ? Math.Max(0, end - now) : Stay.ForGood,
        ModelData = ModelData,
        MsgSkillCardGrooves = { Cards.Select(slot => new PlayerMessage.MsgSkillCardGrooves { Type = slot.Type, SkillCardId = slot.Card }) },
        UnlockEmoji = { Emoji },
        UnlockHotLanguage = { Phrases },
        MsgClothing = { Clothes.Select(worn => new PlayerMessage.MsgClothing { Type = worn.Type, Id = worn.Id }) },
    };

    /// <param name="Type">The <see cref="SkillCardType"/> that it takes.</param>
    public sealed record Slot(int Type, long Card);

    /// <param name="Id">A row of the clothing table.</param>
    public sealed record Garment(int Type, int Id);
}
