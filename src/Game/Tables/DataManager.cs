/*
 * Loads the game's configuration tables in one go, as field initializers of a single object that
 * Instance makes on first use. Each initializer asks TableFiles for decoded rows, filters, sorts
 * or rewrites them where needed, and mostly ends in a lookup from TableLookups, which decides
 * whether a repeated key is an error or which row wins. Fields that read the same row type work
 * from one decoded list. An exception in any initializer ends the whole construction, so callers
 * get either all tables or none.
 */
using Com.Messages.Hall.RankingMessage;
using Game.Data;

namespace Game;

/// <summary>
/// The game's configuration tables. They are read once, after the update, and stay as they are.
/// Steps go upwards, in whatever order they are listed.
/// </summary>
public sealed class DataManager(TableFiles files)
{
    /// <summary>
    /// Set only after the constructor has returned. A failed load leaves it null, so the next use
    /// of Instance starts over with a new TableFiles and nothing kept from the failed attempt.
    /// </summary>
    static DataManager? instance;

    /// <exception cref="TableException">A table is missing or damaged; the next call tries again.</exception>
    public static DataManager Instance => instance ??= new(new(name => ArchiveTable.Find<TextAsset>(name)?.Bytes));

    /// <summary>
    /// A table keeps the order in which rows are added, so sorting before Unique makes enumeration
    /// climb by lv, while lookup goes by lv as well.
    /// </summary>
    public readonly Table<PlayerLvData> PlayerLvTable = files.Read<PlayerLvData>().OrderBy(row => row.lv).Unique(row => row.lv);
    /// <summary>
    /// Only the last row counts. A file without rows gives an object with default values, but a
    /// missing file still throws.
    /// </summary>
    public readonly PlayerCommongData PlayerCommonData = files.Read<PlayerCommongData>().LastOrDefault() ?? new();

    public readonly Table<LanguageUtils> LanguageUtilsTable = files.Read<LanguageUtils>().Unique(row => row.id);
    /// <summary>
    /// Keyed by the text in china1. When several rows have the same text, the first in the file
    /// answers for it.
    /// </summary>
    public readonly OrderedDictionary<string, StringData> StringTable = ByText(files.Read<StringData>(), row => row.china1);
    /// <summary>
    /// The same decoded rows as in StringTable, keyed by china2 instead; the second Read takes them
    /// from the cache. The two tables can differ in length, since texts may repeat in one column
    /// and not in the other.
    /// </summary>
    public readonly OrderedDictionary<string, StringData> StringTableF = ByText(files.Read<StringData>(), row => row.china2);
    /// <summary>
    /// Each Type leads to the list of its rows in file order. A Type without rows has no key,
    /// rather than an empty list.
    /// </summary>
    public readonly Table<List<FiveStarData>> FiveStarTable = files.Read<FiveStarData>().Nested(row => row.Type, Enumerable.ToList);
    public readonly Table<NoticeData> NoticeDataTable = files.Read<NoticeData>().KeepFirst(row => row.id);
    public readonly Table<List<NickNameData>> PlayerNickNameTable = files.Read<NickNameData>().Nested(row => row.type, Enumerable.ToList);
    public readonly Table<QuestionNaireData> QuestionNaireTable = files.Read<QuestionNaireData>().KeepFirst(row => row.id);
    /// <summary>
    /// The filter runs before KeepFirst, so a hidden row can't take an id from a shown one: of two
    /// rows with id 5, the first with canShow 0 and the second with 1, the second stays.
    /// </summary>
    public readonly Table<AdvertisingData> AdvertisingDataTable =
        files.Read<AdvertisingData>().Where(row => row.canShow == 1).KeepFirst(row => row.id);
    public readonly Table<UpdateRecord> updateRecordTable = files.Read<UpdateRecord>().KeepFirst(row => row.id);
    public readonly Table<PushPlanData> PushPlanTable = files.Read<PushPlanData>().KeepFirst(row => row.id);
    public readonly IReadOnlyList<ReviewData> ReviewTable = [.. files.Read<ReviewData>().Where(row => row.Valid == 1)];

    public readonly Table<RoomRuleData> MatchingRoomTable = files.Read<RoomRuleData>().Unique(row => row.type);
    public readonly Table<RoomRuleSuperFightData> SuperFightRoomTable = files.Read<RoomRuleSuperFightData>().Unique(row => row.type);
    public readonly Table<MahjongHisTypeData> HisTypeTable = files.Read<MahjongHisTypeData>().Unique(row => row.hisType);
    public readonly Table<BaseScore> baseScoreTable = files.Read<BaseScore>().KeepFirst(row => row.id);

    /// <summary>
    /// Empty when no archive holds the table; one that is there but can't be decoded still throws.
    /// </summary>
    public readonly IReadOnlyList<LessonData> LessonList = files.ReadIfThere<LessonData>();

    public readonly Table<RankingData> RankingTemplateDic = files.Read<RankingData>().Unique(row => row.type);
    public readonly Table<TrophyData> TrophyTable = files.Read<TrophyData>().OrderBy(row => row.lv).Unique(row => row.lv);
    /// <summary>
    /// Null when the file has no rows, unlike PlayerCommonData, which falls back to a default
    /// object. Users have to check for it.
    /// </summary>
    public readonly CompetitionData? CompetitionTemplate = files.Read<CompetitionData>().LastOrDefault();
    /// <summary>
    /// A plain list in file order: no key is checked, so repeated rows stay.
    /// </summary>
    public readonly IReadOnlyList<CompetitionAwardData> CompetitionAwardList = files.Read<CompetitionAwardData>();
    public readonly IReadOnlyList<TrophyNumData> trophyNumTable = files.Read<TrophyNumData>();
    public readonly IReadOnlyList<DonateMoneyRankData> DonateMoneyRewardTable = files.Read<DonateMoneyRankData>();
    public readonly Table<TrophySeasonData> TrophySeasonTable = files.Read<TrophySeasonData>().KeepFirst(row => row.id);

    public readonly Table<SkillData> SkillTable = files.Read<SkillData>().Unique(row => row.id);
    public readonly Table<EmojiData> RoleEmojiTable = files.Read<EmojiData>().Unique(row => row.id);
    /// <summary>
    /// Sorted by roleStar but keyed by id: enumeration climbs by star, and rows with equal stars
    /// keep their file order.
    /// </summary>
    public readonly Table<HotLanguageData> RoleHotLanguageTable =
        files.Read<HotLanguageData>().OrderBy(row => row.roleStar).Unique(row => row.id);
    public readonly Table<ItemData> ItemTable = files.Read<ItemData>().Unique(row => row.id);
    public readonly Table<GoodsData> GoodsTable = files.Read<GoodsData>().Unique(row => row.id);
    /// <summary>
    /// Found by id, then by lv. A lv may recur under different ids, but twice under one id it is an
    /// error.
    /// </summary>
    public readonly Table<Table<SkillCardData>> SkillCardTable =
        files.Read<SkillCardData>().Nested(row => row.id, card => card.Unique(row => row.lv));
    /// <summary>
    /// Comes from the same decoded cards as SkillCardTable, but skillId has to be unique across all
    /// of them, not just within one id.
    /// </summary>
    public readonly Table<int> SkillQuality = QualityBySkill(files.Read<SkillCardData>());
    public readonly Table<Table<SkillCardUpLvData>> SkillCardUpLvTable =
        files.Read<SkillCardUpLvData>().Nested(row => row.quality, part => part.Unique(row => row.lv));
    public readonly Table<SkillCardExpData> SkillCardExpTable = files.Read<SkillCardExpData>().Unique(row => row.quality);
    public readonly Table<BuffData> BuffTable = files.Read<BuffData>().Unique(row => row.id);
    public readonly Table<BuffDescData> BuffDescTable = files.Read<BuffDescData>().Unique(row => row.funType);
    public readonly Table<HeadBoxData> HeadBoxTable = files.Read<HeadBoxData>().KeepFirst(row => row.id);

    public readonly Table<ShopCommodityData> ShopTable = files.Read<ShopCommodityData>().Unique(row => row.id);
    public readonly FristRechargeData FirstReChargeData = files.Read<FristRechargeData>().LastOrDefault() ?? new();
    public readonly Table<LimitedTimeDiscountGiftsData> LimitedTimeTable = files.Read<LimitedTimeDiscountGiftsData>().Unique(row => row.id);
    /// <summary>
    /// The sort is stable, so of several rows with one level KeepFirst still takes the one that
    /// came first in the file.
    /// </summary>
    public readonly Table<GoldShopData> goldShopTable = files.Read<GoldShopData>().OrderBy(row => row.level).KeepFirst(row => row.level);
    public readonly Table<AuctionActAwardData> AuctionActAwardTable = files.Read<AuctionActAwardData>().KeepFirst(row => row.id);
    /// <summary>
    /// A later row replaces an earlier one but takes over its position: ids 1, 2, 1 give the third
    /// row, then the second.
    /// </summary>
    public readonly Table<YylbData> m_YylbTable = files.Read<YylbData>().KeepLast(row => row.id);

    /// <summary>
    /// The texts are rewritten on the way into the table, so readers get real line breaks instead
    /// of the file's markers.
    /// </summary>
    public readonly Table<MailData> EmailTable = files.Read<MailData>().Select(WithParagraphs).Unique(row => row.id);
    /// <summary>
    /// Three levels deep: the row with years 1, month 2 and day 3 is at [1][2][3]. Only a day
    /// repeated within the same month of the same year is an error.
    /// </summary>
    public readonly Table<Table<Table<EverydaySignInData>>> EveryDaySigninTable =
        files.Read<EverydaySignInData>().Nested(row => row.years, year =>
            year.Nested(row => row.month, month => month.Unique(row => row.day)));
    public readonly Table<EverydaySignInRewardData> EveryDaySiginAwardTable =
        files.Read<EverydaySignInRewardData>().OrderBy(row => row.day).Unique(row => row.day);
    public readonly Table<Table<EverydaySignInAllTsutomuData>> EveryDaySigninAllTsutomuTable =
        files.Read<EverydaySignInAllTsutomuData>().Nested(row => row.years, part => part.Unique(row => row.month));
    public readonly Table<NewPlayerSignInData> NewPlayerSignInTable =
        files.Read<NewPlayerSignInData>().OrderBy(row => row.day).Unique(row => row.day);
    /// <summary>
    /// Rows whose startTime or endTime fails TimeOfDay.IsOne are dropped before Unique sees them,
    /// so their ids may repeat without an error.
    /// </summary>
    public readonly Table<OnTimeRewardData> OnTimeRewardTable =
        files.Read<OnTimeRewardData>().Where(row => TimeOfDay.IsOne(row.startTime) && TimeOfDay.IsOne(row.endTime)).Unique(row => row.id);
    /// <summary>
    /// The time in this table is already multiplied by 60; users mustn't convert it again.
    /// </summary>
    public readonly Table<OnlineRewardData> OnLineRewardTable = files.Read<OnlineRewardData>().Select(InSeconds).Unique(row => row.id);
    public readonly Table<LoginRewardData> LoginRewardTable = files.Read<LoginRewardData>().KeepFirst(row => row.day);
    public readonly Table<CumulativeConsumptionRewardData> CumulativeRewardTable =
        files.Read<CumulativeConsumptionRewardData>().KeepFirst(row => row.id);
    public readonly Table<LoopRechargeRewardData> LoopRechargeRewardTable = files.Read<LoopRechargeRewardData>().KeepFirst(row => row.id);
    public readonly Table<DailyGiftRewardData> dailyGiftRewardTable = files.Read<DailyGiftRewardData>().KeepFirst(row => row.id);

    public readonly Table<TwistedEggData> EggTable = files.Read<TwistedEggData>().Unique(row => row.id);
    public readonly Table<InviteTaskData> InviteTaskTable = files.Read<InviteTaskData>().Unique(row => row.id);
    public readonly Table<MissionData> MissionTable = files.Read<MissionData>().Unique(row => row.id);
    public readonly Table<ActiveData> MissionActiveTable = files.Read<ActiveData>().OrderBy(row => row.active).Unique(row => row.active);
    public readonly Table<LifeTreeData> lifeTreeTable = files.Read<LifeTreeData>().OrderBy(row => row.level).KeepFirst(row => row.level);
    public readonly Table<QsjqData> QsjqTable = files.Read<QsjqData>().KeepFirst(row => row.id);

    /// <summary>
    /// Every row gets the key 1, so only the first row of the file stays, to be found at 1. Without
    /// rows the table is empty.
    /// </summary>
    public readonly Table<ActivityData> ActivityDataTable = files.Read<ActivityData>().KeepFirst(_ => 1);
    public readonly Table<ActivityItemSortData> ActivityItemSortTable = files.Read<ActivityItemSortData>().Unique(row => row.id);
    public readonly Table<ActLjxfData> m_LjxfTable = files.Read<ActLjxfData>().KeepLast(row => row.id);
    public readonly Table<ActCzjjData> m_CzjjTable = files.Read<ActCzjjData>().KeepLast(row => row.id);
    public readonly Table<ActLjczData> m_LjczTable = files.Read<ActLjczData>().KeepLast(row => row.id);
    public readonly Table<ActQrrwTaskData> ActQrrwTaskTable = files.Read<ActQrrwTaskData>().KeepLast(row => row.id);
    public readonly Table<ActQrrwAwardData> ActQrrwAwardTable = files.Read<ActQrrwAwardData>().KeepLast(row => row.id);
    public readonly IReadOnlyList<ActivityTimeData> ActTimeTable = files.Read<ActivityTimeData>();
    public readonly Table<ActThreeDayData> ActThreeDayTable = files.Read<ActThreeDayData>().Unique(row => row.id);
    public readonly Table<ActSignInGiftData> ActSignInGiftTable = files.Read<ActSignInGiftData>().Unique(row => row.id);

    public readonly Table<AssociationIconData> AssociationIconTable = files.Read<AssociationIconData>().KeepFirst(row => row.id);
    public readonly Table<AssociationLabelData> AssociationLabelTable = files.Read<AssociationLabelData>().KeepFirst(row => row.id);
    public readonly Table<AssociationLevelData> AssociationLevelTable =
        files.Read<AssociationLevelData>().OrderBy(row => row.level).KeepFirst(row => row.level);
    public readonly Table<AssociationPositionData> AssociationPositionTable =
        files.Read<AssociationPositionData>().KeepFirst(row => row.id);
    public readonly AssociationSettingData AssociationSetting = files.Read<AssociationSettingData>().LastOrDefault() ?? new();
    public readonly Table<Table<AssociationBuildingData>> associationBuildingTable =
        files.Read<AssociationBuildingData>().Nested(row => row.id, part => part.Unique(row => row.level));
    public readonly IReadOnlyList<AssociationDonateData> associationDonateTable = files.Read<AssociationDonateData>();

    public readonly Table<PetData> PetTable = files.Read<PetData>().KeepFirst(row => row.id);
    /// <summary>
    /// Within one quality a repeated level is tolerated and the first row stays, whereas
    /// associationBuildingTable throws in that case.
    /// </summary>
    public readonly Table<Table<PetLevelData>> PetLevelTable =
        files.Read<PetLevelData>().Nested(row => row.quality, part => part.KeepFirst(row => row.level));
    public readonly Table<Table<PetSkillData>> PetSkillTable =
        files.Read<PetSkillData>().Nested(row => row.petId, part => part.KeepFirst(row => row.level));
    public readonly Table<PetAttributeQualityData> PetAttributeQualityTable =
        files.Read<PetAttributeQualityData>().KeepFirst(row => row.level);
    public readonly Table<PetQualityData> PetQualityTable = files.Read<PetQualityData>().KeepFirst(row => row.quality);
    public readonly Table<PetRebornData> PetRebornTable = files.Read<PetRebornData>().KeepFirst(row => row.quality);
    public readonly Table<PetRecruitData> PetRecruitTable = files.ReadIfThere<PetRecruitData>().Unique(row => row.id);
    /// <summary>
    /// Every row gets the key 0, so a second row is an error, not ignored as in ActivityDataTable.
    /// The single row is found at 0.
    /// </summary>
    public readonly Table<PetSettingData> PetSettingTable = files.Read<PetSettingData>().Unique(_ => 0);

    /// <summary>
    /// Rows that aren't valid go first, so they may share an id with a valid one; two valid rows
    /// with one id are an error.
    /// </summary>
    public readonly Table<RoleData> RoleTable = files.Read<RoleData>().Where(row => row.isValid == 1).Unique(row => row.id);
    /// <summary>
    /// Rows with an upStarNum of -1 are left out; the others are entered in rising order of lv.
    /// </summary>
    public readonly TypeMappingCollection<int, int, RoleStarData> RoleStarTable =
        ByStar(files.Read<RoleStarData>().Where(row => row.upStarNum != -1).OrderBy(row => row.lv));
    public readonly Table<RoleGloryData> RoleGloryTable = files.Read<RoleGloryData>().OrderBy(row => row.honor).Unique(row => row.honor);
    /// <summary>
    /// The sort works inside each honor only. The honors themselves stand in the order in which
    /// they first appear in the file.
    /// </summary>
    public readonly Table<Table<RoleHonorData>> RoleHonorTable =
        files.Read<RoleHonorData>().Nested(row => row.honor, part => part.OrderBy(row => row.level).Unique(row => row.level));
    /// <summary>
    /// Because the sort is stable, KeepLast picks the row furthest down the file among those with
    /// the same starLv.
    /// </summary>
    public readonly Table<Table<RoleStarSkillData>> RoleStarSkillTable =
        files.Read<RoleStarSkillData>().Nested(row => row.roleId, part => part.OrderBy(row => row.starLv).KeepLast(row => row.starLv));
    public readonly Table<Table<RoleStarHonorData>> RoleStarHonorTable =
        files.Read<RoleStarHonorData>().Nested(row => row.roleId, part => part.OrderBy(row => row.roleStar).KeepLast(row => row.roleStar));
    public readonly IReadOnlyList<RoleEffectData> RoleEffectList = files.Read<RoleEffectData>();
    public readonly Table<RoleClothingData> RoleClothesTable =
        files.Read<RoleClothingData>().Where(row => row.isValid == 1).KeepFirst(row => row.id);
    public readonly Table<RoleGroupData> RoleGroupTable = files.Read<RoleGroupData>().KeepFirst(row => row.id);
    public readonly Table<RoleGroupSkillData> RoleGroupSkillTable = files.Read<RoleGroupSkillData>().KeepFirst(row => row.id);
    /// <summary>
    /// Here the last valid row with an id wins, while in RoleClothesTable the first does.
    /// </summary>
    public readonly Table<RoleFurnitureData> RoleFurnitureTable =
        files.Read<RoleFurnitureData>().Where(row => row.isValid == 1).KeepLast(row => row.id);
    public readonly Table<Table<RoleBuyData>> RoleBuyTable = [];

    /// <summary>Answers about donors by their day, "yyyy-MM-dd". The donors' board keeps them here.</summary>
    public readonly Dictionary<string, GetDonateMoneyRankingsResp_4302> DonateRankingsDic = [];

    static OrderedDictionary<string, StringData> ByText(IEnumerable<StringData> rows, Func<StringData, string> text)
    {
        var table = new OrderedDictionary<string, StringData>();
        foreach (var row in rows)
            table.TryAdd(text(row), row);
        return table;
    }

    static Table<int> QualityBySkill(IEnumerable<SkillCardData> cards)
    {
        var table = new Table<int>();
        // Unique throws a TableException on a repeated skillId, so Add never meets a key that is
        // already there.
        foreach (var (skill, card) in cards.Unique(card => card.skillId))
            table.Add(skill, card.quality);
        return table;
    }

    static TypeMappingCollection<int, int, RoleStarData> ByStar(IEnumerable<RoleStarData> rows)
    {
        var table = new TypeMappingCollection<int, int, RoleStarData>();
        // Each row is entered under the pair of lv and quality, so both numbers are needed to find
        // it.
        foreach (var row in rows)
            table[row.lv, row.quality] = row;
        return table;
    }

    /// <summary>
    /// Changes the mail it is given and returns it, so that it can serve in a Select. Both texts
    /// must be non-null, since Paragraphs calls Replace on them.
    /// </summary>
    static MailData WithParagraphs(MailData mail)
    {
        mail.contentJ = Paragraphs(mail.contentJ);
        mail.contentF = Paragraphs(mail.contentF);
        return mail;
    }

    /// <summary>
    /// The first marker becomes a line break and two full-width spaces, which indent the new
    /// paragraph. The four letters CRLF become a plain line break, so a text can't contain them
    /// literally.
    /// </summary>
    static string Paragraphs(string text) => text.Replace("+-+-+-+-", "\n\r\u3000\u3000").Replace("CRLF", "\r\n");

    static OnlineRewardData InSeconds(OnlineRewardData step)
    {
        // Not repeatable: 5 becomes 300, and a second pass would make it 18000. Unique enumerates
        // the Select just once, so each row passes here a single time.
        step.time *= 60;
        return step;
    }
}
