using Game.Data;

namespace Game.Hall;

/// <summary>Shows players wherever they appear: their head, the frame round it, and what is known of them.</summary>
public static class PlayerKit
{
    /// <summary>Shows a player's head on a node made from the template "PlayerHead".</summary>
    public static void SetHead(SceneObject head, string ioc, int roleId, int headBoxId)
    {
        SetPortrait(head.Find<Image>(""), ioc == "" ? Number(roleId) : ioc);
        SetHeadBox(head, headBoxId);
    }

    /// <summary>Shows a round portrait without its ring. Somebody whom the client doesn't know gets a question mark.</summary>
    public static void SetPortrait(Image? image, string head) =>
        image?.Sprite = Portraits.Round(head) ?? AssetManage.Instance.GetSprite("DefaultHeadImg");

    /// <summary>Shows the player's own head, as others see it.</summary>
    public static void SetOwnHead(SceneObject head)
    {
        var player = LocalPlayerData.player!;
        SetHead(head, LookOfOwn(OwnHead), player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
    }

    /// <summary>Draws the ring round the player's own head as far as they have come on their level.</summary>
    public static void ShowExperience(SceneObject head)
    {
        var player = LocalPlayerData.player!;
        if (DataManager.Instance.PlayerLvTable.TryGetValue(player.Lv, out var level) && level.exp > 0)
            head.SetImageSlider("expValue", (float)player.Exp / level.exp);
    }

    /// <summary>What the portrait shows when the player chooses this head: their own figure looks as it does now.</summary>
    public static string LookOfOwn(string head) =>
        LocalPlayerData.player?.CreateRoleId is { } figure && head == Number(figure)
        && RoleManager.GetRole(figure) is { } own
        && Portrait.Of(figure, own.ModelData, own.MsgClothing.Select(worn => worn.Id), DataManager.Instance.RoleClothesTable) is { } look
            ? $"{look}"
            : head;

    /// <summary>Shows a player on a node of the template "SeatHead". Somebody whom the client doesn't know is a dark shape.</summary>
    public static void SetSeatHead(SceneObject head, string ioc, int roleId, int headBoxId)
    {
        var image = head.Find<Image>("Head")!;
        var portrait = Portraits.AtTable(ioc == "" ? Number(roleId) : ioc);
        image.Sprite = portrait ?? Portraits.AtTable("1");
        image.Color = portrait == null ? Color.Black : Color.White;
        SetHeadBox(head, headBoxId);
    }

    /// <summary>Lays the player's frame round the head, or the common ring if there is none, or one that isn't painted here.</summary>
    public static void SetHeadBox(SceneObject head, int boxID, string ring = "Ring", string frame = "HeadBox")
    {
        var picture = boxID == 0 ? null : AssetManage.Instance.GetSprite($"HeadBox_{boxID}");
        head.SetActive(ring, picture == null);
        head.SetActive(frame, picture != null);
        if (picture != null)
            head.Find<Image>(frame)?.Sprite = picture;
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
