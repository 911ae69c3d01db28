using Game.Data;

namespace Game.Hall;

/// <summary>Says what the player has of a currency, always as it is now. The golden plus leads to the shop's page for more.</summary>
public sealed class Currency : IL_UIBase
{
    public enum Kind
    {
        Gold = ItemType.DATA_JSON_TYPE_MONEY,
        Jewels = ItemType.DATA_JSON_TYPE_JEWEL,
        Points = ItemType.DATA_JSON_TYPE_INTEGRAL,
        Beads = ItemType.DATA_JSON_TYPE_PETCOIN,
    }

    public Kind Of { get; set; } = Kind.Gold;

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, OnPlayerDataEvent);
        if (SceneObject.Find("Add") != null)
        {
            RegistButtonAction("Add", () =>
                ViewStoreSystem.OpenPage((int)(Of == Kind.Gold ? MarketLableType.Gold : MarketLableType.Diamond)));
        }
    }

    protected override void Started() => Show();

    void OnPlayerDataEvent(DataEvent change, object? data) => Show();

    void Show()
    {
        if (LocalPlayerData.player != null)
            SetPlainText("Number", Tool.NumberToUint(Purse.Owned((int)Of)));
    }
}
