using Game.Data;

namespace Game.Fight;

/// <summary>What the host of the table has brought along. Where they have nothing of a kind, the house's own serves.</summary>
public static class HostFurniture
{
    public const int Desk = 1, Chair = 2, CardSet = 3, Background = 5;

    /// <summary>The picture of a card from behind.</summary>
    public static string CardBack => Painted(CardSet, "Poker_01");

    /// <summary>The picture of the table as it looks from above.</summary>
    public static string FlatTable => Painted(Desk, "Desk_01", "_table");

    /// <summary>All pieces of a kind, the favourite first. A fight with the boss knows no host.</summary>
    public static IEnumerable<RoleFurnitureData> All(int kind) =>
        FightManager.Instance is { playType: not PlayType.BossFight, paiJuInfo: { } game }
            ? game.HostPlayerFurnitureUsed
                .Select(id => DataManager.Instance.RoleFurnitureTable.GetValueOrDefault(id))
                .OfType<RoleFurnitureData>()
                .Where(row => row.type == kind)
            : [];

    /// <summary>The material of a face in the set that the game is played with.</summary>
    public static Material? CardMaterial(int face) =>
        All(CardSet).Select(row => row.model).Append("card")
            .Select(set => AssetManage.Instance.GetMaterrial($"{set}_{face}"))
            .FirstOrDefault(found => found != null);

    /// <summary>Makes the first piece that there is a model for.</summary>
    public static SceneObject? Make(int kind, string otherwise) =>
        All(kind).Select(row => row.model).Append(otherwise)
            .Select(model => AssetManage.Instance.LoadSceneObject(model))
            .FirstOrDefault(made => made != null);

    /// <summary>The picture of the first piece that is painted here.</summary>
    static string Painted(int kind, string otherwise, string side = "") =>
        All(kind).Select(row => row.icon + side).FirstOrDefault(picture => AssetManage.Instance.GetSprite(picture) != null)
        ?? otherwise + side;
}
