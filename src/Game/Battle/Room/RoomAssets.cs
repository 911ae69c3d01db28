using Game.General;

namespace Game.Fight;

/// <summary>
/// Has workers read what the table in space will show: the room, its guests and their clothes. All of them sit down in one frame,
/// which would otherwise wait for hundreds of files.
/// </summary>
static class RoomAssets
{
    static readonly string[] house = ["Desk_01", "Chair_01", MahJongDesktopFactor.Room, "KaPai", ModelContainer.Model];

    /// <summary>Ends when everything is there that the entry reply makes necessary.</summary>
    public static async Task Load()
    {
        if (FightManager.PrefersSimpleMode
            || LocalPlayerData.Get(LocalPlayerData.Entry) is not GameEngineMessage.EngineIntoGameResp_100002 entry)
        {
            return;
        }
        await Load(PlayerIntoRoomMessage.PlayerIntoRoomResp.Parser.ParseFrom(entry.MsgDataPlayerIntoRoom));
    }

    /// <summary>Ends when everything is there that shows this table in space.</summary>
    public static async Task Load(PlayerIntoRoomMessage.PlayerIntoRoomResp room)
    {
        var pictures = await Task.Run(() => Read(room));
        await Task.WhenAll(pictures.Select(picture => picture.Bring()));
    }

    /// <summary>Gives back the pictures on the surfaces: these still have to go to the graphics card.</summary>
    static Texture2D[] Read(PlayerIntoRoomMessage.PlayerIntoRoomResp room)
    {
        var tables = DataManager.Instance;
        var guests = room.OtherMsgPlayerInfo;
        var clothes = guests.SelectMany(guest => guest.CreateRoleClothing)
            .Select(cloth => tables.RoleClothesTable.GetValueOrDefault(cloth.Id)?.model);
        var furniture = (room.RoomInfo?.MsgPaiJuInfo?.HostPlayerFurnitureUsed ?? [])
            .Select(id => tables.RoleFurnitureTable.GetValueOrDefault(id)?.model);
        var assets = house.Concat(clothes).Concat(furniture).OfType<string>().Distinct().AsParallel()
            .SelectMany(model => ArchiveTable.Find<Template>(model)?.ReadAssets() ?? []).ToArray();
        foreach (var mesh in assets.OfType<Mesh>())
            Outfit.Find(mesh.Name, isFar: true);
        foreach (var sex in guests.Select(guest => guest.CreateRoleId).Distinct())
            ModelContainer.Read(sex, isFar: true);
        return [.. assets.OfType<Material>()
            .SelectMany(material => (Sprite?[])[material.Picture, material.Back]).OfType<Sprite>()
            .Select(picture => picture.Texture).OfType<Texture2D>().Distinct()];
    }
}
