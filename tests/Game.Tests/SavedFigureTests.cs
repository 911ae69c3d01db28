using Game;
using Game.General;
using Ginkgo;
using Newtonsoft.Json;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>What a server has of a player's figure and room, whoever has written it.</summary>
public sealed class SavedFigureTests
{
    [Theory]
    [InlineData("""{"Ear_Size":"0,25","Nose_Size":7,"Color_Hair":"5A3628FF","Color_Body":"FFECDD"}""", """{"Ear_Size":"0,25","Nose_Size":"7","Color_Hair":"5A3628FF","Color_Body":"FFECDD"}""")]
    [InlineData("""{"Neck_Size":"NaN","Jaw_Size":"∞","Leg":1e99,"Ear_Size":"","Nose_Size":null,"Height":{}}""", """{"Neck_Size":"0.5","Jaw_Size":"0.5","Ear_Size":"0.5","Nose_Size":"0.5","Height":"1"}""")]
    [InlineData("""{"Color_Eye":"","Color_Hair":"FFFFF","Color_Body":"Infinity"}""", "{}")]
    [InlineData("[1]", "{}")]
    [InlineData("null", "{}")]
    public void Nonsense_in_a_shape_shows_the_same_figure_to_everybody(string saved, string read) =>
        Assert.Equal(read, RoleModelData.Parse(saved).ToString(Formatting.None));

    [Theory]
    [InlineData("null")]
    [InlineData("""{"101":{"pos_x":"NaN","pos_y":{},"rot_x":""}}""")]
    public void A_figure_is_whole_and_dressed_and_can_be_changed_whatever_was_saved(string layout) => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new()
        {
            Id = "1",
            CreateRoleId = Woman,
            FurnitureUsed = { DataManager.Instance.RoleFurnitureTable.Keys.First() },
            FurnitureModel = layout,
        };
        await hear(new PlayerMessage.GetRoleListResp_1004
        {
            MsgRoles = { new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, ModelData = """{"Neck_Size":"NaN","Color_Eye":""}""" } },
        });
        ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMain);
        await HeadlessGame.Until(() => ScreenManager.Instance.FindMenu<ViewFabriMenu>() != null);
        ScreenManager.Instance.FindMenu<ViewFabriMenu>()!.SetInitMenu(MenuType.Eye);
        var figure = ViewFabriMain.Instance!.m_ModelContainer;
        Assert.NotNull(figure.GetTarget(EquipType.Shoe));
        Assert.All(figure.Role!.GetComponent<Rig>()!.Bones, bone => Assert.True(float.IsFinite(bone.Position.Length())));
        var texts = ScreenManager.Instance.FindMenu<ViewFabriMenu>()!.SceneObject.GetComponentsBelow<Text>();
        Assert.Equal("瞳色", texts.Find(text => text.SceneObject.Transform.Parent!.Name == "ColorPicker")!.PlainContent);
    });
}
