namespace Game.Fight;

/// <summary>What is known of the play types. Which of them are for two depends on the question.</summary>
public static class PlayTypeEx
{
    extension(PlayType playType)
    {
        /// <summary>As players read it, in the Traditional script.</summary>
        public string Name => playType switch
        {
            PlayType.Card => "好友房",
            PlayType.TwoPlayer => "二人對局",
            PlayType.SuperFight => "二人激鬥",
            PlayType.SuperP4Fight or PlayType.SuperP4JdFight => "四人激鬥",
            PlayType.FriendFight => "雙人組隊",
            PlayType.UnionWar => "公會戰",
            PlayType.Cup => "金盃賽",
            PlayType.BossFight => "頭目戰",
            _ => "單人匹配",
        };

        /// <summary>The two players sit opposite each other, at the seats 0 and 2.</summary>
        public bool SeatsFaceEachOther => playType is PlayType.TwoPlayer or PlayType.SuperFight or PlayType.BossFight;

        /// <summary>The match window waits for two parties instead of four players.</summary>
        public bool MatchesTwo =>
            playType is PlayType.TwoPlayer or PlayType.SuperFight or PlayType.UnionWar or PlayType.BossFight;

        /// <summary>Gold is at stake, and not only points or honour.</summary>
        public bool IsForGold => playType is not (PlayType.Card or PlayType.Cup or PlayType.BossFight);

        /// <summary>Losers are warned of it before they enter.</summary>
        public bool LosersPaySkills => playType is PlayType.SuperFight or PlayType.SuperP4JdFight;

        /// <summary>A player is matched with others of any level.</summary>
        public bool JoinsAnyLevel => playType is PlayType.TwoPlayer or PlayType.SuperFight;
    }
}
