/*
 * Plays the login screen through orders of events: presses, lost connections, refusals, silence,
 * stops and late answers. Run starts a game whose server holds back logins, Do carries out one
 * step, and State puts the screen and the number of requests sent into one word to compare.
 * Answers are put into the client's message queue by the test itself, so they can come at any
 * moment. A further test lets a host take the player in and out.
 */
using Game;
using Ginkgo;
using Newtonsoft.Json.Linq;
using static Game.Data.Gender;

namespace GameTests;

public sealed class LoginTests
{
    const string Screen = "UILogin(Clone)", LoginButton = $"{Screen}/But_Login";

    /// <summary>Each step with what it leads to. Nobody is let in by an answer that belongs to an earlier attempt.</summary>
    static readonly string[] orders =
    [
        "press:asked answer:in",
        "answer:free press:asked answer:in",
        "drop:free press:waiting open:asked answer:in",
        "press:asked drop:waiting open:asked answer:in",
        "press:asked refusal:free press:asked answer:in",
        "press:asked silence:free answer:in",
        "press:asked silence:free press:asked answer:in",
        "press:asked silence:free other:free answer:free press:waiting open:asked answer:in",
        "press:asked stop:free reload:asked answer:in",
        // A server may announce a stop, or refuse something else, before it answers.
        "press:asked stop:free answer:in",
        "press:asked refusal:free answer:in",
        "press:asked stop:free pause:free reload:asked pause:asked answer:in",
        "press:asked refusal:free other:free answer:free press:waiting open:asked answer:in",
    ];

    /// <summary>
    /// Login requests sent in the current attempt. Count raises it, and each step that ends an
    /// attempt sets it back to zero, so any value above 1 means that two requests were out at once.
    /// </summary>
    int asked;

    /// <summary>One request is out at a time, and the button is there whenever none is and none will follow by itself.</summary>
    [Fact]
    public void The_login_gets_through_whatever_happens_in_whatever_order() => Run(async () =>
    {
        foreach (var order in orders)
        {
            // The condition goes back to the login by itself, so that the next order starts there
            // even though the last one ended inside the game.
            await HeadlessGame.Until(() =>
            {
                SceneManage.Instance.BackToLogin();
                return SceneManage.Instance.IsAtLogin && Scene.Current.Find(LoginButton) != null;
            });
            await Pass(frames: 2);
            await HeadlessGame.Until(() => NetControl.IsConnect);
            Scene.Current.Find($"{Screen}/Code")!.GetComponent<InputField>()!.Content = "阿明";
            asked = 0;
            // Splits at blanks and colons alike, so the parts come in pairs: "press:asked
            // answer:in" gives press with asked, then answer with in.
            foreach (var step in order.Split(' ', ':').Chunk(2))
            {
                await Do(step[0]);
                // The order and the step stand on both sides only so that a failure tells where it
                // happened.
                Assert.Equal($"{order} / {step[0]}:{step[1]}", $"{order} / {step[0]}:{State}");
            }
        }
    });

    [Fact]
    public void The_notice_of_a_stop_is_gone_when_a_newcomer_chooses_a_figure() => Run(async () =>
    {
        await HeadlessGame.Until(() => NetControl.IsConnect);
        Scene.Current.Find($"{Screen}/Code")!.GetComponent<InputField>()!.Content = "阿明";
        await Do("press");
        await Do("stop");
        Assert.NotNull(Game.Hall.UIMaintainPopup.Notice);
        // This answer names neither a role nor a figure, which leads to UICreateRole instead of
        // the hall.
        await Hear(new EngineMessage.LoginResp_103 { MsgPlayer = new() { Name = "阿明" } });
        await HeadlessGame.Until(() => Scene.Current.Find("UICreateRole(Clone)") != null);
        Assert.Null(Game.Hall.UIMaintainPopup.Notice);
    });

    [Fact]
    public void With_a_host_the_request_goes_out_by_itself_when_both_sides_are_ready()
    {
        var host = new Host();
        Main.Host = host;
        try
        {
            Run(() => LogIn(host));
        }
        finally
        {
            // Main.Host is static; left in place, it would change how the game starts in later
            // tests.
            Main.Host = null;
        }
    }

    /// <summary>
    /// Goes through a login with a host. The button waits until the host has answered; an error
    /// sets it free, a login sends the request at once, and a second login from the host doesn't
    /// send another.
    /// </summary>
    async Task LogIn(Host host)
    {
        await HeadlessGame.Until(() => NetControl.IsConnect);
        Assert.Equal("waiting", State);
        await Answer("LoginError");
        Assert.Equal("free", State);
        await Answer("Login");
        Assert.Equal("asked", State);
        await Answer("Login");
        Assert.Equal("asked", State);
        // The token outlives the connection, so the request goes out again on reconnecting without
        // a new answer from the host.
        await Do("drop");
        Assert.Equal("waiting", State);
        await Do("open");
        Assert.Equal("asked", State);
        Assert.Equal("proof", Config.Token);

        Assert.DoesNotContain("Logout", host.Heard);
        // An error with id 109 makes the game log out at the host; the line before shows that
        // nothing earlier did so.
        await Hear(new ClientMessage.ErrorResp_2 { Info = new() { Id = 109 } });
        Assert.Contains("Logout", host.Heard);

        // Who logs out leaves the host, too, before the next one can be taken in.
        host.Heard.Clear();
        var question = AppControll.AppExit(isQuitGame: false)!;
        await Pass(frames: 2);
        question.Find("Quit")!.IsActive = true;
        question.Find<Button>("Quit")!.Click();
        // The token is kept until the host confirms: the click only sends the request, and the
        // host's own Logout then clears tokenId and IsAction.
        Assert.Equal((true, "proof"), (host.Heard.Contains("Logout"), SDKMessager.tokenId));
        await Answer("Logout");
        Assert.Equal((false, ""), (SDKMessager.IsAction, SDKMessager.tokenId));
        // Cleared so that the Login awaited below can only be one sent after the tip is confirmed.
        host.Heard.Clear();
        Scene.Current.Find("UITip(Clone)/Yes")!.GetComponent<Button>()!.Click();
        await HeadlessGame.Until(() => host.Heard.Contains("Login"));

        static async Task Answer(string type)
        {
            Main.Instance.SdkBroadcast($$"""{"type":"{{type}}","accessToken":"proof"}""");
            await Pass(frames: 2);
        }
    }

    /// <summary>
    /// The order of the cases matters: once the login is left the button may be gone, so "in" is
    /// tested before "gone". A button that is active while a request is out falls through to "asked
    /// 1 times", which no order expects.
    /// </summary>
    string State => Scene.Current.Find(LoginButton) switch
    {
        _ when !SceneManage.Instance.IsAtLogin => "in",
        null => "gone",
        { IsActive: true } when asked == 0 => "free",
        { IsActive: false } when asked == 0 => "waiting",
        { IsActive: false } when asked == 1 => "asked",
        _ => $"asked {asked} times",
    };

    /// <summary>Starts the game with a server that doesn't answer logins.</summary>
    void Run(Func<Task> work) => HeadlessGame.Run(async loop =>
    {
        await using var server = await HeadlessGame.Start(loop);
        server.Hall.Post(() => server.Hall.Hold(103));
        WebNetWork.Instance.OnSend += Count;
        await HeadlessGame.Until(() => Scene.Current.Find(LoginButton) != null);
        await work();
        WebNetWork.Instance.OnSend -= Count;
        LocalPlayerData.Reset();
    });

    /// <summary>
    /// Carries out one step. Those that return at once let no frame pass, so their effect must show
    /// immediately; the others give the game time to take in what happened.
    /// </summary>
    async Task Do(string step)
    {
        switch (step)
        {
            case "press":
                Scene.Current.Find(LoginButton)!.GetComponent<Button>()!.Click();
                return;
            case "reload":
                Scene.Current.Find(Screen)!.GetComponent<Game.Hall.UILogin>()!.MaintainReload();
                return;
            // Calls the error handler directly, as a broken connection would. The request is lost
            // with it, hence the count of zero.
            case "drop":
                asked = 0;
                WebNetWork.Instance.onError!();
                return;
            case "open":
                await HeadlessGame.Until(() => NetControl.IsConnect);
                break;
            // Long enough for the game to give up on an answer and free the button. The orders
            // also expect an answer that comes after this to be accepted.
            case "silence":
                await Wait(8.2);
                asked = 0;
                break;
            // Two pauses of 5 seconds with a reload between them pass the moment, about 8 seconds
            // after the press, at which the first attempt would have run out. The second must
            // still be "asked" then.
            case "pause":
                await Wait(5);
                break;
            // Changes the name after a request for another one has gone out, so the late answer
            // belongs to an earlier attempt and must let nobody in.
            case "other":
                Scene.Current.Find($"{Screen}/Code")!.GetComponent<InputField>()!.Content = "阿芳";
                break;
            case "refusal":
                asked = 0;
                await Hear(new ClientMessage.ErrorResp_2 { Info = new() { Id = 201 } });
                break;
            case "stop":
                asked = 0;
                await Hear(new EngineMessage.ServerStopInfo_104());
                break;
            case "answer":
                await Hear(new EngineMessage.LoginResp_103
                {
                    MsgPlayer = new() { Name = "阿明", CreateRoleId = Man, MsgRole = new() { Id = Man } },
                });
                break;
        }
    }

    /// <summary>
    /// Measures by the clock of the scene, not of the machine, and yields so that frames go on
    /// meanwhile.
    /// </summary>
    static async Task Wait(double seconds)
    {
        for (var end = Scene.Current.Time.Now + seconds; Scene.Current.Time.Now < end;)
            await Task.Yield();
    }

    /// <summary>
    /// Counts frames with 0 and 103 in bytes 2 and 3; 103 is also the number in LoginResp_103 and
    /// the one the hall is told to hold.
    /// </summary>
    void Count(byte[] frame) => asked += frame[3] == 103 && frame[2] == 0 ? 1 : 0;

    /// <summary>
    /// Puts the message into the client's queue as bytes, without the server, and lets four frames
    /// pass for it to take effect.
    /// </summary>
    static async Task Hear(Google.Protobuf.IMessage message)
    {
        MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(message));
        await Pass(frames: 4);
    }

    static async Task Pass(int frames)
    {
        for (var frame = 0; frame < frames; frame++)
            await Task.Yield();
    }

    sealed class Host : IHost
    {
        public List<string> Heard { get; } = [];

        public void Send(string request)
        {
            var type = $"{JObject.Parse(request)["type"]}";
            Heard.Add(type);
            if (type is "ENVType" or "SDKMode")
            {
                var answer = $$"""{"type":"{{type}}","result":{{(type == "SDKMode" ? 2 : 0)}}}""";
                // Answers these two questions from a later call, not from within Send. Other
                // requests are only noted, and the test answers them when it wants to.
                Main.Instance.After(0, () => Main.Instance.SdkBroadcast(answer));
            }
        }
    }
}
