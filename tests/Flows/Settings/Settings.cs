/*
 * Changes sound, voice, effects, followers and script on the page of settings, and checks each
 * change where the game keeps it. In between, TryCodes enters gift codes and commands in the
 * window for codes, which it opens from the same page and leaves closed. The script is chosen
 * twice, once put away with the back key and once confirmed, which leads through a new login. At
 * the end the preferences are read from the disk and compared with what was chosen.
 */
using Game;
using Game.Data;
using Game.Globle;
using Ginkgo;

namespace Flows;

/// <summary>Turns everything on the page of settings, and finds it all as it was left after a change of the script.</summary>
public sealed class Settings : Flow
{
    const string Page = "UISetting(Clone)/Panel", Gear = "UIMainInterface(Clone)/TopRightPart/Setting";
    const string Question = "Root/2DRoot/LV3/UITip(Clone)";

    public override async Task Play(Player player)
    {
        // Music starts switched off, so that the clicks on Add must turn it on and not only make
        // it louder.
        AudioManager.OpenMusic = false;
        await player.EnterLobby("旺角美姐");
        await player.Click(Gear);
        await player.Click($"{Page}/MusicSound/Add");
        await player.Click($"{Page}/MusicSound/Add");
        Expect(AudioManager.OpenMusic && AudioManager.MusicVolume is > .39f and < .41f, "who was silent hears music again");
        await player.Drag($"{Page}/EffectSound/Slider/Way/Handle", new(-204, 0));
        Expect(AudioManager.SoundVolume is > .4f and < .6f, "sounds follow the slider");

        await player.Click($"{Page}/Voice/Dropdown");
        await player.Click($"{Page}/Voice/Dropdown/Dropdown List/Viewport/Content/Item 0");
        await player.Until(() => Config.Language == "P_", "who hears Mandarin gets its phrases");
        await player.Click($"{Page}/SwitchBtns/PySwtich");
        Expect(!Particles.AreShown && !Scene.Current.Space.IsSmooth, "the finer effects rest at once");
        // Compared with the value before the click, so it doesn't matter which way the switch
        // stood.
        var before = LocalPlayerData.player!.IsConcern;
        await player.Click($"{Page}/SwitchBtns/FocusSwtich");
        await player.Until(() => LocalPlayerData.player!.IsConcern != before, "the server has taken the wish about followers");

        await TryCodes(player);
        await ChooseScript(player);
        // The back key has to count as a No: the label is read afterwards and must still name the
        // old script.
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees(Question), "the question is put away");
        Expect(player.Read($"{Page}/Language/Dropdown/Label") == "繁體中文", "who stays keeps the script");
        await ChooseScript(player);
        await player.Click($"{Question}/Yes");
        await player.Until(() => player.Read("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet/Text") == "宠物",
            "the lobby speaks Simplified, and nobody had to type");
        // Looks for a line in the world channel whose shown words differ from its raw content.
        // Lines without words and those with an emoji are passed over, so the difference lies in
        // the script.
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.World)
            .Any(line => ChatWords.Of(line) is { } said && said.Words != line.Content && said.Emoji == null),
            "the regulars do so, too");

        // A second reader of the same file, so the values come from the disk and not from the
        // game's memory. A missing TextLanguage would read as 1 and fail.
        var stored = new Preferences(Path.Combine(Folders.Data, "preferences.json"));
        Expect(stored.GetFloat("MusicVolume") < .41f
            && stored.GetInt("TextLanguage", 1) == 0
            && stored.GetText($"PySwtich_{LocalPlayerData.id}") == "False",
            "all of it is on the disk already");
        Expect(!Particles.AreShown, "the effects still rest after the login");
        Config.TextLanguage = 1;
        await player.Click(Gear);
        await player.Wait(1);
    }

    /// <summary>A code gives its gift once, and a "code" from a stranger sends nobody to his server.</summary>
    static async Task TryCodes(Player player)
    {
        const string Window = "UISecretOrder(Clone)/Panel", Notice = "CW_Title_Content_Yes_Close(Clone)/Panel/Ensure";
        // Read before the first code: both later checks count from here, so a gift given twice
        // would show as 10000 instead of 5000.
        var gold = LocalPlayerData.money;
        await Send("GINKGO1224");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the gift is shown");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => !player.Sees(Window) && LocalPlayerData.money == gold + 5000, "the gift has come");
        // Small letters and a space make no new code of it: the house must know "GINKGO1224"
        // again. Only an accepted code closes the window, so this one is closed by hand below.
        await Send("ginkgo 1224");
        await player.Until(() => player.Says("UIExplain(Clone)/BG/Text", "這個兌換碼已經用過了。"),
            "the house says that it has been used");
        Expect(player.Find<InputField>($"{Window}/InputField").Content == "ginkgo 1224" && LocalPlayerData.money == gold + 5000,
            "the second time nothing comes, and the text stays");
        await player.Click($"{Window}/Close");
        // An address elsewhere, a doubled space and a command without anything to set are all
        // refused. Each time the notice and then the window are closed, because Send opens the
        // window anew.
        foreach (var command in new[] { "SetPlayerPref GatewayUrl=wss://elsewhere.example/gateway", "SetPlayerPref  A=1", "SetPlayerPref" })
        {
            await Send(command);
            await player.Click(Notice);
            await player.Click($"{Window}/Close");
        }
        // The value has an equals sign of its own: only the first one parts name and value, and
        // "=2" has to stay at the end.
        await Send("SetPlayerPref VersionBaseUrl=http://127.0.0.1:1/res=2");
        Expect(Preferences.Player.GetText("VersionBaseUrl") == "http://127.0.0.1:1/res=2"
            && !Preferences.Player.Has("GatewayUrl")
            && !Preferences.Player.Has(""),
            "only addresses of this machine are kept");
        // Removed again, or the made-up address would stay in the player's preferences.
        Preferences.Player.Delete("VersionBaseUrl");
        await player.Click($"{Window}/Close");

        // Opens the window from the page of settings, so the window must be closed when this is
        // called.
        async Task Send(string text)
        {
            await player.Click($"{Page}/Btns/SecCode");
            await player.Click($"{Window}/InputField");
            await player.Type(text);
            await player.Click($"{Window}/Func");
        }
    }

    /// <summary>
    /// Leads up to the question and leaves the answer to the caller, who may press the back key or
    /// click a button. It waits until "No" can be clicked, so that the answer doesn't come too
    /// early.
    /// </summary>
    static async Task ChooseScript(Player player)
    {
        await player.Click($"{Page}/Language/Dropdown");
        await player.Click($"{Page}/Language/Dropdown/Dropdown List/Viewport/Content/Item 0");
        await player.Until(() => player.CanClick($"{Question}/No"), "the player is asked");
    }
}
