using Game;
using Ginkgo;

namespace GameTests;

/// <summary>Figures, companions and pets beside a server that answers without repeating what was asked, or leaves out what it takes for known.</summary>
public sealed class OtherCompanionsTests
{
    const int Woman = 2;

    static PlayerMessage.MsgPlayer Player { get => LocalPlayerData.player!; set => LocalPlayerData.player = value; }

    [Fact]
    public void Clothes_and_shape_are_kept_though_answers_tell_nothing_of_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { CreateRoleId = Woman, ClothingId = { 5 } };
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, ModelData = "{}", MsgClothing = { Worn(2001) } } } });
        var figure = RoleManager.GetRole(Woman)!;
        var bought = 0;
        void Count(DataEvent change, object? answer) => bought += change == DataEvent.OnBuyClothSuccess ? 1 : 0;
        PlayerManager.OnDataEvent += Count;
        await hear(new PlayerMessage.BuyRoleClothingResp_1112 { ClothingId = 7 });
        await hear(new PlayerMessage.BuyRoleClothingResp_1112 { ClothingId = 7 });
        PlayerManager.OnDataEvent -= Count;
        Assert.Equal([5, 7], Player.ClothingId);
        Assert.Equal(2, bought);

        await hear(new PlayerMessage.UseRoleClothingResp_1113());
        Assert.Equal([2001], figure.MsgClothing.Select(worn => worn.Id));
        FigureManager.Save(new PlayerMessage.UseRoleClothingReq_1113 { RoleId = Woman, MsgClothing = { Worn(2002) } });
        await hear(new PlayerMessage.UseRoleClothingResp_1113());
        Assert.Equal([2002], figure.MsgClothing.Select(worn => worn.Id));

        FigureManager.Save(new PlayerMessage.ModifyRoleModelDataReq_1114 { RoleId = Woman, ModelData = "{\"a\":\"0\"}", VoiceType = 13 });
        await hear(new PlayerMessage.ModifyRoleModelDataResp_1114());
        Assert.Equal(("{\"a\":\"0\"}", 13), (figure.ModelData, Player.VoiceType));
        Assert.Equal("{\"a\":\"0.5\"}", Game.General.RoleModelData.Parse("{\"a\":0.5}").ToString(Newtonsoft.Json.Formatting.None));

        static PlayerMessage.MsgClothing Worn(int garment) => new() { Type = 1, Id = garment };
    });

    [Fact]
    public void A_companion_is_new_who_was_not_held_for_good() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Held = 11, Lent = 12, Silent = 13;
        Player = new();
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { Role(Held, -1), Role(Lent, 5000) } });
        await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(Silent, -1) });
        RoleManager.KnowAll();
        foreach (var role in (int[])[Held, Lent, Silent])
            await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(role, -1) });
        Assert.Equal([false, true, false], new[] { Held, Lent, Silent }.Select(RoleManager.HasCome));

        static PlayerMessage.MsgRole Role(int id, long time) => new() { Id = id, LastTime = time };
    });

    [Fact]
    public void Roles_lists_tell_alone_which_emoji_and_phrases_are_unlocked_and_a_woman_without_a_voice_has_some() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Companion = 11, Free = 111, Unlocked = 112, ForGold = 117;
        Player = new() { CreateRoleId = Woman };
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, UnlockHotLanguage = { Unlocked } }, new PlayerMessage.MsgRole { Id = Companion, LastTime = -1 } } });
        await hear(new PlayerMessage.UnlockEmojiResp_1106 { RoleId = Companion, UnlockEmoji = { 5 } });
        Assert.Equal([5], RoleManager.UnlockedEmoji);
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayEditor);
        await Task.Yield();
        await Task.Yield();
        var rows = Scene.Current.Find("UIFastSayEditor(Clone)/RoleFastSay/Viewport/Content")!;
        Assert.Equal([Unlocked, ForGold, Free], rows.Transform.Children.ToArray().Where(row => row.SceneObject.IsActive).Select(row => int.Parse(row.Name)).Take(3));
    });

    [Fact]
    public void Only_the_whole_form_of_an_id_makes_a_companion() =>
        Assert.Equal(["C00000012"], new[] { "C00000012", "C12", "Charlie", "C00000012a", "10000012" }.Where(Companions.IsOne));

    [Fact]
    public void A_machine_without_a_time_has_free_draws_and_calls_nobody() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Common = 2;
        foreach (var (time, calls) in new[] { (0, true), (-1, false) })
        {
            await hear(new ActivityMessage.GetTwistedEggDataResp_10001 { MsgTwistedEgg = { new ActivityMessage.MsgTwistedEgg { Id = Common, FreeTimeInterval = time } } });
            Assert.Equal((true, calls, calls), (EggManager.IsFree(Common), EggManager.HasRoleFree, Mark.Shows("GuestBook")));
        }
    });

    [Fact]
    public void What_a_pet_costs_that_has_learned_enough_is_the_servers_to_say() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        // Another test may have left a game.
        (FightNotify.isInGame, FightNotify.matchStatus) = (false, MatchStatus.None);
        var level = DataManager.Instance.PetLevelTable[3][5];
        ScreenManager.Instance.CreateMenu(UIPath.UI_Pet);
        foreach (var (experience, isSent) in new[] { (level.exp - 1, false), (level.exp, true) })
        {
            await hear(new PetMessage.GetPetListResp_8101 { MsgPets = { new PetMessage.MsgPet { Id = 1, TId = DataManager.Instance.PetTable.Keys.First(), Quality = 3, Level = 5, Exp = experience } } });
            Assert.Equal(isSent, (await HeadlessGame.Sent(8102, async () =>
            {
                Scene.Current.Find($"{UIPath.UI_Pet}(Clone)")!.Find<Button>("Panel/RolePanel/FuncBtn")!.Click();
                await Task.Yield();
                await Task.Yield();
            })).Count > 0);
        }
    });
}
