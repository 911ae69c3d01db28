/*
 * Answers requests to list, look at, found and join associations. Listen stores the hall, which
 * the other instance methods read, hooks login and logout, starts AssociationLife and registers
 * the request handlers. Found and Apply share one test of whether a player may join at all; after
 * that, Found hands over to AssociationBook, while Apply only adds to the association's
 * applicants, from which AssociationLife or a player lets people in later. The list handlers all
 * cut their answers with PageOf.
 */
using System.Text;
using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>Shows the associations, and lets players found one or ask for a place.</summary>
sealed class AssociationDoor : IFeature
{
    /// <summary>
    /// Caps the page size a request may ask for, so one answer can't carry the whole list however
    /// large the number sent.
    /// </summary>
    const int LargestPage = 100;

    HallLoop hall = null!;

    AssociationBook Book => hall.Associations;
    AssociationTables Tables => hall.Associations.Tables;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        // Note only writes the association into the player's record; unlike Tell it sends nothing.
        hall.LoggedIn += session => Book.Note(session.Player!);
        // AssociationForms counts from this moment how long a player has been away.
        hall.LoggedOut += session => session.Player!.State<LastVisit>().End = hall.Now;
        new AssociationLife(hall).Begin();

        hall.On<AssociationMessage.CreateAssociationReq_6001>(Found);
        hall.On<AssociationMessage.ApplyAssociationReq_6002>(Apply);
        // Strangers may look too: the member's part is filled only if the asker belongs to this
        // association, and stays null otherwise.
        hall.On<AssociationMessage.GetAssociationReq_6004>((session, request) =>
        {
            if (Book.Find(request.AssociationId) is not { } association)
            {
                session.Refuse(Texts.NoAssociation);
            }
            else
            {
                session.Send(new AssociationMessage.GetAssociationResp_6004
                {
                    MsgAssociation = Book.Forms.Describe(association),
                    MsgAssociationMember = association.Find(session.Player!.Id) is { } own ? Book.Forms.Describe(association, own) : null,
                });
            }
        });
        hall.On<AssociationMessage.GetAssociationListReq_6005>((session, request) =>
        {
            // The sort is stable, so associations equal in level and experience keep the order of
            // the book and don't jump between pages.
            var ranked = Book.All
                .OrderByDescending(association => association.Level)
                .ThenByDescending(association => association.Experience);
            var (page, pages) = PageOf(ranked, request.Page, request.PageSize);
            session.Send(new AssociationMessage.GetAssociationListResp_6005
            {
                PageMaxCount = pages,
                MsgAssociation = { page.Select(Book.Forms.Describe) },
                ApplyAssociationId = { AskedBy(session.Player!) },
            });
        });
        hall.On<AssociationMessage.GetAssociationApplyListReq_6006>((session, request) =>
        {
            // Whoever may not let people in sees nobody: the lobby asks for all.
            var applicants = Book.Of(session.Player!.Id) is { } association && Book.RightsOf(association, session.Player.Id)!.operateApply
                ? association.Applicants
                : [];
            // Applicants who can't be described any more drop out after the cut, so a page may
            // hold fewer than its size.
            session.Send(new AssociationMessage.GetAssociationApplyListResp_6006
            {
                MsgAssociationApply =
                {
                    PageOf(applicants, request.Page, request.PageSize).Page
                        .Select(applicant => Book.Forms.DescribeApplicant(applicant.Id))
                        .OfType<AssociationMessage.MsgAssociationApply>(),
                },
            });
        });
        // An unknown association gives an empty list here, not a refusal. Members who can't be
        // described drop out before the cut, so pages stay full. Lower post numbers rank higher
        // and come first, then whoever has given more.
        hall.On<AssociationMessage.GetAssociationMembersReq_6010>((session, request) =>
        {
            var members = Book.Find(request.AssociationId) is { } association
                ? association.Members
                    .Select(member => Book.Forms.Describe(association, member))
                    .OfType<AssociationMessage.MsgAssociationMember>()
                : [];
            session.Send(new AssociationMessage.GetAssociationMembersResp_6010
            {
                MsgAssociationMember =
                {
                    PageOf(
                        members.OrderBy(member => member.PositionId).ThenByDescending(member => member.Contribution),
                        request.Page, request.PageSize).Page,
                },
            });
        });
    }

    /// <summary>
    /// Payment is the last condition, so a founder whose name, emblem or label is refused has paid
    /// nothing, and nothing is founded unless Pay succeeds.
    /// </summary>
    void Found(Session session, AssociationMessage.CreateAssociationReq_6001 request)
    {
        var (player, name) = (session.Player!, request.Name.Trim());
        if (WhyNoNewcomer(player) is { } reason)
        {
            session.Refuse(reason);
        }
        else if (name.Length > Tables.Setting.nameLimit || UnseenSigns.AreIn(name) || !name.EnumerateRunes().Any(Rune.IsLetterOrDigit))
        {
            // Length counts UTF-16 units, so a sign outside the basic plane takes two of the
            // limit. The search goes by runes, so letters from there count as letters. A name left
            // empty by Trim has no letter or digit and ends here as well.
            session.Refuse(Texts.TextNotAllowed);
        }
        else if (Book.All.Any(association =>
            WithoutSpaces(association.Name).Equals(WithoutSpaces(name), StringComparison.OrdinalIgnoreCase)))
        {
            // Case and spaces don't set names apart: with "Red Fox" in the book, "redfox" is
            // taken.
            session.Refuse(Texts.AssociationNameTaken);
        }
        else if (!Tables.IsEmblem(request.IconId) || !Tables.IsLabel(request.LabelId))
        {
            session.Refuse(Texts.NotUsable);
        }
        else if (hall.Ledger.Pay(session, [Reward.Jewels(Tables.Setting.createJewel)]))
        {
            // Found makes the founder leader, withdraws what they have asked elsewhere and sends
            // their changed record, all before the answer below.
            var association = Book.Found(player, name, request.LabelId, request.IconId);
            session.Send(new AssociationMessage.CreateAssociationResp_6001
            {
                MsgAssociation = Book.Forms.Describe(association),
                MsgAssociationMember = Book.Forms.Describe(association, association.Head),
            });
        }
    }

    /// <summary>Some spaces are too thin to be seen.</summary>
    static string WithoutSpaces(string name) => string.Concat(name.Where(sign => !char.IsWhiteSpace(sign)));

    /// <summary>
    /// Null means that nothing stands in the way. The waiting time is read as minutes and runs from
    /// LastQuitAssociationTime, which AssociationBook sets when a player leaves or is put out.
    /// </summary>
    int? WhyNoNewcomer(Player player) =>
        Book.Of(player.Id) != null ? Texts.InAssociation
        : hall.IsWithin(TimeSpan.FromMinutes(Tables.Setting.joinIntervalTime), player.Record.LastQuitAssociationTime) ? Texts.JustLeft
        : null;

    /// <summary>
    /// Asking twice is harmless: the second request gets the same answer but adds no second entry.
    /// </summary>
    void Apply(Session session, AssociationMessage.ApplyAssociationReq_6002 request)
    {
        var player = session.Player!;
        if (WhyNoNewcomer(player) is { } reason)
        {
            session.Refuse(reason);
        }
        else if (Book.Find(request.AssociationId) is not { } association)
        {
            session.Refuse(Texts.NoAssociation);
        }
        else if (Book.IsFull(association))
        {
            session.Refuse(Texts.AssociationFull);
        }
        else if (player.Record.Lv < association.LeastLevel || player.Record.TotalTrophyNum < association.LeastTrophies)
        {
            session.Refuse(Texts.NotAsRequired);
        }
        else
        {
            if (!association.Applicants.Exists(applicant => applicant.Id == player.Id))
            {
                // Zero leaves the decision to a player, since AssociationLife skips such entries.
                // Otherwise this is the moment in milliseconds, 5 to just under 20 seconds ahead,
                // from which it admits the applicant, or turns them away if the association has
                // filled up meanwhile.
                association.Applicants.Add(new(player.Id,
                    Answer: Book.IsLedByPlayer(association) ? 0 : hall.Now + hall.Random.Next(5_000, 20_000)));
                Book.TellOfApplicants(association);
            }
            session.Send(new AssociationMessage.ApplyAssociationResp_6002());
        }
    }

    /// <summary>
    /// Several may be named, as a player can wait at more than one association until one lets them
    /// in.
    /// </summary>
    IEnumerable<long> AskedBy(Player player) =>
        Book.All.Where(association => association.Applicants.Exists(applicant => applicant.Id == player.Id))
            .Select(association => association.Id);

    /// <summary>
    /// Pages count from 1, and anything lower is read as 1. Of 250 entries at size 100, page 3
    /// skips 200 and shows 50, with (250 + 99) / 100 = 3 pages.
    /// </summary>
    static (IEnumerable<T> Page, int Pages) PageOf<T>(IEnumerable<T> all, int page, int size)
    {
        var list = all.ToArray();
        // At least 1, because the page count below divides by it.
        size = Math.Clamp(size, 1, LargestPage);
        // 1L makes the product a long, so a huge page number can't overflow into a negative skip;
        // it lands past the end and shows nothing.
        var shown = list.Skip((int)Math.Min(int.MaxValue, (Math.Max(1, page) - 1L) * size)).Take(size);
        // An empty list still counts as one page.
        return (shown, Math.Max(1, (list.Length + size - 1) / size));
    }
}
