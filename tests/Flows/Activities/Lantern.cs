/*
 * Plays through the window of the activities in one go: TakeTasks claims rewards, BuyTea buys a
 * pack, and LetTheWeekEnd moves the clock while the window is open. The order matters, since each
 * part builds on the deeds, the open page and the clock that the one before has left. Do changes
 * the player's state on the server, and the checks then read what the client shows. CloseReward
 * must follow each claim that is answered, or its window would stay in front of the next click.
 */
using Game;
using Ginkgo;
using Practice.Accounts;
using Practice.Activities;

namespace Flows;

/// <summary>Behind the lantern: takes rewards, loses an answer, buys a pack, and leaves the window open while a week ends.</summary>
public sealed class Lantern : Flow
{
    const string Window = "UIGameActivitys(Clone)", Tabs = $"{Window}/LabelList/Viewport/Content";
    const string Tasks = $"{Window}/Pages/Act_SevenDayTask_1/Tasks/Viewport/Content", Tea = $"{Window}/Pages/Act_OpenGiftBag_1";
    const string Sums = $"{Window}/Pages/Act_CumulativeCharge_1/Gifts/Viewport/Content", Reward = "UIAddItem(Clone)";

    Player player = null!;

    static long Gold => LocalPlayerData.money;

    public override async Task Play(Player player)
    {
        this.player = player;
        Main.Host = new PracticeHost();
        await player.EnterLobby("小樂");
        // The first day is put two days back before the refresh, so the client's list already
        // counts from there.
        await Do(somebody => somebody.State<FirstDay>().Midnight = player.Server.Hall.Today.AddDays(-2));
        ActivityManager.Refresh();
        await player.Wait(1);
        await TakeTasks();
        await BuyTea();
        await LetTheWeekEnd();
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees(Window), "the window is closed");
    }

    /// <summary>Three games are played, and one is won.</summary>
    async Task TakeTasks()
    {
        await Do(somebody =>
        {
            player.Server.Hall.Deeds.Note(somebody, Deed.Games, 3);
            player.Server.Hall.Deeds.Note(somebody, Deed.Wins);
        });
        await player.Click("UIMainInterface(Clone)/TopRightPart/RewardActivity");
        await player.Until(() => player.Sees($"{Tabs}/QiRiRenWu_1/RedPoint"), "the tab says that something waits");
        await player.Until(() => player.Sees($"{Tasks}/611/ClickButton/Take"), "the first tab has tasks");
        Expect(player.Read($"{Tasks}/611/Task/Process/Number").Contains("3/3"), "three games count");
        var before = Gold;
        await player.Click($"{Tasks}/611/ClickButton/Take");
        await CloseReward();
        // The exact sum matters: a reward given twice would make it 1000.
        Expect(Gold == before + 500 && player.Sees($"{Tasks}/611/ClickButton/Done"), "the reward has come once");

        // The second task is claimed with its answer lost, so the client has to learn in another
        // way that the reward was given.
        await player.Lose(10811, $"{Tasks}/612/ClickButton/Take");
        await player.Until(() => player.Sees($"{Tasks}/612/ClickButton/Done"), "the reward was given, though the answer was lost");
        Expect(!player.Sees(Reward), "nobody shows a reward without an answer");

        const int Leaves = 619;
        ScreenManager.Instance.CreateMenu(UIPath.UI_LifeTree);
        await player.Wait(1);
        // The deed is noted while another window covers the tasks. No refresh is called here:
        // coming back must be enough to bring the new count.
        await Do(somebody => player.Server.Hall.Deeds.Note(somebody, Deed.TreeEmptied));
        await player.Press(new(Key.Escape));
        await player.Until(() => ActivityManager.GetQRRWInfo(1)!.TaskPro.Any(task => task is { Id: Leaves, Num: 1 }),
            "who comes back to a task finds it done");
    }

    async Task BuyTea()
    {
        ViewGameActivitys.OpenPage((int)Game.Data.ActivityType.LeiJiXiaoFei, null);
        await player.Wait(1);
        Expect(player.CanClick($"{Tabs}/LeiJiXiaoFei_1"), "the list has scrolled to the tab of the page");
        Expect(player.Sees($"{Sums}/1/ClickButton/Go"), "nothing has been paid");
        ViewGameActivitys.OpenPage((int)Game.Data.ActivityType.YiYuanLiBao, null);
        await player.Click($"{Tea}/Panel/ClickButton/Buy");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await CloseReward();
        Expect(!player.Sees(Reward) && player.Sees($"{Tea}/Panel/ClickButton/Done"), "the pack has come once, and can't be bought again");
        ViewGameActivitys.OpenPage((int)Game.Data.ActivityType.LeiJiXiaoFei, null);
        // Buying the pack has counted as paying, so the first row now offers Take where it showed
        // Go before.
        await player.Click($"{Sums}/1/ClickButton/Take");
        await CloseReward();
        // LetTheWeekEnd needs this page in view, as it checks what an open page says when its
        // activity ends.
        ViewGameActivitys.OpenPage((int)Game.Data.ActivityType.YiYuanLiBao, null);
    }

    /// <summary>On Sunday the page in view ends, on Monday other activities begin. Nobody asks more than once for all that.</summary>
    async Task LetTheWeekEnd()
    {
        var questions = 0;
        Log.Written += Count;
        var clock = (SteppedClock)Application.Clock;
        // Goes to one second past midnight, two days on. From 19:30 that is 28 hours, 30 minutes
        // and one second.
        clock.Advance(clock.GetUtcNow().Date.AddDays(2) - clock.GetUtcNow().DateTime + TimeSpan.FromSeconds(1));
        await player.Until(() => player.Sees($"{Tabs}/Fukubukuro_1"), "bags are there with the new week", seconds: 90);
        // Leaves time for questions that come late, so that they are counted too.
        await player.Wait(10);
        // Counting stops before the next pages are opened, because those may ask for the list
        // themselves.
        Log.Written -= Count;
        Expect(questions is 1 or 2, $"the list is asked for once or twice, not {questions} times");
        Expect(player.Read($"{Tea}/Head/Time/Text").Contains(Tool.GetFont("活動已經結束")), "the page in view says that it is over");
        ViewGameActivitys.OpenPage((int)Game.Data.ActivityType.Fukubukuro, null);
        // The tab of an ended activity stays as long as its page is open, so another page had to
        // be opened first.
        await player.Until(() => !player.Sees($"{Tabs}/YiYuanLiBao_1"), "what is over goes when the player leaves it");
        await player.Click($"{Window}/Pages/Act_Fukubukuro_1/GiftBags/1/available/Open");
        await CloseReward();

        // Counts the log's entries about message 10000 being put in the queue for sending.
        void Count(LogEntry entry) => questions += entry.Message.Contains("发送队列: 10000") ? 1 : 0;
    }

    async Task CloseReward()
    {
        await player.Until(() => player.Sees(Reward), "the reward is shown");
        // An earlier press would only hurry it.
        await player.Wait(1);
        await player.Click($"{Reward}/Panel/Close");
        await player.Wait(1);
    }

    Task Do(Action<Practice.Accounts.Player> work)
    {
        // Both are read here, before the work is handed to the hall. The session is there only
        // after the player has come to the lobby.
        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        return hall.Ask(() => work(hall.SessionOf(id)!.Player!));
    }
}
