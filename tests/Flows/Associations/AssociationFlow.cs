using Ginkgo;
using Practice.Hall;
using House = Practice.Associations.Association;

namespace Flows;

/// <summary>Begins in the lobby, as the leader of an association that has been there for a while.</summary>
public abstract class AssociationFlow : Flow
{
    protected const string Guest = "銀杏茶客";
    protected const string Root = "UIAssociationDetail(Clone)/Panel/BGPanel", Hall = "UIAssociationHall(Clone)/Panel/BGPanel";

    /// <summary>The regulars of the association by their number, the officers first, and some who ask to join.</summary>
    static readonly int[] members = [0, 9, 10, 11, 16, 7, 1, 4, 5, 8, 14], applicants = [17, 19, 15, 20];

    /// <summary>Lets the guest lead an association in which all can be seen.</summary>
    public static House Found(HallLoop hall, Practice.Accounts.Player leader)
    {
        if (hall.Associations.Of(leader.Id) is { } known)
            return known;
        var association = hall.Associations.Found(leader, "銀杏茶會", label: 1, emblem: 1);
        association.Level = 4;
        association.Funds = 83_150;
        association.Experience = 16_420;
        association.LeastLevel = 10;
        association.Notice = "星期六晚八點，亭子裏開三桌。帶杯來，帶二來更好。輸的人洗杯。";
        association.Signature = "樹下有茶，亭裏有牌。";
        association.Buildings = new() { [1] = 4, [2] = 3, [3] = 3, [4] = 2 };
        association.NextVisit = hall.Now + (long)TimeSpan.FromDays(1).TotalMilliseconds;
        association.Members.AddRange(members.Select((number, place) => new Practice.Associations.AssociationMember
        {
            Id = hall.Regulars.All[number].Id,
            Post = place switch { 0 or 1 => 2, 2 => 4, _ => 5 },
            Contribution = 2310 / (place + 1),
            Taxes = 12_400 / (place + 1),
        }));
        association.Applicants.AddRange(applicants.Select(number => new House.Applicant(hall.Regulars.All[number].Id, 0)));
        association.Find(leader.Id)!.Taxes = 8600;
        leader.Record.Contribution = 1240;
        leader.Record.Integral = 640;
        association.Begin(hall.Today);
        (association.Games, association.Gifts) = (112, 7);
        hall.Associations.Talk.Announce(association, notice: 1013, hall.Regulars.All[16].Id);
        Say(0, "新來的坐我旁邊，靠窗，涼快。");
        Say(16, "我站着就行，車停在門口。");
        hall.Associations.Talk.Say(association, leader.Id, "亭子裏還有一張凳。");
        hall.Associations.Note(leader);
        return association;

        void Say(int number, string words) => hall.Associations.Talk.Say(association, hall.Regulars.All[number].Id, words);
    }

    protected static async Task Enter(Player player, Action<HallLoop, Practice.Accounts.Player>? prepare = null)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        var id = await hall.Ask(() =>
        {
            var self = hall.Accounts.FindByAccount(Guest)!;
            self.Record.Lv = 21;
            self.Record.Jewel = 3260;
            self.Record.TotalTrophyNum = 1286;
            (prepare ?? ((hall, self) => Found(hall, self)))(hall, self);
            return self.Id;
        });
        // The house has asked its questions already, or it would while we look.
        Preferences.Player.Set($"DayForDisplay_{id}", 1);
        await player.LogIn(Guest);
        await player.Wait(2);
    }

    /// <summary>Opens the house of the association, as the menu on the figure does.</summary>
    protected static async Task OpenHouse(Player player)
    {
        Game.ScreenManager.Instance.CreateMenu("UIAssociationDetail");
        await player.Until(() => player.Sees($"{Root}/Pages"), "the house is open");
        await player.Wait(1);
    }
}
