/*
 * Unlocks emoji and phrases on the roles that a player holds, and keeps the selections UseEmoji
 * and UseHotLanguage in the player's record. Unlocking finds the row and its usable role, checks
 * ownership, takes the payment and only then changes the role, so a refusal changes nothing.
 * Selections are replaced through Choose, both on request and in FillUp, which gives defaults at
 * login.
 */
using Game.Data;
using Google.Protobuf.Collections;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Social;

/// <summary>Lets players unlock emoji and phrases, and choose those that they have at hand.</summary>
sealed class Expressions : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.LoggedIn += session => FillUp(hall, session.Player!);
        hall.On<PlayerMessage.UnlockEmojiReq_1106>((session, request) => UnlockEmoji(session, request.EmojiId, request.IsCostJewel));
        hall.On<PlayerMessage.UnlockHotLanguageReq_1108>((session, request) =>
            UnlockPhrase(session, request.HotLanguageId, request.IsCostJewel));

        hall.On<PlayerMessage.UseEmojiReq_1107>((session, request) =>
        {
            var rows = hall.Tables.Rows<EmojiData>();
            var own = session.Player!.State<HeldRoles>().SelectMany(role => role.Emoji).ToHashSet();
            // Ids that are neither owned nor free are dropped without a refusal; the answer shows
            // the client what is left.
            Choose(
                session.Player.Record.UseEmoji,
                request.EmojiId.Where(id => own.Contains(id) || rows.TryGetValue(id, out var row) && IsFree(row)),
                Settings(hall).emojiMaxNum);
            session.Send(new PlayerMessage.UseEmojiResp_1107 { UseEmoji = { session.Player.Record.UseEmoji } });
        });

        hall.On<PlayerMessage.UseHotLanguageReq_1109>((session, request) =>
        {
            // Phrases need no exception for free ones as emoji do, because FillUp writes the free
            // phrases into the figure's own Phrases.
            var own = session.Player!.State<HeldRoles>().SelectMany(role => role.Phrases).ToHashSet();
            Choose(session.Player.Record.UseHotLanguage, request.HotLanguageId.Where(own.Contains), Settings(hall).hotLanguageMaxNum);
            session.Send(new PlayerMessage.UseHotLanguageResp_1109 { UseHotLanguage = { session.Player.Record.UseHotLanguage } });
        });
    }

    /// <summary>Gives players who have nothing at hand what is free.</summary>
    public static void FillUp(HallLoop hall, Player player)
    {
        var record = player.Record;
        if (record.UseEmoji.Count == 0)
            Choose(record.UseEmoji, hall.Tables.Read<EmojiData>().Where(IsFree).Select(row => row.id), Settings(hall).emojiMaxNum);
        // The voice and the phrases below depend on the created role, so without one only the
        // emoji are filled.
        if (record.CreateRoleId == 0)
            return;
        // A woman without a voice would speak with a man's.
        if (record.VoiceType == 0)
            record.VoiceType = record.CreateRoleId == Gender.Man ? UsualVoice.OfMen : UsualVoice.OfWomen;

        var figure = player.Figure;
        var free = hall.Tables.Read<HotLanguageData>()
            .Where(row => row.roleId == figure.Id && row is { unlockMoney: 0, unlockJewel: 0 }).ToList();
        // The figure is changed and refreshed only if a free phrase is missing, so most logins
        // leave it alone. Union keeps what was unlocked and adds no id twice.
        if (free.Exists(row => !figure.Phrases.Contains(row.id)))
        {
            figure.Phrases = [.. figure.Phrases.Union(free.Select(row => row.id))];
            player.Refresh(figure, hall.Now);
        }

        if (record.UseHotLanguage.Count == 0)
        {
            // A man's role takes the men's usual voice whatever VoiceType says. Others go by
            // VoiceType, which can't be 0 here because it was set above.
            Choose(record.UseHotLanguage, free
                .Where(row => row.voiceType == (record.CreateRoleId == Gender.Man ? UsualVoice.OfMen : record.VoiceType))
                .Select(row => row.id), Settings(hall).hotLanguageMaxNum);
        }
    }

    static PlayerCommongData Settings(HallLoop hall) => hall.Tables.Read<PlayerCommongData>().Last();

    static bool IsFree(EmojiData row) => row is { roleStar: 0, unlockMoney: 0, unlockJewel: 0 };

    static void Choose(RepeatedField<int> chosen, IEnumerable<int> ids, int most)
    {
        // Ids 3, 3, 5, 7 with a limit of 2 leave 3 and 5. ToList has to come before Clear, since
        // ids may be a query that is not yet evaluated and could read from the list being emptied.
        var kept = ids.Distinct().Take(most).ToList();
        chosen.Clear();
        chosen.AddRange(kept);
    }

    static IEnumerable<Reward> Price(long gold, long jewels) => [Reward.Gold(gold), Reward.Jewels(jewels)];

    void UnlockEmoji(Session session, int id, bool withJewels)
    {
        // An unknown id and a role that the player can't use now get the same answer. Past this
        // point both row and owner are set.
        if (!hall.Tables.Rows<EmojiData>().TryGetValue(id, out var row) || OwnerOf(session, row.roleId) is not { } owner)
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        var player = session.Player!;
        // The emoji lists of all held roles are searched, not just the owner's, in line with
        // UseEmoji, which accepts an emoji from any of them.
        if (IsFree(row) || player.State<HeldRoles>().Exists(role => role.Emoji.Contains(id)))
        {
            session.Refuse(Texts.OwnedAlready);
            return;
        }
        // Nothing has been changed yet, so a failed payment can simply end the method.
        if (!hall.Ledger.Pay(session, Price(row.unlockMoney, row.unlockJewel), withJewels))
            return;
        // The id has to be in the list before Refresh is called with the role, and before the
        // answer copies the list.
        owner.Emoji.Add(id);
        player.Refresh(owner, hall.Now);
        session.Send(new PlayerMessage.UnlockEmojiResp_1106 { RoleId = owner.Id, UnlockEmoji = { owner.Emoji } });
    }

    void UnlockPhrase(Session session, int id, bool withJewels)
    {
        if (!hall.Tables.Rows<HotLanguageData>().TryGetValue(id, out var row) || OwnerOf(session, row.roleId) is not { } owner)
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        // Only the role named in the row is asked here, as that is the one the phrase would be
        // added to.
        if (owner.Phrases.Contains(id))
        {
            session.Refuse(Texts.OwnedAlready);
            return;
        }
        if (!hall.Ledger.Pay(session, Price(row.unlockMoney, row.unlockJewel), withJewels))
            return;
        owner.Phrases.Add(id);
        session.Player!.Refresh(owner, hall.Now);
        session.Send(new PlayerMessage.UnlockHotLanguageResp_1108 { RoleId = owner.Id, UnlockHotLanguage = { owner.Phrases } });
    }

    HeldRole? OwnerOf(Session session, int role) => session.Player!.State<HeldRoles>().Usable(role, hall.Now);
}
