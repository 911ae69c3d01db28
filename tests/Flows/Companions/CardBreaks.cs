/*
 * Plays three purchases of companion 12 through a bad line: a star, a cake for the card, and a
 * card to carry. Play runs them in order on one account, and each part first notes what is held
 * and then compares against it. Lose stands for the broken line, Hold and LetGo keep an answer
 * back and release it, and Lack empties the server's store while the game still counts the goods.
 * The figures build on one another, so a part that pays or feeds once more shifts what is expected
 * later.
 */
using Game;
using Game.Data;
using Ginkgo;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// A star and a feeding while the line breaks, the server is silent, or refuses:
/// every button works again, and what is paid for is there, once.
/// </summary>
public sealed class CardBreaks : Flow
{
    const string Page = "UIRolePanel(Clone)/Panel", Star = $"{Page}/Left/RoleInfoPanel/Apply", Praise = "UIRoleUpLv(Clone)/Praise/Close";
    const string Feed = $"{Page}/Right/RoleSkillPanel/SkillScrollView/Viewport/Content/Item(Clone)/Loaded/UpLvBtn";
    const string Food = "UIRoleSkillExp(Clone)/Panel", Choice = "UIRoleSkillChoose(Clone)/Panel";
    const int RiseRequest = 1102, FeedRequest = 2004, MountRequest = 2002, PipaPlayer = 12, Fragment = 11012, Cake = 10203;

    /// <summary>
    /// Set in the first step of Play, since all the helpers below reach the game and its server
    /// through it.
    /// </summary>
    Player player = null!;

    static int Level => RoleKit.StarOf(PipaPlayer);

    static int Cakes => ItemManager.GetItemNumber(Cake);

    /// <summary>
    /// Read anew at each use, so a waiting condition sees the card as it is now. It needs a card in
    /// the companion's first groove, which Household puts there.
    /// </summary>
    static SkillMessage.MsgSkillCard Card =>
        SkillCardManager.GetSkilCard(RoleManager.GetRole(PipaPlayer)!.MsgSkillCardGrooves[0].SkillCardId)!;

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        await Household.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role");
        await player.Click("UITrophySystem(Clone)/Panel/RoleScrollView/Viewport/Content/cell_1");
        await RaiseStars();
        await FeedCard();
        await MountCard();
        await player.Wait(1);
    }

    async Task RaiseStars()
    {
        await Give(Fragment, 200);
        // Noted after the gift has come, so that the star's price is the only change: 64,000 gold,
        // however often the request has to travel.
        var (level, gold) = (Level, LocalPlayerData.money);
        await player.Lose(RiseRequest, Star);
        await player.Until(() => Level == level + 1, "the star has come with the list");
        Expect(LocalPlayerData.money == gold - 1000 * 64, "it is paid once");
        await player.Click(Praise);

        // The answer is held before the press; otherwise it could come at once and free the button
        // before the next check sees it locked.
        Hold(RiseRequest);
        await player.Click(Star);
        Expect(!player.Find<Button>(Star).IsUsable, "a second press would pay twice");
        await player.Until(() => player.Find<Button>(Star).IsUsable, "silence gives the button back", seconds: 10);
        LetGo(RiseRequest);
        // Counts from before the first star: from 7 the lost line leads to 8, and the late answer
        // to 9. A press sent twice would overshoot and never match.
        await player.Until(() => Level == level + 2, "what comes late counts");
        await player.Click(Praise);

        // The game still believes it has fragments, so the press goes out and it is the server
        // that refuses.
        await Lack(Fragment);
        await player.Click(Star);
        await player.Until(() => player.Find<Button>(Star).IsUsable, "a refusal gives the button back");
        Expect(Level == level + 2, "nothing comes for nothing");
    }

    async Task FeedCard()
    {
        await Give(Cake, 20);
        var (cakes, level) = (Cakes, Card.Lv);
        await Choose();
        await player.Lose(FeedRequest, $"{Food}/Apply");
        // One cake is worth 800 here. Two eaten for one press would leave cakes - 2 and 1600, and
        // the wait would fail.
        await player.Until(() => Cakes == cakes - 1 && Card.Exp == 800, "the card has eaten what was chosen, once");

        Hold(FeedRequest);
        await Choose();
        await player.Click($"{Food}/Apply");
        // A fixed wait, as nothing visible is expected to change: the cake must still be there
        // while the answer is held.
        await player.Wait(8.5f);
        Expect(player.CanClick(Feed) && Cakes == cakes - 1, "silence leaves everything as it is");
        LetGo(FeedRequest);
        await player.Until(() => Cakes == cakes - 2 && Card.Exp == 1600, "what comes late counts");

        await Lack(Cake);
        await Choose();
        await player.Click($"{Food}/Apply");
        await player.Until(() => player.CanClick(Feed), "a refusal gives the card back");
        // Leaves time for a wrong change to arrive before the values are compared.
        await player.Wait(1);
        Expect((Card.Lv, Card.Exp) == (level, 1600), "nothing comes for nothing");
    }

    async Task MountCard()
    {
        // Counted before the choice, so that exactly one more card in use proves the mounting
        // happened once.
        var worn = RoleManager.GetAllRoleSkillCardId().Count;
        ScreenManager.Instance.CreateMenu<ViewRoleSkillChoose>(UIPath.UI_RoleSkillChoose)!.Set(SkillCardType.Function, PipaPlayer);
        await player.Click($"{Choice}/ScrollView/Viewport/Content/cell_1/Item");
        await player.Lose(MountRequest, $"{Choice}/Apply");
        await player.Until(() => !player.Sees(Choice) && RoleManager.GetAllRoleSkillCardId().Count == worn + 1,
            "the companion carries the card, and nothing more is to be chosen");
    }

    async Task Choose()
    {
        await player.Click(Feed);
        // Zero means that no cell has matched yet: the range starts at 1, so FirstOrDefault gives
        // 0 only for a miss. With the cake in cell 5 the search yields 5 and ends the wait.
        var cell = 0;
        await player.Until(() => (cell = Enumerable.Range(1, 28).FirstOrDefault(IsCake)) > 0, "there is a cake to choose");
        await player.Click($"{Food}/ScrollView/Viewport/Content/cell_{cell}/Item");
    }

    /// <summary>
    /// Tells the cake by its picture, as the cells are addressed by position and not by item.
    /// </summary>
    bool IsCake(int cell)
    {
        var icon = player.Find<Image>($"{Food}/ScrollView/Viewport/Content/cell_{cell}/Item/mask/icon");
        return icon.Sprite == AssetManage.Instance.GetSprite("items/teacake-2");
    }

    async Task Give(int item, int count)
    {
        // Read before the gift is posted; read afterwards, it might already include the gift, and
        // the wait would never end well.
        var held = ItemManager.GetItemNumber(item);
        player.Server.Hall.Post(() =>
            player.Server.Hall.Ledger.Give(player.Server.Hall.Accounts.Find(LocalPlayerData.id)!, Game.Data.Reward.Item(item, count)));
        await player.Until(() => ItemManager.GetItemNumber(item) == held + count, "the gift has come");
    }

    void Hold(int request) => player.Server.Hall.Post(() => player.Server.Hall.Hold(request));

    void LetGo(int request) => player.Server.Hall.Post(() => player.Server.Hall.LetGo(request));

    /// <summary>Takes things away of which the game still knows.</summary>
    Task Lack(int item) =>
        player.Server.Hall.Ask(() => player.Server.Hall.Accounts.Find(LocalPlayerData.id)!.State<HeldItems>().Remove(item));
}
