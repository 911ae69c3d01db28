namespace Game.Data;

/// <summary>Texts that servers name by number, most of them refusals; each has its row in the table <see cref="LanguageUtils"/>.</summary>
public static class Texts
{
    public const int LineCloses = 1;
    public const int NotPossible = 2;
    public const int LogInAgain = 109;
    public const int Busy = 3;
    public const int LoggedInElsewhere = 4;
    public const int NothingNew = 5;
    public const int ReadNotice = 6;
    public const int HouseCloses = 102;

    /// <summary>Clients show it to nobody: the card that asks for somebody says by itself that nobody is there.</summary>
    public const int NobodyToShow = 101;

    public const int AccountNotAllowed = 201;
    public const int NameTaken = 202;
    public const int NameNotAllowed = 203;
    public const int NameUnchanged = 204;
    public const int RoleExists = 205;
    public const int TextNotAllowed = 206;
    public const int TextTooLong = 207;
    public const int WrittenEnough = 208;
    public const int NoReliefLeft = 301;
    public const int NotPoorEnough = 302;
    public const int TooLittleGold = 303;
    public const int TooFewJewels = 304;
    public const int ItemMissing = 305;
    public const int TooLittleOfThat = 306;
    public const int LevelTooLowForChat = 307;
    public const int TooFast = 309;
    public const int LevelTooLow = 310;
    public const int LevelTooLowForPresents = 311;
    public const int TooPoorForTable = 401;
    public const int ModeClosed = 402;
    public const int AlreadySeated = 403;
    public const int TableGone = 404;
    public const int TableFull = 405;
    public const int NoSuchRoom = 406;
    public const int InvitationExpired = 407;
    public const int FriendOffline = 408;
    public const int SeatInNextGame = 410;
    public const int NoTriesLeft = 409;
    public const int NotWritten = 411;
    public const int PartnerAtTable = 412;
    public const int PartnerElsewhere = 413;
    public const int NoTriesForSale = 414;
    public const int AlreadyTaken = 501;
    public const int NotReached = 502;
    public const int SoldOut = 503;
    public const int NotForSale = 504;
    public const int CodeUnknown = 506;
    public const int CodeUsed = 507;
    public const int OwnedAlready = 508;
    public const int NotOwned = 509;
    public const int TopLevel = 510;
    public const int NotUsable = 511;
    public const int ActivityOver = 512;
    public const int ListFull = 601;
    public const int AskedAlready = 603;
    public const int Overtaken = 1502;
    public const int InvitesNobody = 604;
    public const int Yourself = 605;
    public const int LetterGone = 606;
    public const int DoesNotFit = 607;
    public const int NoSuchPlayer = 608;
    public const int OwnedByThem = 609;
    public const int FollowedByNobody = 610;
    public const int InvitedAlready = 611;
    public const int AssociationNameTaken = 701;
    public const int AssociationFull = 702;
    public const int InAssociation = 703;
    public const int NoAssociation = 704;
    public const int NoRight = 705;
    public const int NotAsRequired = 706;
    public const int JustLeft = 707;
    public const int TooFewFunds = 708;
    public const int GivenEnough = 709;
    public const int AnsweredAlready = 710;
    public const int PetTakenAlong = 801;
    public const int TooFewPets = 802;
}
