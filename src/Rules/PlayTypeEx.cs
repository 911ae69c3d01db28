namespace Game.Fight;

/// <summary>The play types for two. Which of them count depends on the question.</summary>
public static class PlayTypeEx
{
    extension(PlayType playType)
    {
        /// <summary>The two players sit opposite each other, at the seats 0 and 2.</summary>
        public bool SeatsFaceEachOther => playType is PlayType.TwoPlayer or PlayType.SuperFight or PlayType.BossFight;

        /// <summary>The match window waits for two parties instead of four players.</summary>
        public bool MatchesTwo =>
            playType is PlayType.TwoPlayer or PlayType.SuperFight or PlayType.UnionWar or PlayType.BossFight;

        /// <summary>Losers are warned of it before they enter.</summary>
        public bool LosersPaySkills => playType is PlayType.SuperFight or PlayType.SuperP4JdFight;

        /// <summary>A player is matched with others of any level.</summary>
        public bool JoinsAnyLevel => playType is PlayType.TwoPlayer or PlayType.SuperFight;
    }
}
