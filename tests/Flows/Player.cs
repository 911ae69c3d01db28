using System.Diagnostics;
using System.Numerics;
using Game;
using Game.Fight;
using Ginkgo;
using Quorvel;

namespace Flows;

/// <summary>A scripted player: looks at the scene, and moves pointer and keys like the real ones.</summary>
public sealed class Player(GameWindow game) : IDisposable
{
    const int DrawsOneOf = 40;
    /// <summary>What game and server say of a line that breaks, for <see cref="Provoke"/>.</summary>
    public static readonly string[] LostLine =
        ["Connection refused", "Connection reset", "response ended prematurely", "error occurred while sending the request"];

    const string Hint = "UIFight(Clone)/Control/BaseRight/Tip", OnlyPass = "UIFight(Clone)/Control/BaseLeft/OnlyPass";

    readonly List<string> faults = [];
    readonly List<string> provoked = [];
    (Vector2 Place, double Time) lastClick;

    /// <summary>What the game is connected to, once it has been started.</summary>
    public Server Server { get; } = new();

    InputState Input => game.Scene.Input;

    /// <summary>
    /// Runs the game while the flow is played;
    /// false, with the reasons at the end of the log, if it or anything in game and server fails.
    /// </summary>
    public bool Play(Flow flow, Film? film = null)
    {
        game.DrawsOneOf = film == null ? DrawsOneOf : 1;
        if (film != null)
            game.Loop.Draw.Add(() => film.Follow(game.Scene.Screen.Read));
        Log.Written += NoteFault;
        var played = flow.Play(this);
        game.RunUntil(played);
        Log.Written -= NoteFault;
        if (played.Exception?.InnerException is { } failure)
            Log.Exception(failure);
        lock (faults)
        {
            if (faults.Count > 0)
                Console.Error.WriteLine($"{flow.GetType().Name} has met faults:\n{string.Join('\n', faults.Distinct())}");
            return played.IsCompletedSuccessfully && faults.Count == 0;
        }
    }

    /// <summary>Names faults that the flow is about to provoke, by parts of their messages.</summary>
    public void Provoke(params ReadOnlySpan<string> messages)
    {
        lock (faults)
            provoked.AddRange(messages);
    }

    /// <summary>Whether the house may tell its news when the player comes in; nearly all flows want the lobby for themselves.</summary>
    public bool HearsNews { get; set; }

    /// <summary>Starts the game as the program does, with a server of its own.</summary>
    /// <param name="isFirst">Whether the game still has to fetch its files. That takes time, and room for them.</param>
    public async Task StartGame(bool isFirst = false)
    {
        if (isFirst)
            VersionManager.ShippedFolder = Folders.Data;
        await Server.Start();
        Game.Hall.StartChain.IsOver = !HearsNews;
        Config.UatVersionBaseUrl = Server.Address;
        Client.Start(game.Loop);
        game.Loop.Input.Add(new Lockstep(Server).Await);
    }

    /// <summary>Types an account and presses the button.</summary>
    public async Task EnterAccount(string account)
    {
        await Click("UILogin(Clone)/Code");
        Find<InputField>("UILogin(Clone)/Code").Content = "";
        await Type(account);
        await Click("UILogin(Clone)/But_Login");
    }

    /// <summary>Starts the game and goes on to the lobby.</summary>
    public async Task EnterLobby(string account)
    {
        await StartGame();
        await LogIn(account);
    }

    /// <summary>Goes from the login to the lobby.</summary>
    public async Task LogIn(string account)
    {
        await EnterAccount(account);
        await Until(() => Sees("UIMainInterface(Clone)"), "the lobby is there");
        await Wait(.1f);
        await CatchUp();
        ChooseTable(isFlat: true);
    }

    /// <summary>The server answers in turn: when it has answered this, all that it has said before is there.</summary>
    public async Task CatchUp()
    {
        var last = Pending.Send<FriendMessage.GetRecommendedsResp_4205>(new FriendMessage.GetRecommendedsReq_4205()).HoweverLate();
        await Until(() => last.IsOver, "the server has answered");
    }

    /// <summary>Sets at which table the player will sit. The one in space is slow where there is no graphics card.</summary>
    public static void ChooseTable(bool isFlat)
    {
        var key = $"{LocalPlayerData.id}_SimpleMode";
        if (isFlat)
            Preferences.Player.Set(key, "1");
        else
            Preferences.Player.Delete(key);
    }

    /// <summary>Takes the player from the start to a card table.</summary>
    public async Task SitDown(string account, bool isFlat = true)
    {
        await EnterLobby(account);
        await TakeSeat(isFlat);
    }

    /// <summary>Takes the player from the lobby to a card table.</summary>
    public async Task TakeSeat(bool isFlat = true)
    {
        ChooseTable(isFlat);
        FastGame.Begin(PlayType.Gold);
        await Until(() => Sees("UIFight(Clone)"), "the card table is there");
    }

    /// <summary>Opens somebody's card, and waits until the server has told who that is.</summary>
    public async Task OpenCard(string id)
    {
        PlayerKit.ShowPersionMessage(id);
        await Until(() => Sees("UIPersionSystem(Clone)/Panel/Page/Detail"), "the card has come");
    }

    /// <summary>Whether the card table waits for the player, who has at least a pass to choose.</summary>
    public bool IsOnTurn => CanClick(Hint) || CanClick(OnlyPass);

    /// <summary>
    /// Chooses what is proposed; where there is nothing to beat the table, passes.
    /// Quick hands press that again and again, and the turn doesn't wait.
    /// </summary>
    public async Task TakeHint()
    {
        await Until(() => IsOnTurn, "it is the player's turn");
        await ClickThrough(CanClick(OnlyPass) ? OnlyPass : Hint);
    }

    /// <summary>Waits for a turn on which there is something to play, and lifts what is proposed.</summary>
    public async Task ChoosePlay()
    {
        while (!Sees("UIFight(Clone)/Control") || !Find<Button>("UIFight(Clone)/Control/BaseRight/Da").Interactable)
        {
            await TakeHint();
            await Wait(.5f);
        }
    }

    /// <summary>Plays what is proposed, turn by turn, until something can be clicked that comes after the game.</summary>
    public async Task PlayUntil(string path)
    {
        const string Lay = "UIFight(Clone)/Control/BaseRight/Da";
        while (!CanClick(path))
        {
            if (IsOnTurn)
                await TakeHint();
            if (CanClick(Lay))
                await Click(Lay);
            await Wait(.2f);
        }
    }

    public void Dispose() => Server.Stop().Wait();

    public Pixels TakePicture()
    {
        Pixels? picture = null;
        game.DrawsOneOf = 1;
        void Take() => picture = game.Scene.Screen.Read();
        game.Loop.Draw.Add(Take);
        game.Step();
        game.Loop.Draw.Remove(Take);
        return picture!;
    }

    public async Task Wait(float seconds)
    {
        for (var end = game.Scene.Time.RealNow + seconds; game.Scene.Time.RealNow < end;)
            await Task.Yield();
    }

    /// <summary>
    /// Waits for something to come true; after so many seconds without it the flow has failed.
    /// The clock runs fast, but a busy machine gets its time.
    /// </summary>
    public async Task Until(Func<bool> condition, string what, float seconds = 30)
    {
        var real = Stopwatch.StartNew();
        for (var end = game.Scene.Time.RealNow + seconds; !condition();)
        {
            if (game.Scene.Time.RealNow > end && real.Elapsed.TotalSeconds > seconds / 2)
                throw new TimeoutException($"{seconds} s have passed without this: {what}");
            await Task.Yield();
        }
    }

    public T Find<T>(string path) where T : class => game.Scene.Find(path)!.GetComponent<T>()!;

    public bool Sees(string path) => game.Scene.Find(path) is { IsShown: true };

    /// <summary>
    /// Waits until something shows that can be clicked, and clicks it;
    /// at the same place only after a pause, as a hand does that means it.
    /// </summary>
    public async Task Click(string path)
    {
        await Until(() => CanClick(path) && !IsTooSoon(path), $"\"{path}\" can be clicked");
        await ClickThrough(path);
    }

    /// <summary>Before a price the game asks for a longer pause.</summary>
    bool IsTooSoon(string path)
    {
        var pause = game.Scene.Find(path)!.GetComponentAbove<Button>() is { Spends: true } ? InputState.SecondTry : InputState.DoubleClick;
        return game.Scene.Time.RealNow - lastClick.Time <= pause + .1f
            && Vector2.Distance(PlaceOf(path), lastClick.Place) <= InputState.DragThreshold;
    }

    /// <summary>Clicks as many people do, whatever lies there the second time; the first time is meant.</summary>
    /// <param name="pause">From one press to the next.</param>
    public async Task ClickTwice(string path, float pause)
    {
        await Until(() => !IsTooSoon(path), $"\"{path}\" can be clicked anew");
        var place = PlaceOf(path);
        for (var half = 0; half < 2; half++)
        {
            Input.Press(place);
            await Wait(.05f);
            Input.Release(place);
            await Wait(pause - .05f);
        }
    }

    /// <summary>Clicks where something is, such as a hand that points at something else.</summary>
    public async Task ClickThrough(string path)
    {
        var place = PlaceOf(path);
        Input.Press(place);
        await Wait(.1f);
        Input.Release(place);
        lastClick = (place, game.Scene.Time.RealNow);
        await Task.Yield();
    }

    /// <summary>Presses a button, lets the line break in place of the answer, and waits until the player is back.</summary>
    public async Task Lose(int request, string button)
    {
        Server.Hall.Post(() => Server.Hall.LoseAnswerTo(request));
        await Click(button);
        await LoseLine();
    }

    /// <summary>Cuts the line from the server's side, and waits until the player is back on another one.</summary>
    public async Task CutLine()
    {
        var id = LocalPlayerData.id;
        Server.Hall.Post(() => Server.Hall.SessionOf(id)?.Cut());
        await LoseLine();
    }

    /// <summary>Waits until a line that breaks is gone, and the player back on another one.</summary>
    public async Task LoseLine()
    {
        await Until(() => !LocalPlayerData.isLogin, "the line is lost");
        await ComeBack();
    }

    public async Task ComeBack()
    {
        await Until(() => LocalPlayerData.isLogin, "the player is back");
        await Wait(1);
    }

    /// <summary>Moves the pointer there at once, without a press.</summary>
    public void MoveTo(string path) => Input.Move(PlaceOf(path));

    /// <summary>Presses, moves on and lets go, all within the present frame.</summary>
    public void Touch(string path, string target)
    {
        var (begin, end) = (PlaceOf(path), PlaceOf(target));
        Input.Press(begin);
        Input.Release(end);
    }

    public Task DragTo(string path, string target) => Drag(path, PlaceOf(target) - PlaceOf(path));

    public async Task Drag(string path, Vector2 way, float seconds = .3f)
    {
        await Until(() => CanClick(path), $"\"{path}\" can be dragged");
        var begin = PlaceOf(path);
        var start = game.Scene.Time.RealNow;
        Input.Press(begin);
        for (var share = 0f; share < 1; await Task.Yield())
        {
            share = MathF.Min(1, (float)(game.Scene.Time.RealNow - start) / seconds);
            Input.Move(begin + way * share);
        }
        Input.Release(begin + way);
    }

    public async Task Type(string text)
    {
        Input.Type(text);
        await Task.Yield();
    }

    public async Task Press(KeyEvent key)
    {
        Input.PressKey(key);
        await Task.Yield();
    }

    /// <summary>Called on whatever thread has written to the log.</summary>
    void NoteFault(LogEntry entry)
    {
        lock (faults)
        {
            if (IsFault(entry) && !provoked.Exists(entry.Message.Contains))
                faults.Add(entry.Message.Split('\n')[0]);
        }
    }

    /// <summary>A path that a template lacks is a warning to the game, which goes on without it.</summary>
    static bool IsFault(LogEntry entry) => entry.Kind switch
    {
        LogKind.Log => false,
        LogKind.Warning => entry.Message.StartsWith("template \"", StringComparison.Ordinal),
        _ => true,
    };

    /// <summary>The words that stand there; "" if there is no such text.</summary>
    public string Read(string path) => game.Scene.Find(path)?.GetComponent<Text>()?.PlainContent ?? "";

    /// <summary>Whether these words stand there, in the script that the player reads.</summary>
    public bool Says(string path, string words) => OtherScript.ToSimplified(Read(path)) == OtherScript.ToSimplified(words);

    /// <summary>Whether something shows in the window, nothing lies on it, and it doesn't wait for an answer.</summary>
    public bool CanClick(string path) =>
        game.Scene.Find(path) is { IsShown: true } found && (found.GetComponent<Graphic>()?.Target ?? found) is var target
        && target.GetComponent<Control>() is not { IsResting: true }
        && IsInWindow(PlaceOf(path)) && Input.HitTest(PlaceOf(path))?.Transform.IsBelow(target.Transform) == true;

    bool IsInWindow(Vector2 place) => Rect.FromCorners(Vector2.Zero, game.Scene.Screen.Size).Contains(place);

    Vector2 PlaceOf(string path)
    {
        var rect = (RectTransform)game.Scene.Find(path)!.Transform;
        return game.Scene.Screen.FromWorld(rect.ToWorld(new(rect.Rect.Center, 0)));
    }
}
