/*
 * Visits the mirror twice during role creation, changing ears and hair first, then hair colour and
 * voice, and joins with the suggested name. The finished role is then compared with the choices of
 * both visits, which shows that leaving by Close keeps what was set. The id of the hair has to be
 * read while the mirror still exists.
 */
using Game;
using Game.Data;
using static Game.Data.Gender;

namespace Flows;

/// <summary>
/// A newcomer goes to the mirror, comes back, and goes there again before choosing a name:
/// the lobby shows who looked into it last.
/// </summary>
public sealed class NewFace : Flow
{
    const string Mirror = "UIFabriFace(Clone)/Panel", Menu = $"{Mirror}/LeftPanel/MainMenu";
    const string ToMirror = "UICreateRole(Clone)/SelectCloths/SkipDressupBtn";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        await player.EnterAccount("鏡前茶客");
        await player.Click("UICreateRole(Clone)/SelectGender/Gender/2");
        await player.Click(ToMirror);
        // The drag is long enough to take the first slider to its end, which is why Ear_Size is
        // expected to be 1 below.
        await player.Drag($"{Mirror}/PropertyPanel/Sliders/Viewport/Content/cell_1/Slider/Way/Handle", new(500, 0));
        await player.Click($"{Menu}/Hair");
        await player.Click($"{Mirror}/PropertyPanel/Hair/Viewport/Content/cell_1");
        await player.Click($"{Mirror}/Close");

        await player.Click(ToMirror);
        await player.Click($"{Menu}/Hair");
        // Drags the picker far to one corner; the first two digits of the colour must then be FF.
        await player.Drag($"{Mirror}/Tools/ColorPicker/Picker", new(400, 400));
        await player.Click($"{Menu}/Voice");
        await player.Click($"{Mirror}/LeftPanel/VoiceSubMenu/List/Viewport/Content/cell_4");
        // Read before ContinueBtn, as Instance is null once the mirror has closed.
        var hair = ViewFabriMain.Instance!.ClothData.First(cloth => cloth.Type == ClothType.Hair).Id;
        await player.Click($"{Mirror}/ContinueBtn");
        // The name is filled in after the screen appears, and joining has to wait for it.
        await player.Until(() => player.Read("UICreateRole(Clone)/CreateName/randomName/inputField/Area/Text") != "",
            "a name is suggested");
        Expect(ViewFabriMain.Instance == null, "the mirror is gone");
        await player.Click("UICreateRole(Clone)/CreateName/btn_JoinGame");
        // The lobby alone is not enough: the checks below need the role, which may be missing
        // while the window is already seen.
        await player.Until(() => player.Sees("UIMainInterface(Clone)") && RoleManager.GetRole(Woman) != null, "the lobby is there");

        var role = RoleManager.GetRole(Woman)!;
        var shape = Newtonsoft.Json.Linq.JObject.Parse(role.ModelData);
        Expect($"{shape["Ear_Size"]}" == "1", "the ears are as large as they can be");
        Expect($"{shape["Color_Hair"]}"[..2] == "FF", "the hair has its strongest colour");
        // The second visit chose no hairdo, so 2003 can only come from cell_1 of the first one.
        Expect(role.MsgClothing.Any(cloth => cloth.Id == hair) && hair == 2003, "it is the hairdo of the first visit");
        Expect(LocalPlayerData.player!.VoiceType == 14, "the voice has been told");
        await player.Wait(2);
    }
}
