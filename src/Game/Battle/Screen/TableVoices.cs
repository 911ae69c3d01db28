namespace Game.Fight;

/// <summary>Calls out what is played, in the voice of whoever plays it. Nobody talks over himself.</summary>
static class TableVoices
{
    const int TwoOfSpades = (int)CardEnum.Spades2;
    const int CallOfHighestCard = 14;

    static FightManager Table => FightManager.Instance;

    /// <param name="category">The server's number for the group.</param>
    public static void CallPlay(string playerId, int category, IReadOnlyList<MsgDataMessage.UseCardData> cards)
    {
        var call = FightManager.GetCardCategory(category) switch
        {
            CardCategory.Solo when cards.Count > 0 =>
                cards[0].Card == TwoOfSpades ? CallOfHighestCard : CardFaces.RankOf(cards[0].Card) + 1,
            CardCategory.Pair => 19,
            CardCategory.ThreeOfAKind => 23,
            CardCategory.Straight => 21,
            CardCategory.Flush => 15,
            CardCategory.FullHouse => 17,
            CardCategory.FourOfAKind => 16,
            CardCategory.StraightFlush => 22,
            CardCategory.Pass => 20,
            _ => 0,
        };
        if (call > 0)
            Call(playerId, $"{call}");
    }

    public static void CallResult(bool hasWon) => Call(LocalPlayerData.id, hasWon ? "win" : "lose");

    /// <summary>Says something when the player has ended what they were saying.</summary>
    public static void Say(string playerId, string sound)
    {
        if (Table.idAndIndex.TryGetValue(playerId, out var seat))
            Globle.AudioManager.PlaySoundByQueueOnSceneObject($"{Config.Language}{sound}", Seat(seat));
    }

    /// <summary>A new game begins, and nobody speaks of the old one any more.</summary>
    public static void Silence()
    {
        for (var seat = 0; seat < Deal.Seats; seat++)
            Globle.QueueSoundSource.StopSound(Seat(seat));
    }

    static SceneObject Seat(int number) => FightUIControler.Instance.SceneObject.Find($"Player/{number}")!;

    static void Call(string playerId, string call) => Say(playerId, $"{VoiceOf(playerId)}_{call}");

    static int VoiceOf(string playerId)
    {
        if (playerId == LocalPlayerData.id && LocalPlayerData.player is { } self)
            return Globle.AudioManager.GetDefaultVocieType(self.CreateRoleId, self.VoiceType);
        return Table.localPlayerInfo!.OtherMsgPlayerInfo.FirstOrDefault(player => player.PlayerId == playerId) is { } other
            ? Globle.AudioManager.GetDefaultVocieType(other.CreateRoleId, other.VoiceType)
            : 0;
    }
}
