namespace Game.Fight;

/// <summary>The groups that the own hand can form with the deal's wild cards, and those of them that may be played now.</summary>
sealed class HandGroups
{
    OrderedDictionary<CardCategory, List<CardGroup>> all = [];
    OrderedDictionary<CardCategory, List<CardGroup>> playable = [];
    CardGroup? hinted;
    int deals;

    /// <summary>Whether the present deal has been worked out.</summary>
    public bool AreKnown { get; private set; }

    public bool CanPlay => Playable.Any();

    /// <summary>In the order in which hints offer them: by rising category, the weakest first.</summary>
    IEnumerable<CardGroup> Playable => playable.Where(entry => entry.Key != CardCategory.Pass).SelectMany(entry => entry.Value);

    /// <summary>Works out a new deal beside the game. False if the next one has come before it was done.</summary>
    public async Task<bool> Analyze(CardSet hand, CardSet wildCards)
    {
        var deal = ++deals;
        all = [];
        playable = [];
        hinted = null;
        AreKnown = false;
        OrderedDictionary<CardCategory, List<CardGroup>> found;
        try
        {
            found = await Task.Run(() => new CardAnalyzer().Analyze(hand.ToList(), wildCards.ToList()));
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            found = new() { [CardCategory.Solo] = [.. hand.ToList().Select(card => new CardGroup(CardCategory.Solo, [new(card, card)]))] };
        }
        if (deal != deals)
            return false;
        (all, AreKnown) = (found, true);
        return true;
    }

    /// <summary>Finds what may be played of these cards on the group on the table.</summary>
    /// <param name="required">A card that the play must hold, or none.</param>
    public void Choose(CardSet hand, CardGroup table, CardSet required)
    {
        playable = GameLogic.Instance.GetSuggestedCardGroup(table, hand.ToList(), all);
        foreach (var groups in playable.Values)
            groups.RemoveAll(group => !group.Cards.Contains(required));
        hinted = null;
    }

    public bool Offers(CardCategory category) => playable.GetValueOrDefault(category) is { Count: > 0 };

    /// <summary>The play that is made of exactly these cards.</summary>
    public CardGroup? Find(CardSet cards, CardGroup table) =>
        GameLogic.Instance.TryGetBestCardGroup(table, cards.ToList(), all, exactMatch: true, out var group) ? group : null;

    /// <summary>The best play among more cards than it needs.</summary>
    public CardGroup? FindAmong(CardSet cards, CardGroup table) =>
        GameLogic.Instance.TryGetBestCardGroupByBoxSelect(table, cards.ToList(), playable, out var group) ? group : null;

    /// <summary>The next play to propose, which is another one than the player has chosen already.</summary>
    public CardGroup? NextHint(CardSet chosen)
    {
        var groups = Playable.ToList();
        if (groups.Count == 0)
            return null;
        var next = (groups.IndexOf(hinted!) + 1) % groups.Count;
        if (groups[next].Cards == chosen)
            next = (next + 1) % groups.Count;
        return hinted = groups[next];
    }

    public CardGroup NextOf(CardCategory category)
    {
        var groups = playable[category];
        return hinted = groups[(groups.IndexOf(hinted!) + 1) % groups.Count];
    }

    /// <summary>The next hint is the first one again.</summary>
    public void BeginHints() => hinted = null;

    /// <summary>What is played for a player who looks away: the weakest group, and only of the kind that lies on the table.</summary>
    public CardGroup? FindSimplest(CardCategory onTable) =>
        Playable.FirstOrDefault(group => onTable == CardCategory.None || group.CardCategory == onTable);
}
