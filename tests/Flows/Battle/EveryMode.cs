using Game.Fight;

namespace Flows;

/// <summary>
/// Each mode from its card to the result, to the next game where there is one, and back to the lobby. The line breaks while a table
/// is sought, in a team, while the team looks for a table, and just as the player wants the next game.
/// </summary>
public sealed class EveryMode : Team
{
    const string Chooser = $"{Lobby}/PlayRightSide/SelectPlay/SelectModel", Cards = "UIGameModel(Clone)/Panel/GameButton/Viewport/Content";
    const string Match = "ViewGameMatch/UIGameMatch(Clone)", Table = "UIFight(Clone)", PlayCards = $"{Table}/Control/BaseRight/Da";
    const string Result = "ViewResultNew/UIResultNew(Clone)/Panel";
    const string ToLobby = $"{Result}/FuncRoot/FuncBtn1", Leave = $"{Result}/FuncRoot/Leave", ToNextGame = $"{Result}/FuncRoot/FuncBtn2";
    const string Upgrade = "ViewLvUpgrade/UIUpGrade(Clone)/Panel/Ensure";
    const int Operation = 100004;
    const string Cup = "UIWorldGame(Clone)/Panel", Place = $"{Cup}/Rating/Self/Title/num";

    Player player = null!;

    public override async Task Play(Player player)
    {
        this.player = player;
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() =>
        {
            var guest = hall.Accounts.FindByAccount("銀杏茶客")!.Record;
            (guest.Lv, guest.Money) = (5, 10_000_000);
        });
        await player.LogIn("銀杏茶客");
        foreach (var card in (string[])["4_1_1v1M", "6_1_jidou1v1", "1_1_SingleMatchM_Classical", "10_1_jidou4M"])
            await PlayFromCard(card);
        await PlayForTheCup();
        await PlayInOwnRoom();
        await PlayWithPartner();
    }

    async Task PlayFromCard(string card)
    {
        var mode = GameModel.Parse(card).PlayType;
        await Choose(card);
        await player.Click(StartGame);
        await player.Until(() => player.Sees(Match), "a table is sought");
        if (mode == PlayType.TwoPlayer)
            await player.CutLine();
        await Finish(mode);
    }

    async Task PlayForTheCup()
    {
        await Choose("2_1_cupM");
        await player.Click(StartGame);
        await player.Until(() => player.Sees($"{Cup}/Rating/Self"), "the results are there");
        Expect(!HasPlace(), "who hasn't played yet has no place");
        await player.Click($"{Cup}/GameStart");
        await Finish(PlayType.Cup);
        await player.Click(StartGame);
        await player.Until(() => player.Sees($"{Cup}/Rating/Self") && HasPlace(), "two games have brought a place");
        await player.Click($"{Cup}/Close");

        // The first three have a picture instead of the number.
        bool HasPlace() => !player.Sees(Place) || player.Read(Place) != "未上榜";
    }

    async Task PlayInOwnRoom()
    {
        await player.Click(Chooser);
        await player.Click($"{Cards}/3_1_roomM");
        await player.Click("UIRoomGame(Clone)/Create");
        await Finish(PlayType.Card);
    }

    async Task PlayWithPartner()
    {
        await FindPartner(player);
        await player.CutLine();
        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "the partner is still there");
        await player.Click(StartGame);
        await player.Until(() => player.Sees(Match), "a table is sought");
        await player.CutLine();
        await Finish(PlayType.FriendFight);
    }

    async Task Choose(string card)
    {
        await player.Click(Chooser);
        await player.Until(() => player.Sees($"{Cards}/2_1_cupM/Open"), "the server has said what is open");
        await player.Click($"{Cards}/{card}");
        await player.Until(() => GameModel.Key == card && player.CanClick(StartGame), "the lobby is there with the choice");
    }

    /// <summary>Plays a game and, except in a team, the next one; then goes back to the lobby.</summary>
    async Task Finish(PlayType mode)
    {
        await PlayGame(mode);
        Expect(player.CanClick(ToNextGame) == (mode != PlayType.FriendFight), $"only a team parts after its game, not {mode}");
        if (mode != PlayType.FriendFight)
        {
            await GoOn(mode);
            await player.Until(() => !player.Sees(Result), $"{mode} goes on");
            await player.Until(() => mode != PlayType.Card
                || FightManager.Instance.IsGamePlaying
                || !Enumerable.Range(0, 4).Any(seat => player.Sees($"{Table}/Player/{seat}/Grid/CardCount")),
                "nobody holds cards between games", 2);
            await PlayGame(mode);
        }

        if (mode == PlayType.Card)
        {
            // The next server knows no table, so that the next game there is none.
            await player.Server.Stop();
            await player.Server.Start();
            await player.LoseLine();
        }

        await ReturnToLobby(mode);
    }

    async Task ReturnToLobby(PlayType mode)
    {
        await player.Click(mode switch { PlayType.FriendFight => Leave, PlayType.Card => ToNextGame, _ => ToLobby });
        await player.Until(() => player.CanClick(StartGame) || player.CanClick(Upgrade), $"the lobby is there after {mode}");
        await player.Wait(2);
        if (player.CanClick(Upgrade))
            await player.Click(Upgrade);
        await player.Until(() => player.CanClick(StartGame), $"the lobby is free after {mode}");
        Expect(!FightNotify.isInGame && FightNotify.matchStatus == MatchStatus.None, $"the player is free after {mode}");
    }

    /// <summary>
    /// Asks for the next game. In the cup the answer is lost, in the hot mode the wish itself,
    /// and the player still has the result.
    /// </summary>
    async Task GoOn(PlayType mode)
    {
        if (mode == PlayType.Cup)
        {
            await player.Lose(Operation, ToNextGame);
            return;
        }
        if (mode == PlayType.SuperFight)
            await MeetAndPart();
        if (mode == PlayType.SuperP4JdFight)
        {
            var hall = player.Server.Hall;
            hall.Post(() => hall.Hold(Operation));
            await player.Click(ToNextGame);
            await player.CutLine();
            hall.Post(() => hall.LetGo(Operation));
        }
        await player.Click(ToNextGame);
    }

    /// <summary>Somebody says yes at the result, and the two part again.</summary>
    async Task MeetAndPart()
    {
        await HearYes(player);
        PlayerManager.Part();
        await player.Until(() => !PlayerManager.HasPartner, "the partner has gone");
    }

    async Task PlayGame(PlayType mode)
    {
        await player.Until(() => player.Sees(Table) && FightManager.Instance.IsGamePlaying, $"{mode} is played", 120);
        Expect(FightManager.Instance.playType == mode, $"{mode} was chosen, not {FightManager.Instance.playType}");
        Expect(FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Count == (mode.SeatsFaceEachOther ? 1 : 3),
            $"nobody is missing in {mode}");
        while (!IsOver())
        {
            await player.Until(() => player.IsOnTurn || IsOver(), $"{mode} goes on", 900);
            // The last group plays itself as soon as the turn has begun.
            await player.Wait(.1f);
            if (!player.IsOnTurn)
                continue;
            await player.TakeHint();
            if (player.CanClick(PlayCards))
                await player.Click(PlayCards);
            await player.Wait(.3f);
        }
        await player.Until(() => player.Read($"{Result}/Number/Text") != "0", $"the result of {mode} is counted");

        bool IsOver() => player.CanClick(ToLobby) || player.CanClick(Leave);
    }
}
