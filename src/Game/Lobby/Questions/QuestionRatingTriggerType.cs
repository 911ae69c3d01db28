namespace Game.Hall;

/// <summary>The moments at which a player may be asked what they think of the house.</summary>
public enum QuestionRatingTriggerType
{
    CK_PLAYER_LEVEL = 1,
    CK_PLAYER_MONEY,
    CK_PLAYER_TOTALTROPHY,
    CK_GET_NEWROLE,
    CK_DAY_ONLINE,
    CK_FIGHT_FANNUMBER,
    CK_PACKETAGE_SKILL,
    CK_ROLE_STAR,
    CK_ACTIVITY_NIUDAN,
    CK_ALL_ONLINE,
    CK_GET_PET,
}
