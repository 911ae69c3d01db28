using System.Numerics;
using Game.General;

namespace Game.Hall;

/// <summary>Shows a player's own figure, with the pet that goes with it.</summary>
public static class PlayerModel
{
    /// <summary>Shows who plays here. Leaves a figure of the other sex as it is.</summary>
    public static void RefreshMyData(this ModelContainer model, int layer)
    {
        if (RoleManager.GetRole(model.Sex) is not { } figure)
            return;
        model.RefreshClothData(figure.ModelData, ClothDataConvert.ConvertTo(figure.MsgClothing), layer);
        model.RefreshModelData(figure.ModelData);
        model.RefreshPet();
    }

    /// <summary>Shows somebody else.</summary>
    public static void RefreshData(this ModelContainer model, PlayerMessage.MsgOhterPlayer player)
    {
        model.RefreshModelData(player.CreateRoleModelData);
        model.RefreshClothData(
            player.CreateRoleModelData, ClothDataConvert.ConvertTo(player.CreateRoleClothing), ModelContainer.FigureLayer);
        model.ShowPet(player.PetFightTId);
    }

    /// <summary>Sets the pet that the player takes along beside the figure.</summary>
    public static void RefreshPet(this ModelContainer model) => model.ShowPet(LocalPlayerData.player?.PetFightTId ?? 0);

    /// <summary>
    /// Where there is little room, a pet on the floor stands nearer to its owner, and a little before wide clothes.
    /// One on the shoulder stays there.
    /// </summary>
    /// <param name="share">What is left of the way between them.</param>
    public static void DrawPetNear(this ModelContainer model, float share)
    {
        const float Forward = .2f;
        if (model.PetOnFloor is { } pet)
            pet.Position += new Vector3(model.Role!.Transform.Position.X - pet.Position.X, 0, Forward) * (1 - share);
    }

    /// <param name="kind">0 for whoever has no pet along: nothing stands there then.</param>
    static void ShowPet(this ModelContainer model, long kind)
    {
        if (DataManager.Instance.PetTable.TryGetValue((int)kind, out var pet))
            model.SetPetModel(pet, ispaiju: false, ModelContainer.FigureLayer);
        else
            model.DestroyPetModel();
    }
}
