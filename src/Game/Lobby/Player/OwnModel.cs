using Game.General;

namespace Game.Hall;

/// <summary>Shows the player's own figure, with the pet that goes with it.</summary>
public static class OwnModel
{
    /// <summary>Leaves a figure of the other sex as it is.</summary>
    public static void RefreshMyData(this ModelContainer model, int layer)
    {
        if (RoleManager.GetRole(model.Sex) is not { } figure)
            return;
        model.RefreshClothData(figure.ModelData, ClothDataConvert.ConvertTo(figure.MsgClothing), layer);
        model.RefreshModelData(figure.ModelData);
        model.RefreshPet();
    }

    /// <summary>Sets the pet that the player takes along beside the figure. Without one nothing stands there.</summary>
    public static void RefreshPet(this ModelContainer model)
    {
        if (DataManager.Instance.PetTable.TryGetValue((int)(LocalPlayerData.player?.PetFightTId ?? 0), out var pet))
            model.SetPetModel(pet, ispaiju: false, ModelContainer.FigureLayer);
        else
            model.DestroyPetModel();
    }
}
