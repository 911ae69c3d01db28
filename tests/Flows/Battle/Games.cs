using System.Diagnostics;
using Game;
using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>
/// From the lobby to the card table, game after game by hints and sweeps, and back to the lobby. In most games the line breaks once,
/// each time at another point, and the player ends where they were. "--games 200" plays so many.
/// </summary>
public class Games : Flow
{
    const string Guest = "銀杏茶客";
    const string Lobby = "UIMainInterface(Clone)", Table = "UIFight(Clone)", Match = "ViewGameMatch/UIGameMatch(Clone)";
    const string Control = $"{Table}/Control", Cards = $"{Table}/MyMahJong/Cards";
    const string Result = "ViewResultNew/UIResultNew(Clone)/Panel/FuncRoot";
    const string ToLobby = $"{Result}/FuncBtn1", ToNextGame = $"{Result}/FuncBtn2";
    const float LongestGame = 900;

    /// <summary>After so many games everything has been opened once; what grows from then on is never given back.</summary>
    const int WarmUp = 5;

    readonly List<string> errors = [];
    Player player = null!;

    public virtual int Count { get; set; } = WarmUp;

    protected virtual bool IsFlat => true;

    protected virtual Task Enter(Player player) => player.EnterLobby(Guest);

    public override async Task Play(Player player)
    {
        this.player = player;
        Log.Written += NoteError;
        await Enter(player);
        Player.ChooseTable(IsFlat);
        var level = LocalPlayerData.player!.Lv;
        await player.Click($"{Lobby}/PlayRightSide/SelectPlay/StartGame");

        for (var game = 1; game <= Count; game++)
        {
            await PlayGame(breakAt: game % WarmUp);
            if (game % WarmUp == 0)
                Console.WriteLine($"after {game} games: {Measure()}");
            if (game < Count)
                await player.Click(ToNextGame);
        }

        await player.Click(ToLobby);
        await player.Until(() => player.Sees(Lobby), "the lobby is there again");
        if (LocalPlayerData.player!.Lv > level)
            await player.Click("ViewLvUpgrade/UIUpGrade(Clone)/Panel/Ensure");
        await player.Wait(2);
        Expect(!FightNotify.isInGame && FightNotify.matchStatus == MatchStatus.None, "the lobby knows that the player is free");
        Expect(errors.Count == 0, $"the log is clean: {string.Join('\n', errors)}");
    }

    /// <param name="breakAt">1 in the match, 2 before the deal, 3 on the player's turn, 4 in the result.</param>
    async Task PlayGame(int breakAt)
    {
        await player.Until(() => player.Sees(Match), "a table is sought");
        if (breakAt == 1)
            await player.CutLine();
        await player.Until(() => player.Sees(Table) && !player.Sees(Match), "the card table is there");
        if (breakAt == 2)
            await player.CutLine();

        await player.Until(() => FightManager.Instance.IsGamePlaying, "the cards are dealt");
        for (var turn = 1; await IsOnTurn(); turn++)
        {
            Check();
            if (breakAt == 3 && turn == 2)
                await player.CutLine();
            else if (turn % 2 == 0)
                await PlayBySweep();
            else
                await PlayByHint();
        }

        if (breakAt == 4)
            await player.CutLine();
        await player.Until(() => player.CanClick(ToLobby), "the result is there");
    }

    /// <summary>Looks at the table whenever it is the player's turn.</summary>
    protected virtual void Check() { }

    async Task<bool> IsOnTurn()
    {
        while (true)
        {
            await player.Until(() => player.IsOnTurn || player.CanClick(ToLobby),
                "it is the player's turn, or the game is over", LongestGame);
            // The last group plays itself as soon as the turn has begun.
            await player.Wait(.1f);
            if (player.CanClick(ToLobby))
                return false;
            if (player.IsOnTurn)
                return true;
        }
    }

    async Task PlayByHint()
    {
        await player.TakeHint();
        if (player.CanClick($"{Control}/BaseRight/Da"))
            await player.Click($"{Control}/BaseRight/Da");
        await player.Wait(.3f);
    }

    /// <summary>Sweeps over the whole hand, of which the best play stays chosen.</summary>
    async Task PlayBySweep()
    {
        if (!player.CanClick($"{Control}/BaseRight/Da"))
        {
            await PlayByHint();
            return;
        }
        var game = FightManager.Instance.paiJuInfo!;
        var hand = CardOrder.InHand(game.MsgMyMahjongInfo.MJ, game.WildCards[0]);
        await player.DragTo($"{Cards}/{hand[0]}", $"{Cards}/{hand[^1]}");
        await player.Wait(.2f);
        Expect(player.Find<Button>($"{Control}/BaseRight/Da").Interactable, "among the whole hand there is something to play");
        await player.Click($"{Control}/BaseRight/Da");
        await player.Wait(.3f);
    }

    void NoteError(LogEntry entry)
    {
        if (entry.Kind is LogKind.Error or LogKind.Exception)
            errors.Add(entry.Message);
    }

    static string Measure()
    {
        var components = 0;
        Scene.Current.Broadcast<Component>(_ => components++);
        return $"{GC.GetTotalMemory(forceFullCollection: true) >> 20} MB of objects, "
            + $"{Process.GetCurrentProcess().WorkingSet64 >> 20} MB in all, {components} components";
    }
}
