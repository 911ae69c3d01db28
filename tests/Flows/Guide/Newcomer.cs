using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.Gender;

namespace Flows;

/// <summary>
/// The whole way of a new player, with what can go wrong on it: a name that is taken, and a line that breaks
/// before the server has confirmed the role. The next time one press is enough.
/// </summary>
public sealed class Newcomer : Flow
{
    const string Lobby = "UIMainInterface(Clone)";
    const string NameStep = "UICreateRole(Clone)/CreateName";

    /// <summary>Six characters are just short enough.</summary>
    const string Name = "灣仔小茶六號";

    /// <summary>Seven characters, which don't fit, and each kind of character that no name may have.</summary>
    static readonly string[] impossible = ["一二三四五六七", "小 茶", "小茶🍵", "小茶\u9FA6", ""];

    Player player = null!;

    InputField Field => player.Find<InputField>($"{NameStep}/randomName/inputField");

    public override async Task Play(Player player)
    {
        this.player = player;
        await player.StartGame();
        await player.Until(() => player.CanClick("UILogin(Clone)/But_Login"), "the login screen is there");
        await player.Wait(1);
        await ThinkAgain();
        await player.Type("leaf");
        await player.Press(new(Key.Enter));
        await LogInAgain();
        await player.Click("UICreateRole(Clone)/SelectGender/Gender/2");
        await Turn();
        await player.Click("UICreateRole(Clone)/SelectCloths/InitClothBtns/1");
        await player.Click("UICreateRole(Clone)/SelectCloths/QuickCreateBtn");

        Expect(NickName.Suits(Field.Content, isMale: false), "the woman has a woman's name");
        await WriteBeforeSuggestion();
        foreach (var name in impossible)
        {
            await Join(name);
            await player.Click("UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel/Ensure");
            await player.Wait(.5f);
            Expect(Field.IsFocused, "what is typed next goes into the name again");
        }
        await Join("旺角美姐");
        await player.Until(() => player.Sees("UIExplain(Clone)"), "the name is taken");
        await player.Until(() => Field.IsFocused, "another name can be typed at once");
        await player.Press(new(Key.Escape));
        Expect(player.Sees("UICreateRole(Clone)/SelectCloths/InitClothBtns/1/Select"), "the figure has kept its clothes");
        await player.Click("UICreateRole(Clone)/SelectCloths/QuickCreateBtn");

        var hall = player.Server.Hall;
        hall.Post(() => hall.LoseAnswerTo(1003));
        await Join(Name);
        await player.Until(() => player.Sees(Lobby) && LocalPlayerData.isLogin, "the lobby is there");
        Expect(LocalPlayerData.player is { Name: Name, CreateRoleId: Woman }, "the role is as it was wished");

        SceneManage.Instance.nextScene = SceneManage.Login;
        await player.Until(() => !player.Sees(Lobby), "the player has left");
        await player.Click("UILogin(Clone)/But_Login");
        await player.Until(() => player.Sees(Lobby) && LocalPlayerData.name == Name, "the lobby is there after one press");
    }

    /// <summary>The back key leaves the empty field first, and then asks about the game. Whoever stays can type on.</summary>
    async Task ThinkAgain()
    {
        await player.Press(new(Key.Escape));
        await player.Press(new(Key.Escape));
        await player.Until(() => player.CanClick("Quit(Clone)/Quit"), "the player is asked whether to leave");
        Expect(!player.Sees("Quit(Clone)/Advice"), "there is nothing to bind");
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees("Quit(Clone)"), "the player stays");
        await player.Wait(.1f);
    }

    /// <summary>The server doesn't know the login any more: the way leads back to its screen, though that is in the same scene.</summary>
    async Task LogInAgain()
    {
        await player.Until(() => player.CanClick("UICreateRole(Clone)/SelectCloths/QuickCreateBtn"), "role creation is there");
        MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(
            new ClientMessage.ErrorResp_2 { Info = new() { Id = Texts.LogInAgain } }));
        await player.Click("UITip(Clone)/Yes");
        await player.Click("UILogin(Clone)/But_Login");
    }

    async Task Turn()
    {
        var model = player.Find<Rig>("Root/3DRoot/SelectRole(Clone)/RoleRoot/2/RoleTrans/Model_002(Clone)").Transform;
        await player.Drag("UICreateRole(Clone)/CheckArea", new(-90, 0));
        Expect(model.LocalEulerAngles.Y is > 60 and < 300, "the figure has turned with the pointer");
    }

    /// <summary>The player asks for another name, and thinks of one before it has come.</summary>
    async Task WriteBeforeSuggestion()
    {
        const int Suggestions = 1519;
        var hall = player.Server.Hall;
        hall.Post(() => hall.Hold(Suggestions));
        await player.Click($"{NameStep}/randomName/btn_Random");
        await player.Click($"{NameStep}/randomName/inputField");
        Field.SelectAll();
        await player.Type("小茶");
        hall.Post(() => hall.LetGo(Suggestions));
        await player.Wait(1);
        Expect(Field.Content == "小茶", "what the player has written stays");
    }

    async Task Join(string name)
    {
        await player.Click($"{NameStep}/randomName/inputField");
        Field.Content = "";
        await player.Type(name);
        await player.Until(() => player.Find<Button>($"{NameStep}/btn_JoinGame").IsUsable,
            "the button doesn't rest from the last press any more");
        await player.Click($"{NameStep}/btn_JoinGame");
    }
}
