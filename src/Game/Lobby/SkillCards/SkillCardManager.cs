/*
 * Holds the player's skill cards and keeps them in step with the server's messages. Started binds
 * each message to a handler: a full list replaces the old one, while added cards and upgrades
 * change it in place. Mounting and taking off are passed to RoleManager, which knows the cards
 * that roles carry. The handlers change the data first and call Tell afterwards, because listeners
 * such as the skill card windows read it again at once.
 */
namespace Game.Hall;

/// <summary>The skill cards that the player owns, whether a role carries them or not.</summary>
public sealed class SkillCardManager : ManagerBase<SkillCardManager>
{
    /// <summary>The last full list; later answers change it in place.</summary>
    public static SkillMessage.GetSkillCardResp_2001? skillCard { get; private set; }

    public static void Refresh() => NetControl.Request(new SkillMessage.GetSkillCardReq_2001());

    /// <summary>
    /// The list is new, but its cards are the stored objects, so a later upgrade shows in them too.
    /// </summary>
    public static List<SkillMessage.MsgSkillCard> GetAllSkillCards() => [.. skillCard?.MsgSkillCard ?? []];

    /// <summary>
    /// Gives null, with a note in the log, for an unknown id and also while no list has come.
    /// </summary>
    public static SkillMessage.MsgSkillCard? GetSkilCard(long id)
    {
        var card = skillCard?.MsgSkillCard.FirstOrDefault(card => card.Id == id);
        if (card == null)
            Helper.Info($"{id} 卡片不存在!");
        return card;
    }

    /// <summary>Cards that lie unused.</summary>
    public static IEnumerable<SkillMessage.MsgSkillCard> GetFreeCards()
    {
        var worn = RoleManager.GetAllRoleSkillCardId();
        return GetAllSkillCards().Where(card => !worn.Contains(card.Id));
    }

    /// <summary>
    /// Looks up the template and then the level, and gives null if either is missing. Cards in the
    /// stored list have passed DropUnknown, on which callers rely when they take the row as given.
    /// </summary>
    public static Data.SkillCardData? RowOf(SkillMessage.MsgSkillCard card) =>
        DataManager.Instance.SkillCardTable.GetValueOrDefault(card.TemplateId)?.GetValueOrDefault(card.Lv);

    protected internal override void Forget() => skillCard = null;

    protected override void Started()
    {
        base.Started();
        Receive<SkillMessage.GetSkillCardResp_2001>(OnGetSkillCard);
        Receive<SkillMessage.MosaicSkillCardResp_2002>(OnMosaicSkillCard);
        Receive<SkillMessage.DisboardSkillCardResp_2003>(OnDisboardSkillCard);
        Receive<SkillMessage.UpgradeSkillCardResp_2004>(OnUpgradeSkillCard);
        Receive<SkillMessage.AddSkillCardNotifyResp_2005>(OnAddSkillCard);
    }

    /// <summary>A newer server may have cards of which this client has neither picture nor name.</summary>
    static void DropUnknown(IList<SkillMessage.MsgSkillCard> cards)
    {
        // A card goes if it has no row or if its row names an unknown skill. ToList is needed
        // because the loop removes from the list that the query reads.
        foreach (var stranger in cards.Where(card => !DataManager.Instance.SkillTable.ContainsKey(RowOf(card)?.skillId ?? 0)).ToList())
            cards.Remove(stranger);
    }

    static void OnGetSkillCard(SkillMessage.GetSkillCardResp_2001 cards)
    {
        DropUnknown(cards.MsgSkillCard);
        skillCard = cards;
        Tell(DataEvent.OnGetItemList, cards);
    }

    static void OnAddSkillCard(SkillMessage.AddSkillCardNotifyResp_2005 added)
    {
        // Before the first full list there is nothing to add to, and the cards are only told to
        // the listeners. Otherwise only new ids are added: a list with 1 and 2 that gets 2 and 3
        // grows by 3.
        DropUnknown(added.MsgSkillCard);
        // The list may have come after the cards, and tell them as well.
        skillCard?.MsgSkillCard.Add(added.MsgSkillCard.ExceptBy(skillCard.MsgSkillCard.Select(card => card.Id), card => card.Id).ToArray());
        Tell(DataEvent.OnGetItemList, added);
    }

    static void OnMosaicSkillCard(SkillMessage.MosaicSkillCardResp_2002 mounted)
    {
        // The role's slots must be up to date before listeners hear of it.
        RoleManager.OnMosaicSkillCard(mounted);
        Tell(DataEvent.OnSkiilCardUse, mounted);
        SDKMessager.GameEvent(SDKEventType.使用技能卡);
    }

    static void OnDisboardSkillCard(SkillMessage.DisboardSkillCardResp_2003 removed)
    {
        RoleManager.OnDisboardSkillCard(removed);
        Tell(DataEvent.OnSkillCardCancelUse, removed);
    }

    static void OnUpgradeSkillCard(SkillMessage.UpgradeSkillCardResp_2004 risen)
    {
        if (skillCard?.MsgSkillCard is { } cards)
        {
            foreach (var eaten in cards.Where(card => risen.RemoveSkillCardId.Contains(card.Id)).ToList())
                cards.Remove(eaten);
            // Level and experience are written into the stored card, so those who hold it see the
            // change. A level without a table row is not taken over, which keeps RowOf usable for
            // the card.
            if (cards.FirstOrDefault(card => card.Id == risen.MsgSkillCard.Id) is { } target && RowOf(risen.MsgSkillCard) != null)
                (target.Lv, target.Exp) = (risen.MsgSkillCard.Lv, risen.MsgSkillCard.Exp);
        }
        Tell(DataEvent.OnSkillCardUp, risen);
        SDKMessager.GameEvent(SDKEventType.升級技能卡);
    }
}
