/*
 * Leads the dressing room through saves that succeed, lose their answer, are partly refused or
 * stay unanswered, and at last through a restart of the server. Play makes the first changes by
 * hand and then runs the phases in a fixed order, as each relies on the fans and garments that the
 * one before has left. ChangeAll alters shape, garment and table, SaveAll saves until nothing is
 * pending, and LoseAnswer joins both around a lost line. The Change flags of the room tell which
 * parts the server hasn't confirmed yet.
 */
using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.Gender;

namespace Flows;

/// <summary>
/// A player changes a garment, the face, the hair's colour, the voice and the card table, and saves. Whatever happens to
/// the requests, nothing is lost, and the fan is paid once. After a restart of the server everything is still there.
/// </summary>
public sealed class Outfit : Flow
{
    const string Guest = "銀杏茶客", Save = $"{Dressing.Editor}/Save", Question = "UIPopWindow_2(Clone)/Panel/FuncRoot";
    const int Fan = 10008, Shape = 1114, Clothes = 1113, Furniture = 1518, Layout = 1552, NotOwned = 2116;

    /// <summary>The tables that a guest has at first.</summary>
    static readonly int[] tables = [101, 102];

    Player player = null!;

    /// <summary>
    /// It is looked up at each use, because Restart closes the room and opens another.
    /// </summary>
    static ViewFabriMain Room => ViewFabriMain.Instance!;

    static int Fans => ItemManager.GetItemNumber(Fan);

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        await Dressing.EnterRoom(player, Guest);
        await player.Click($"{Dressing.Wardrobe}/Lable/1");
        await player.Click($"{Dressing.Wardrobe}/Page/Viewport/Content/cell_2");
        await player.Click($"{Dressing.Figure}/Face");
        await player.Drag($"{Dressing.Editor}/ItemPanel/PropertyPanel/Sliders/Viewport/Content/cell_1/Slider/Way/Handle", new(60, 0));
        await player.Click($"{Dressing.Figure}/Hair");
        await player.Drag($"{Dressing.Editor}/RightPanel/Tools/ColorPicker/Picker", new(400, 0));
        await player.Click($"{Dressing.Figure}/Voice");
        await player.Click($"{Dressing.Editor}/LeftPanel/VoiceSubMenu/List/Viewport/Content/cell_3");
        await player.Click($"{Dressing.Editor}/RightPanel/Menu/MahjongData");
        await player.Click($"{Dressing.Editor}/ItemPanel/MahJongPanel/Page/Viewport/Content/cell_2");
        Expect(Room.GetFurnitureData(tables[1]) != null, "the other table is chosen");

        await player.Click(Save);
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)"), "without a fan the shop is offered");
        // The leftmost button turns the offer down, so all four kinds of change must still be
        // pending afterwards.
        Answer(0);
        await player.Wait(1);
        Expect(Room is { ChangeModelData: true, ChangeVoiceType: true, ChangeClothData: true, ChangeRoomData: true },
            "nothing has been saved");

        var hall = player.Server.Hall;
        hall.Post(() => hall.Ledger.Give(hall.Accounts.FindByAccount(Guest)!, Reward.Item(Fan, 5)));
        await player.Until(() => Fans == 5, "the fans have come");
        await SaveAll();
        Expect(Fans == 4, "one fan is paid for all of it");
        Expect(LocalPlayerData.player!.FurnitureModel == "", "no piece has a place of its own");

        // Each round costs one fan, so the four left go down to 0. Another request in this list
        // would need more fans than the five given above.
        foreach (var request in (int[])[Shape, Clothes, Furniture, Layout])
            await LoseAnswer(request);
        await BeRefused();
        await MissAnswer();
        await Restart();
    }

    /// <summary>Presses a button of the question, counted from the left.</summary>
    static void Answer(int button)
    {
        // Only shown buttons count, as a hidden one would shift the places.
        var buttons = Scene.Current.Find(Question)!.Transform.Children.ToArray().Where(child => child.SceneObject.IsShown);
        buttons.ElementAt(button).GetComponent<Button>()!.Click();
    }

    async Task SaveAll()
    {
        await player.Click(Save);
        await player.Wait(.5f);
        // The question comes only when the shape or colours have changed. A second save of clothes
        // or furniture alone goes through without it.
        if (player.Sees("UIPopWindow_2(Clone)"))
            Answer(1);
        // Success is told either in a window or in a passing line of text, and either will do.
        await player.Until(() => player.Sees("CW_Title_Content_Yes_Close(Clone)")
            || player.Says("UIExplain(Clone)/BG/Text", "數據保存成功"), "the player hears that all is saved");
        await player.Wait(1);
        Expect(!Room.HasChanges, "it is");
        if (player.Sees("CW_Title_Content_Yes_Close(Clone)"))
            await player.Press(new(Key.Escape));
        await player.Wait(1);
    }

    static void ChangeAll()
    {
        // The new value must differ from the present one, or there would be nothing to save:
        // "0.25" becomes "0.75", and anything else becomes "0.25".
        Room.ModifyModelData("Ear_Size", Room.GetModelData("Ear_Size") == "0.25" ? "0.75" : "0.25");
        Room.ModifyClothData(1, Room.GetClothData(2101) == null ? 2101 : 2102);
        // This takes the table that isn't in the room. It relies on a chosen table replacing the
        // other, since First throws when both are there.
        Room.ModifyFurnitureData(new(tables.First(table => Room.GetFurnitureData(table) == null), 1));
    }

    async Task LoseAnswer(int request)
    {
        // The count is taken before the save, so the check at the end covers the first try and the
        // repeated one together.
        var fans = Fans;
        ChangeAll();
        player.Server.Hall.Post(() => player.Server.Hall.LoseAnswerTo(request));
        await player.Click(Save);
        await player.Until(() => player.Sees("UIPopWindow_2(Clone)"), "a fan is asked for");
        Answer(1);
        await player.LoseLine();
        // The shape is what the fan pays for. Once it counts as saved, saving the rest again asks
        // for no second fan.
        await player.Until(() => !Room.ChangeModelData, $"what was done before the answer to {request} was lost counts as saved");
        await player.Wait(1);
        if (Room.HasChanges)
            await SaveAll();
        Expect(Fans == fans - 1, $"one fan is paid, though the answer to {request} was lost");
        fans = Fans;
    }

    /// <summary>One refusal doesn't keep the rest from being saved.</summary>
    async Task BeRefused()
    {
        ChangeAll();
        // The ear goes back to its saved value, as no fan is left by now and a changed shape would
        // ask for one.
        Room.ModifyModelData("Ear_Size", LocalEar());
        Room.ModifyClothData(1, NotOwned);
        await player.Click(Save);
        await player.Until(() => !Room.ChangeRoomData, "the furniture is saved");
        // The place is sent apart from the furniture. Without this wait its answer could still be
        // on the way when the next phase begins.
        var last = Pending.Watch<PlayerMessage.UpdateFurnitureResp_1552>();
        await player.Until(() => last.IsOver, "so is its place");
        Expect(Room.ChangeClothData, "the refused garment still waits");
        // The four rounds before have saved 2101, 2102, 2101 and 2102 in turn, so this puts the
        // saved garment back on and the refused one isn't sent again.
        Room.ModifyClothData(1, 2102);

        static string LocalEar() => Newtonsoft.Json.Linq.JObject.Parse(RoleManager.GetRole(Woman)!.ModelData)["Ear_Size"]!.ToString();
    }

    /// <summary>The server is silent for longer than anybody waits: the button can be pressed again.</summary>
    async Task MissAnswer()
    {
        Room.ModifyClothData(1, Room.GetClothData(2101) == null ? 2101 : 2102);
        var hall = player.Server.Hall;
        hall.Post(() => hall.Hold(Clothes));
        await player.Click(Save);
        // The answer is held back during the whole wait. The change must stay pending, because
        // only an answer may clear it.
        await player.Wait(9);
        Expect(Room.ChangeClothData, "nothing has been confirmed");
        // Save isn't pressed again, so it is the held request itself that clears the change.
        hall.Post(() => hall.LetGo(Clothes));
        await player.Until(() => !Room.HasChanges, "the late answer counts");
    }

    async Task Restart()
    {
        // All of this is read before the room closes, since Room is null afterwards. The ids are
        // sorted, so that another order after the login doesn't count as a difference.
        var clothes = Worn();
        var model = Room.GetModelData("Ear_Size") + Room.GetModelData("Color_Hair");
        var voice = Room.curVoiceType;
        var furniture = string.Join(' ', Room.Furniture.Keys.Order());
        await player.Click($"{Dressing.Editor}/BackBtn");
        await player.Until(() => ViewFabriMain.Instance == null, "the room is closed");
        await player.Server.Stop();
        // The loss has to be seen before the server starts again, or the wait for the login would
        // pass at once on the old one.
        await player.Until(() => !LocalPlayerData.isLogin, "the server is gone");
        await player.Server.Start();
        await player.Until(() => LocalPlayerData.isLogin, "the player is back");
        await player.Wait(2);
        await player.Click("UIMainInterface(Clone)/3DUI/CheckArea");
        await player.Click("UIMainInterface(Clone)/Team/MyOperate/Mask/FabridBtn");
        await player.Until(() => player.Sees(Save), "the room is open again");
        Expect(Worn() == clothes, "the clothes are as they were saved");
        Expect(Room.GetModelData("Ear_Size") + Room.GetModelData("Color_Hair") == model, "so are shape and colours");
        // The 13 proves that the voice chosen in Play was kept. Comparing before and after alone
        // would also pass if the choice had never taken hold.
        Expect(Room.curVoiceType == voice && voice == 13, "the voice");
        Expect(string.Join(' ', Room.Furniture.Keys.Order()) == furniture, "and the furniture");

        static string Worn() => string.Join(' ', Room.ClothData.Select(cloth => cloth.Id).Order());
    }
}
