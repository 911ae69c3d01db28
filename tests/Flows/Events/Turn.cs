using Game;
using Game.Data;
using Ginkgo;
using Practice.Accounts;
using Practice.Activities;
using Practice.Associations;

namespace Flows;

/// <summary>
/// Windows stand open while the clock changes what they show, and are right two seconds later.
/// "turn-boss" turns one of them alone.
/// </summary>
public class Turn : EventFlow
{
    const string Pages = "UIGameActivitys(Clone)/Pages";
    const string Welfare = $"{Pages}/UIActionOnLine_1/Panel", Day = $"{Pages}/UIActionSpecialGift_1/Panel", Free = "ginkgo.free.1";
    const string Boss = "UIBossFight(Clone)/Panel", War = "UIUnionWar(Clone)/Panel";
    const string CupWindow = "UIWorldGame(Clone)/Panel", Rain = "UIRedPocket(Clone)/Panel/StartPanel";
    const string Tip = "CW_Title_Content_Yes_Close(Clone)/Panel/Content";
    const string FirstAtWar = $"{War}/Board/List/Viewport/Content/cell_1";
    const string Modes = "UIGameModel(Clone)/Panel/GameButton/Viewport/Content";
    const string Store = $"UIStoreSystem(Clone)/Panel/Pages/Gifts/Viewport/Content";
    const string House = "UIAssociationDetail(Clone)/Panel/BGPanel", Reward = "UIAddItem(Clone)/Panel/Close";

    /// <param name="Moment">What begins or ends then.</param>
    /// <param name="Open">Opens the window, shortly before.</param>
    /// <param name="Was">What it shows until then; a text, or whether something can be pressed.</param>
    /// <param name="Is">What it shows afterwards.</param>
    sealed record Case(string Name, DateTime Moment, Func<Player, Task> Open, Func<Player, object> Read, object Was, object Is)
    {
        /// <summary>How long before the moment somebody opens the window.</summary>
        public TimeSpan Ahead { get; init; } = TimeSpan.FromSeconds(20);

        /// <summary>A button that leads on only after the moment.</summary>
        public string Press { get; init; } = "";
    }

    /// <summary>In the order of their moments: the clock only goes on.</summary>
    static readonly Case[] cases =
    [
        new("shop", new(2026, 10, 25), async player =>
        {
            ViewStoreSystem.OpenPage((int)MarketLableType.Gifts);
            await player.Click($"{Store}/{Free}/Buttons/FuncBtn");
            await player.Click(Reward);
        }, player => player.Sees($"{Store}/{Free}/Buttons/FuncBtn/mark"), false, true),
        new("pack", new(2026, 10, 26), async player =>
        {
            await OpenPage(player, ActivityType.SpecialGift);
            await player.Click($"{Day}/BuyBtn/Free");
            await player.Click(Reward);
        }, player => player.Sees($"{Day}/BuyBtn/Free"), false, true),
        new("modes", new(2026, 10, 26, 12, 0, 0), player => Open(player, UIPath.UI_GameModel),
            player => player.Sees($"{Modes}/2_1_cupM/Open"), false, true),
        new("hours", new(2026, 10, 26, 14, 1, 0), async player =>
        {
            await OpenPage(player, ActivityType.ActionFuliOnLine);
            await player.Click($"{Welfare}/Lable/RewardOnTime");
        }, player => player.Sees($"{Welfare}/Pages/RewardOnTime/Viewport/Content/1/FuncBtn/mark"), true, false),
        new("cup", new(2026, 10, 27), player => Open(player, UIPath.UI_CupGame),
            player => player.Read($"{CupWindow}/GameStart/Text"), "尚未開始", "入場"),
        new("boss", new(2026, 10, 28, 18, 45, 0), player => Open(player, UIPath.UI_BossFight),
            player => (player.Read($"{Boss}/Say/Text"), player.Sees($"{Boss}/Add")),
            ("星期三晚上，我在。", false), ("水還沒滾，等一等。", false)) { Ahead = TimeSpan.FromHours(7) },
        new("boss-tries", new(2026, 10, 28, 19, 0, 0), player => Open(player, UIPath.UI_BossFight),
            player => player.Sees($"{Boss}/Add"), false, true),
        new("war", new(2026, 10, 28, 20, 0, 0), player => Open(player, UIPath.UI_UnionWar),
            player => player.Sees("UIAssociationHall(Clone)"), false, true) { Press = $"{War}/StartBtn" },
        new("boss-beaten", new(2026, 10, 28, 23, 0, 0), OpenBeaten,
            player => player.Read(Tip), "", "Boss已被擊敗") { Press = $"{Boss}/Challenge" },
        new("donation", new(2026, 10, 29), async player =>
        {
            await Do(player, (hall, guest) =>
            {
                AssociationFlow.Found(hall, guest);
                guest.State<MemberDay>().Gifts = 3;
                hall.Associations.Note(guest);
                Tell(hall, guest, PlayerMessage.MsgPlayer.MsgAssociationFieldNumber);
            });
            await player.Until(() => OwnAssociation.IsMember, "the player has an association");
            await Open(player, "UIAssociationDetail");
            await player.Click($"{House}/Lables/Skill");
        }, player => player.Read($"{House}/Pages/Skill/Pages/Donate/DonateNum/Num"), "3/3", "0/3"),
        new("war-board", new(2026, 10, 30, 20, 0, 0), player => Open(player, UIPath.UI_UnionWar),
            player => player.Sees(FirstAtWar), true, false),
        new("war-goes-on", new(2026, 10, 30, 20, 10, 0), player => Open(player, UIPath.UI_UnionWar),
            player => player.Sees(FirstAtWar), false, true) { Ahead = TimeSpan.FromMinutes(9) },
        new("bags", new(2026, 10, 31), player => OpenPage(player, ActivityType.Fukubukuro),
            player => CanTake(player, $"{Pages}/Act_Fukubukuro_1/GiftBags/1/available/Open"), true, false),
        new("boss-again", new(2026, 11, 1, 18, 45, 0), OpenBeaten,
            player => player.Read($"{Boss}/Say/Text"), "那餅老茶，開了罷。", "水還沒滾，等一等。") { Ahead = TimeSpan.FromHours(20) },
        new("cup-of-tea", new(2026, 11, 2), player => OpenPage(player, ActivityType.YiYuanLiBao),
            player => CanTake(player, $"{Pages}/Act_OpenGiftBag_1/Panel/ClickButton/Buy"), true, false),
        new("rain", new(2026, 11, 2, 12, 30, 0), async player =>
        {
            ViewRedPocket.OpenPage();
            await player.Wait(1);
        }, player => player.Read($"{Rain}/StartBtn/LingQu/Msg/Value"), "1/1", "0/1"),
        new("seven-days", new(2026, 11, 3), async player =>
        {
            await Do(player, (hall, guest) => guest.State<FirstDay>().Midnight = hall.MidnightOf(hall.Today, days: -6));
            ActivityManager.RequestActTimeData();
            await OpenPage(player, ActivityType.QiRiRenWu);
        }, player => CanTake(player, $"{Pages}/Act_SevenDayTask_1/ExplainButton"), true, false),
        new("guests", new(2026, 11, 4), player => Open(player, UIPath.UI_InviteNewPlayer),
            player => player.Read("UIInviteNewPlayer(Clone)/Panel/Tasks/Viewport/Content/1/Progress/Value")[^1], '4', '5'),
        new("trophies", new(2026, 11, 15, 18, 0, 0), player => Do(player, (hall, guest) =>
        {
            guest.Record.TotalTrophyNum = 3400;
            Tell(hall, guest, PlayerMessage.MsgPlayer.TotalTrophyNumFieldNumber);
        }), player => player.Read("UIMainInterface(Clone)/BaseButton/PlayerData/Cup/CupNumber"), "3400", "3000"),
    ];

    /// <summary>The cases to be played.</summary>
    readonly Case[] wanted;

    public Turn() => wanted = cases;

    public Turn(string window) => wanted = [cases.First(turn => turn.Name == window)];

    public override async Task Play(Player player)
    {
        await player.EnterLobby(Guest);
        foreach (var turn in wanted)
        {
            ScreenManager.Instance.CloseAbove(ScreenManager.Instance.FindMenu<ViewMainInterface>());
            SetClock(new(turn.Moment - turn.Ahead, TimeSpan.Zero));
            await player.Wait(3);
            await turn.Open(player);
            await player.Until(() => turn.Read(player).Equals(turn.Was), $"{turn.Name}: {turn.Was}");
            await Reach(player, new(turn.Moment, TimeSpan.Zero));
            await player.Wait(2);
            if (turn.Press != "")
                await player.Click(turn.Press);
            // On a busy machine the server's alarms ring late.
            await player.Until(() => turn.Read(player).Equals(turn.Is), $"{turn.Name}: {turn.Is}", seconds: 2);
        }
    }

    protected virtual Task Reach(Player player, DateTimeOffset moment)
    {
        SetClock(moment);
        return Task.CompletedTask;
    }

    static void Tell(Practice.Hall.HallLoop hall, Practice.Accounts.Player guest, int field) =>
        hall.SessionOf(guest.Id)!.Send(RecordUpdate.Of(guest.Record, field));

    static bool CanTake(Player player, string button) => player.Sees(button) && player.Find<Button>(button).IsUsable;

    static async Task OpenBeaten(Player player)
    {
        await Open(player, UIPath.UI_BossFight);
        await Do(player, (hall, guest) => hall.Master.Note(guest, hall.Master.Life));
    }

    static async Task Open(Player player, string name)
    {
        ScreenManager.Instance.CreateMenu(name);
        await player.Wait(1);
    }
}
