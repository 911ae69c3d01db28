/*
 * Plays one guest through four gains in the collection and checks that they last. Furnish gives
 * the means before the login; Compose, RaiseStar, TakeReward and RaiseHonour then run in this
 * order, because the story needs the companion whom Compose brings. State sums up the result,
 * which is compared after a restart of the server and again after a new login. Each step ends back
 * at the collection, where the next one begins.
 */
using Game;
using Game.Data;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// Somebody new is put together and used, another companion gains a star, a story brings its reward, and an honour rises. Then no
/// dot is left, and after a restart of the server and another login everything is as it was.
/// </summary>
public sealed class GoodCompany : Flow
{
    const string Guest = "旺角美姐", Lobby = "UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role";
    const string Hub = "UITrophySystem(Clone)/Panel", Cells = $"{Hub}/RoleScrollView/Viewport/Content";
    /// <summary>
    /// The 60 at the end is the same road whose level State and RaiseHonour read.
    /// </summary>
    const string Road = $"{Hub}/HonorPanel/HonorValue/Viewport/Content/Slider/LineValue/60";
    const string Page = "UIRolePanel(Clone)", NextStep = $"{Page}/Panel/Left/RoleInfoPanel/Apply", Use = $"{Page}/Panel/RolePanel/FuncBtn";
    const string Library = "UIRoleGroup(Clone)", Story = $"{Library}/StoryPanel/Window", Honour = "UIRoleHonorUpGrade(Clone)/Panel";

    /// <summary>The three companions of one story; the first is still missing.</summary>
    const int TeaMaster = 11, Cook = 15, Herbalist = 17;

    const int StoryOfTheStove = 2;

    /// <summary>
    /// Play sets this first; the steps below rely on it and can't run before.
    /// </summary>
    Player player = null!;

    /// <summary>
    /// Read afresh at each use and compared by value, so two states are equal when all six parts
    /// are. Stories is -1 until the list has come, which can't match a state taken after a reward.
    /// </summary>
    static (int InUse, int Stars, int Stories, int Honour, long Gold, long Jewels) State =>
        (LocalPlayerData.player!.MsgRole.Id, RoleManager.myRoleList.Values.Sum(role => role.Star),
            RoleGroupManager.recGiftResp1561?.GotSigns.Count ?? -1, HonourRoads.LevelOf(60),
            LocalPlayerData.money, LocalPlayerData.player!.Jewel);

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        await player.StartGame();
        // Posted between the start and the login, so the guest already owns these things on
        // entering.
        player.Server.Hall.Post(() => Furnish(player.Server.Hall));
        await player.LogIn(Guest);
        await player.Until(() => player.Sees($"{Lobby}/mark"), "something waits");
        await player.Click(Lobby);

        await Compose();
        await RaiseStar();
        await TakeReward();
        await RaiseHonour();
        var done = State;
        await ExpectNoDots();

        // The server goes down and comes up before the line is cut, so what the player sees after
        // reconnecting comes from a server that had to load it again.
        await player.Server.Stop();
        await player.Server.Start();
        await player.LoseLine();
        await player.Until(() => State == done, $"all is as it was: {done}, not {State}");
        AppControll.SDKLogout();
        await player.Click("UITip(Clone)/Yes");
        await player.LogIn(Guest);
        await player.Until(() => State == done, $"all is as it was after another login: {done}, not {State}");
        await player.Click(Lobby);
        await ExpectNoDots();
    }

    /// <summary>Gives the guest just as much as is needed, so that nothing is left to do at the end.</summary>
    static void Furnish(Practice.Hall.HallLoop hall)
    {
        var guest = hall.Accounts.FindByAccount(Guest)!;
        // Two of the story's three companions are there from the start; the tea master completes
        // it later.
        guest.State<HeldRoles>().AddRange([new() { Id = Cook }, new() { Id = Herbalist }]);
        // A companion's own item has the number 11000 plus the companion's: 11011 for the tea
        // master, 11017 for the herbalist.
        hall.Ledger.Give(guest,
            Reward.Item(11000 + TeaMaster, 40), Reward.Item(11000 + Herbalist, 18), Reward.Item(10821, 2), Reward.Gold(7000));
    }

    async Task Compose()
    {
        await Open("茂伯");
        await player.Click(NextStep);
        await player.Until(() => player.Sees("UIAddRole(Clone)/Tip"), "he comes in");
        await player.Click("UIAddRole(Clone)/Other/FuncBtn/Enter");
        await player.Until(() => RoleManager.IsHasRoleLongTime(TeaMaster), "he has come for good");
        await player.Click(Use);
        // Both the player's data and the page must say so before the flow goes back.
        await player.Until(() => LocalPlayerData.player!.MsgRole.Id == TeaMaster && player.Sees($"{Page}/Panel/RolePanel/RoleStatus"),
            "he sits beside the player");
        await player.Click($"{Page}/TopLeft/Back");
    }

    /// <summary>
    /// Uses the same button as Compose, which raises a star here because the herbalist is already
    /// held.
    /// </summary>
    async Task RaiseStar()
    {
        await Open("苓姐");
        await player.Click(NextStep);
        await player.Until(() => RoleKit.StarOf(Herbalist) == 2, "she has a star more");
        await player.Until(() => player.CanClick("UIRoleUpLv(Clone)/Praise/Close"), "she is praised");
        await player.Wait(.5f);
        // The praise lies over the page and takes this press, though it is aimed at Back. The
        // click on Back further down is the one that leaves the page.
        await player.ClickThrough($"{Page}/TopLeft/Back");
        await player.Until(() => !player.Sees("UIRoleUpLv(Clone)"), "a press anywhere ends it");
        await player.Click($"{Page}/TopLeft/Back");
    }

    async Task TakeReward()
    {
        await player.Until(() => player.Sees($"{Hub}/PartnerBtn/Mark"), "a story is complete");
        await player.Click($"{Hub}/PartnerBtn");
        // Read before the reward is taken, so that the check below can demand exactly 150 more.
        var jewels = LocalPlayerData.player!.Jewel;
        // The cell is counted by its place in the list, not by the story's number, which is 2.
        await player.Click($"{Library}/Panel/Scroll View/Viewport/Content/cell_1/storyBtn");
        await player.Click($"{Story}/RecBtn");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the reward is shown");
        await player.Wait(.5f);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Expect(LocalPlayerData.player!.Jewel == jewels + 150
            && RoleGroupManager.recGiftResp1561!.GotSigns.Contains(StoryOfTheStove),
            "its reward has come");
        Expect(player.Sees($"{Story}/Taken"), "it can't be taken twice");
        await player.Click($"{Library}/StoryPanel/Close");
        await player.Click($"{Library}/Panel/Close");
    }

    /// <summary>
    /// Waits for the road's effect first, as it shows that the level can go up; the click on the
    /// road then opens the window with the button.
    /// </summary>
    async Task RaiseHonour()
    {
        await player.Until(() => player.Sees($"{Road}/UpgradeEffect"), "an honour can rise");
        await player.Click(Road);
        await player.Click($"{Honour}/FuncBtn");
        await player.Until(() => HonourRoads.LevelOf(60) == 2, "it has risen");
        await player.Click($"{Honour}/Close");
    }

    async Task ExpectNoDots()
    {
        await player.Until(() => player.CanClick($"{Hub}/PartnerBtn"), "the collection is there");
        // Gives late dots time to appear; a check made at once could pass too early.
        await player.Wait(1);
        // Thirteen places: the stories, the road, the lobby and ten cells.
        string[] dots =
        [
            $"{Hub}/PartnerBtn/Mark", $"{Road}/UpgradeEffect", $"{Lobby}/mark",
            .. Enumerable.Range(1, 10).Select(cell => $"{Cells}/cell_{cell}/Mark"),
        ];
        Expect(!Array.Exists(dots, player.Sees), $"no dot is left: {Array.Find(dots, player.Sees)}");
    }

    /// <summary>
    /// Finds a companion's cell by the name written on it, since its place isn't fixed here. Cells
    /// count from 1, so the 0 from FirstOrDefault means that none fits yet and the wait goes on.
    /// The first ten cells are searched.
    /// </summary>
    async Task Open(string name)
    {
        var cell = 0;
        await player.Until(() => (cell = Enumerable.Range(1, 10).FirstOrDefault(IsWanted)) > 0, $"{name} is in the collection");
        await player.Click($"{Cells}/cell_{cell}");

        bool IsWanted(int cell) => player.Read($"{Cells}/cell_{cell}/RoleInfo/Head/Name") == name;
    }
}
