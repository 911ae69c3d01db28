/*
 * Handles what members ask of their own association, from texts and taxes to gifts, posts and
 * upgrades. Listen registers the handlers through OnMember, which finds the player's association
 * and tests the rights of their post first, so handlers take membership as given. A handler
 * refuses with a text, or makes the change, partly through AssociationBook, and then replies. What
 * a player pays through the Ledger is taken after the other checks and before the change. Gifts
 * given and taken are noted in MemberDay, not in the association.
 */
using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;
using static Game.Data.ApplicantAnswer;
using static Game.Data.PostChange;

namespace Practice.Associations;

/// <summary>
/// Lets members do in their association what their post allows:
/// anybody gives and goes, officers see to people and buildings.
/// </summary>
sealed class AssociationPosts : IFeature
{
    HallLoop hall = null!;

    AssociationBook Book => hall.Associations;
    AssociationTables Tables => hall.Associations.Tables;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        OnMember<AssociationMessage.ChangeAssociationInfoReq_6003>(rights => rights.operateChangeInfo, ChangeInfo);
        OnMember<AssociationMessage.OperateAssociationApplyReq_6007>(rights => rights.operateApply, AnswerApplicant);
        // Here the post itself decides: a Leader is refused with NoRight, and Quit has no test of
        // its own for that.
        OnMember<AssociationMessage.QuitAssociationReq_6008>(rights => rights.id != AssociationPost.Leader, Quit);
        OnMember<AssociationMessage.OperateAssociationPositionReq_6009>(rights => rights.operatePosition, ChangePost);
        OnMember<AssociationMessage.ChangeAssociationApplyLevelLimitReq_6011>(rights => rights.operateChangeApplyLimit, ChangeRequirement);
        OnMember<AssociationMessage.ChangeAssociationTaxRateReq_6012>(rights => rights.operateChangeTaxRate, ChangeTax);
        OnMember<AssociationMessage.AssociationDonateReq_6013>(_ => true, Give);
        OnMember<AssociationMessage.AssociationUpgradeReq_6014>(rights => rights.operateAssociationUpgrade, RaiseLevel);
        OnMember<AssociationMessage.AssociationUpgradeBuildingReq_6015>(rights => rights.operateAssociationUpgradeBuilding, RaiseBuilding);
        OnMember<AssociationMessage.AssociationReceiveFreeGiftReq_6017>(_ => true, TakeFreeGift);
    }

    /// <summary>Answers a request that concerns the player's own association, if their post allows it.</summary>
    void OnMember<T>(Predicate<AssociationPositionData> isAllowed, Action<Session, Association, T> answer)
        where T : IMessage<T>, new() => hall.On<T>((session, request) =>
    {
        // Association and rights are looked up anew for each request, so nothing is remembered
        // from an earlier one. RightsOf is taken as not null because Of has just found the player
        // in this association.
        if (Book.Of(session.Player!.Id) is not { } association)
            session.Refuse(Texts.NoAssociation);
        else if (!isAllowed(Book.RightsOf(association, session.Player.Id)!))
            session.Refuse(Texts.NoRight);
        else
            answer(session, association, request);
    });

    void ChangeInfo(Session session, Association association, AssociationMessage.ChangeAssociationInfoReq_6003 request)
    {
        // Kept before the emblem is overwritten below, because it decides both whether a price is
        // due and whether the members are told.
        var isNewEmblem = request.IconId != association.Emblem;
        // Each text is measured by itself and may be exactly contentLimit long. Of the control
        // characters, only the line break is let through by the next test.
        if (request.Content.Length > Tables.Setting.contentLimit || request.Notice.Length > Tables.Setting.contentLimit)
        {
            session.Refuse(Texts.TextTooLong);
        }
        else if ((request.Content + request.Notice).Any(sign => char.IsControl(sign) && sign != '\n'))
        {
            session.Refuse(Texts.TextNotAllowed);
        }
        else if (!Tables.IsEmblem(request.IconId) || !Tables.IsLabel(request.LabelId))
        {
            session.Refuse(Texts.NotUsable);
        }
        else if (!isNewEmblem || hall.Ledger.Pay(session, [Reward.Jewels(Tables.Setting.changeIconJewel)]))
        {
            // Reached only with usable values and, for a new emblem, once Pay has returned true. A
            // change of label or texts alone costs nothing.
            association.Label = request.LabelId;
            association.Emblem = request.IconId;
            association.Signature = request.Content;
            association.Notice = request.Notice;
            if (isNewEmblem)
                association.Members.ForEach(member => Book.Tell(member.Id));
            session.Send(new AssociationMessage.ChangeAssociationInfoResp_6003 { MsgAssociation = Book.Forms.Describe(association) });
        }
    }

    void AnswerApplicant(Session session, Association association, AssociationMessage.OperateAssociationApplyReq_6007 request)
    {
        // RefuseAll takes in all applicants whatever PlayerId says; other types look for that one
        // person. The array is a copy, so the loop below does not depend on the list of applicants
        // staying unchanged while TurnAway runs.
        var waiting = association.Applicants.Where(applicant => request.Type == RefuseAll || applicant.Id == request.PlayerId).ToArray();
        if (waiting.Length == 0)
        {
            session.Refuse(Texts.AnsweredAlready);
            return;
        }

        // Room is tested only for Accept, since turning somebody away needs none.
        if (request.Type == Accept)
        {
            if (Book.IsFull(association))
            {
                session.Refuse(Texts.AssociationFull);
                return;
            }
            Book.Admit(association, request.PlayerId);
        }
        else
        {
            foreach (var applicant in waiting)
                Book.TurnAway(association, applicant.Id);
        }
        session.Send(new AssociationMessage.OperateAssociationApplyResp_6007 { Type = request.Type, PlayerId = request.PlayerId });
    }

    void Quit(Session session, Association association, AssociationMessage.QuitAssociationReq_6008 request)
    {
        Book.Dismiss(association, session.Player!.Id);
        session.Send(new AssociationMessage.QuitAssociationResp_6008());
    }

    void ChangePost(Session session, Association association, AssociationMessage.OperateAssociationPositionReq_6009 request)
    {
        var own = association.Find(session.Player!.Id)!;
        if (association.Find(request.PlayerId) is not { } member)
        {
            session.Refuse(Texts.NoSuchPlayer);
            return;
        }
        // PutOut leads to no post and gets 0, which passes the test for negative ids below. A
        // negative upId or downId means that there is no post to move to in that direction.
        var post = request.Type switch { Promote => Tables.Post(member.Post).upId, Demote => Tables.Post(member.Post).downId, _ => 0 };
        // A smaller number is a higher post: somebody with post 2 may act on a 3 or 4, but not on
        // a 1, on another 2 or on themselves. Only a Leader may raise somebody to Leader.
        if (member.Post <= own.Post || request.Type is not (PutOut or Promote or Demote) || post < 0
            || post == AssociationPost.Leader && own.Post != AssociationPost.Leader)
        {
            session.Refuse(Texts.NoRight);
            return;
        }
        // Putting out needs no room, and Leader is not tested for it either, as only the present
        // Leader gets this far with that post.
        if (request.Type != PutOut && post != AssociationPost.Leader && !Book.HasRoom(association, post))
        {
            session.Refuse(Texts.ListFull);
            return;
        }

        if (request.Type == PutOut)
        {
            Book.Dismiss(association, member.Id);
            Book.TurnAway(association, member.Id);
        }
        else
        {
            Book.Appoint(association, member, post);
        }
        session.Send(new AssociationMessage.OperateAssociationPositionResp_6009 { PlayerId = request.PlayerId, Type = request.Type });
    }

    void ChangeRequirement(Session session, Association association, AssociationMessage.ChangeAssociationApplyLevelLimitReq_6011 request)
    {
        // Tested before Pay, so that an unusable requirement costs nothing. Of the two limits set
        // below one is 0, because IsRequirement accepts a level or trophies, not both.
        if (!Tables.IsRequirement(request.ApplyLevelLimit, request.ApplyTrophyNumLimit))
        {
            session.Refuse(Texts.NotUsable);
        }
        else if (hall.Ledger.Pay(session, [Reward.Jewels(Tables.Setting.changeApplyLimitJewel)]))
        {
            association.LeastLevel = request.ApplyLevelLimit;
            association.LeastTrophies = request.ApplyTrophyNumLimit;
            session.Send(new AssociationMessage.ChangeAssociationApplyLevelLimitResp_6011
            {
                ApplyLevelLimit = association.LeastLevel, ApplyTrophyNumLimit = association.LeastTrophies,
            });
        }
    }

    void ChangeTax(Session session, Association association, AssociationMessage.ChangeAssociationTaxRateReq_6012 request)
    {
        // The range depends on the association's level and includes both ends: with 5 and 10 as
        // limits, 5 and 10 pass and 11 is refused.
        var level = Tables.Level(association.Level);
        if (request.TaxRate < level.minTaxRate || request.TaxRate > level.maxTaxRate)
        {
            session.Refuse(Texts.NotUsable);
            return;
        }
        association.TaxRate = request.TaxRate;
        session.Send(new AssociationMessage.ChangeAssociationTaxRateResp_6012 { TaxRate = association.TaxRate });
    }

    void Give(Session session, Association association, AssociationMessage.AssociationDonateReq_6013 request)
    {
        // The count belongs to the player, so changing the association brings no new gifts that
        // day. With a dailyContributionCount of 3, gifts pass at counts 0, 1 and 2, and the fourth
        // is refused.
        var day = MemberDay.Of(session.Player!, hall);
        if (Tables.Gift(request.Type) is not { } gift)
        {
            session.Refuse(Texts.NotForSale);
        }
        else if (day.Gifts >= Tables.Setting.dailyContributionCount)
        {
            session.Refuse(Texts.GivenEnough);
        }
        else if (hall.Ledger.Pay(session, [gift.money > 0 ? Reward.Gold(gift.money) : Reward.Jewels(gift.jewel)]))
        {
            // Runs only once Pay has returned true; the price was gold if the row's money is above
            // 0, else jewels. A refused or unpaid gift thus neither counts for the day nor brings
            // a reward.
            day.Gifts++;
            Book.NoteGift(association, session.Player!.Id, gift);
            hall.Deeds.Note(session.Player, Deed.Donations);
            hall.Ledger.Give(session.Player, Reward.ReadAll(gift.rewardJson));
            session.Send(new AssociationMessage.AssociationDonateResp_6013 { Type = request.Type });
        }
    }

    void RaiseLevel(Session session, Association association, AssociationMessage.AssociationUpgradeReq_6014 request)
    {
        // The Book both tests and raises: a returned text is the reason for refusing, null means
        // success. The reply therefore reads level, funds and experience after the call.
        if (Book.RaiseLevel(association) is { } reason)
        {
            session.Refuse(reason);
        }
        else
        {
            session.Send(new AssociationMessage.AssociationUpgradeResp_6014
            {
                Level = association.Level,
                Funds = association.Funds,
                Exp = association.Experience,
            });
        }
    }

    void RaiseBuilding(Session session, Association association, AssociationMessage.AssociationUpgradeBuildingReq_6015 request)
    {
        // Null means success here too. Buildings is read with the requested id only then, when the
        // Book has accepted that id.
        if (Book.RaiseBuilding(association, request.BuildingId) is { } reason)
        {
            session.Refuse(reason);
        }
        else
        {
            session.Send(new AssociationMessage.AssociationUpgradeBuildingResp_6015
            {
                BuildingId = request.BuildingId,
                Level = association.Buildings[request.BuildingId],
                Funds = association.Funds,
            });
        }
    }

    void TakeFreeGift(Session session, Association association, AssociationMessage.AssociationReceiveFreeGiftReq_6017 request)
    {
        var day = MemberDay.Of(session.Player!, hall);
        // Days are compared, not spans of 24 hours, so a gift taken late on one day does not hold
        // up the next day's. Before the first gift LastFreeGift is 0, a moment in 1970, which does
        // not count as today.
        if (hall.MidnightOf(DateTimeOffset.FromUnixTimeMilliseconds(day.LastFreeGift)).StandsFor(hall.Today))
        {
            session.Refuse(Texts.AlreadyTaken);
            return;
        }
        // Set before Tell and the reply, which hands this same time to the player.
        day.LastFreeGift = hall.Now;
        hall.Ledger.Give(session.Player!, Reward.ReadAll(Tables.Setting.freeDailyGift));
        Book.Tell(session.Player!.Id);
        session.Send(new AssociationMessage.AssociationReceiveFreeGiftResp_6017 { LastReceiveFreeDailyGiftTime = day.LastFreeGift });
    }
}
