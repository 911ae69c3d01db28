/*
 * Changes the sound, the effects, the wish about followers and the script on the page of settings,
 * and checks each change where the game keeps it. ChooseScript is called twice: "No" must leave
 * the script alone, "Yes" leads through a new login. After that the preferences are read from the
 * disk, which shows that they were written while the game still ran.
 */
using Game;
using Game.Globle;
using Ginkgo;

namespace Flows;

/// <summary>Turns everything on the page of settings, and finds it all as it was left after a change of the script.</summary>
public sealed class Settings : Flow
{
    const string Page = "UISetting(Clone)/Panel", Gear = "UIMainInterface(Clone)/TopRightPart/Setting";

    public override async Task Play(Player player)
    {
        // Silence is the starting point: the two clicks on Add have to turn the music on as well
        // as bring it to about .4.
        AudioManager.OpenMusic = false;
        await player.EnterLobby("旺角美姐");
        await player.Click(Gear);
        await player.Click($"{Page}/MusicSound/Add");
        await player.Click($"{Page}/MusicSound/Add");
        Expect(AudioManager.OpenMusic && AudioManager.MusicVolume is > .39f and < .41f, "who was silent hears music again");
        await player.Drag($"{Page}/EffectSound/Slider/Way/Handle", new(-204, 0));
        Expect(AudioManager.SoundVolume is > .4f and < .6f, "sounds follow the slider");

        await player.Click($"{Page}/SwitchBtns/PySwtich");
        Expect(!Particles.AreShown && !Scene.Current.Space.IsSmooth, "the finer effects rest at once");
        // The old value is kept because either one may be set: the check asks for a change, not
        // for a certain state.
        var before = LocalPlayerData.player!.IsConcern;
        await player.Click($"{Page}/SwitchBtns/FocusSwtich");
        await player.Until(() => LocalPlayerData.player!.IsConcern != before, "the server has taken the wish about followers");

        await ChooseScript(player, "No");
        Expect(player.Read($"{Page}/Language/Dropdown/Label") == "繁體中文", "who stays keeps the script");
        await ChooseScript(player, "Yes");
        await player.Until(() => player.Read("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet/Text") == "宠物", "the lobby speaks Simplified, and nobody had to type");

        var stored = new Preferences(Path.Combine(Folders.Data, "preferences.json"));
        // The 1 is what a missing entry would give, so only a stored 0, the Simplified script,
        // passes.
        Expect(stored.GetFloat("MusicVolume") < .41f && stored.GetInt("TextLanguage", 1) == 0 && stored.GetText($"PySwtich_{LocalPlayerData.id}") == "False", "all of it is on the disk already");
        Expect(!Particles.AreShown, "the effects still rest after the login");
        // Back to the Traditional script before the page is opened for the last time.
        Config.TextLanguage = 1;
        await player.Click(Gear);
        await player.Wait(1);
    }

    /// <summary>
    /// Picks the first script of the list and answers the question that follows; the answer is the
    /// name of the button, "Yes" or "No".
    /// </summary>
    static async Task ChooseScript(Player player, string answer)
    {
        await player.Click($"{Page}/Language/Dropdown");
        await player.Click($"{Page}/Language/Dropdown/Dropdown List/Viewport/Content/Item 0");
        await player.Click($"Root/2DRoot/LV3/UITip(Clone)/{answer}");
    }
}
