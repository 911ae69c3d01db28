namespace Game.Hall;

/// <summary>Shows players wherever they appear: their head, the frame round it, and what is known of them.</summary>
public static class PlayerKit
{
    /// <summary>Shows a player's head on a node made from the template "PlayerHead".</summary>
    public static void SetHead(SceneObject head, string ioc, int roleId, int headBoxId)
    {
        if (head.Find<Image>("") is { } picture && !picture.Show($"HeadIMG_{(ioc == "" ? roleId : ioc)}"))
            picture.Show("DefaultHeadImg");
        SetHeadBox(head, headBoxId);
    }

    /// <summary>Shows the player's own head, as others see it.</summary>
    public static void SetOwnHead(SceneObject head)
    {
        var player = LocalPlayerData.player!;
        SetHead(head, OwnHead, player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
        head.Find<Image>("")?.Show(PictureOfOwn(OwnHead));
    }

    /// <summary>The picture of a head that the player can choose. Their own figure wears its hair there, too.</summary>
    public static string PictureOfOwn(string head)
    {
        const int Hair = 0;
        var figure = LocalPlayerData.player?.CreateRoleId ?? 0;
        var worn = head == Number(figure) ? RoleManager.GetRole(figure)?.MsgClothing : null;
        var hair = worn?.Select(garment => DataManager.Instance.RoleClothesTable.GetValueOrDefault(garment.Id)).FirstOrDefault(garment => garment?.type == Hair);
        return hair != null ? $"head-{hair.emoji}" : $"HeadIMG_{head}";
    }

    /// <summary>Shows a player on a node made from the template "SeatHead".</summary>
    public static void SetSeatHead(SceneObject head, string ioc, int roleId, int headBoxId)
    {
        head.SetImage("Head", $"SeatIMG_{(ioc == "" ? roleId : ioc)}");
        SetHeadBox(head, headBoxId);
    }

    /// <summary>Lays the frame that a player wears round the head, or the common ring if there is none.</summary>
    public static void SetHeadBox(SceneObject head, int boxID)
    {
        head.SetActive("Ring", boxID == 0);
        head.SetActive("HeadBox", boxID != 0);
        if (boxID != 0)
            head.SetImage("HeadBox", $"HeadBox_{boxID}");
    }

    /// <summary>The role whose head stands for the player; unknown until the roles have come.</summary>
    public static string OwnHead => LocalPlayerData.player switch
    {
        null => "",
        { Ioc: "" } player => Number(player.MsgRole?.Id ?? 0),
        _ when RoleManager.myRoleList.Count == 0 => "",
        { Ioc: var head } when int.TryParse(head, out var role) && RoleManager.IsRoleValid(role) => head,
        var player => Number(player.CreateRoleId),
    };

    /// <summary>Opens somebody's card, or the player's own.</summary>
    public static void ShowPersionMessage(string playerId) =>
        ScreenManager.Instance.CreateMenu<ViewPersionSystem>(UIPath.UI_PersionSystem)?.ShowPlayerInfo(playerId);

    static string Number(int value) => value.ToString();
}
