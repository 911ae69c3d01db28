/*
 * Writes the player's three amounts at the start and again at each data event of PlayerManager,
 * and puts shop buttons on gold and jewels.
 */
namespace Game.Hall;

/// <summary>Says what the player has of gold, jewels and beads, and leads to the shop for more.</summary>
public sealed class Purse : IL_MonoBase
{
    protected override void Created()
    {
        base.Created();
        PlayerManager.OnDataEvent += OnPlayerDataEvent;
        // The event belongs to PlayerManager and not to this object, so the handler has to be
        // taken off again at the end.
        AtEnd(() => PlayerManager.OnDataEvent -= OnPlayerDataEvent);
        LeadToShop("GoldInfo", MarketLableType.Gold);
        LeadToShop("DiamondInfo", MarketLableType.Diamond);
    }

    protected override void Started() => Show();

    void LeadToShop(string place, MarketLableType page) => IL_UIBase.SetButtonAction(SceneObject, $"{place}/Add", () =>
    {
        Globle.AudioManager.PlaySound("Menu");
        ViewStoreSystem.OpenPage((int)page);
    });

    /// <summary>
    /// Beads told for this player are stored before Show runs, so the same event already brings the
    /// new number to the screen.
    /// </summary>
    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        // Others' beads are nobody's business, and come as 0.
        if (data is PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer: { } told } && told.Id == LocalPlayerData.id)
            LocalPlayerData.player!.PetCoin = told.Subsidy;
        Show();
    }

    void Show()
    {
        // Without a player the numbers stay as they are.
        if (LocalPlayerData.player is not { } player)
            return;
        foreach (var (place, amount) in new[] { ("GoldInfo", player.Money), ("DiamondInfo", player.Jewel), ("PetCoinInfo", player.PetCoin) })
            IL_UIBase.SetPlainText(SceneObject, $"{place}/Number", Tool.NumberToUint(amount));
    }
}
