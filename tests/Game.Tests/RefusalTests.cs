using Game;
using Ginkgo;

namespace GameTests;

public sealed class RefusalTests
{
    [Fact]
    public void A_refusal_is_read_beside_other_messages_and_said_once() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int TooLittleGold = 303, TooFewJewels = 304;
        PWTool.ShowMinTips("贈送成功！", canRepeat: true);
        await Task.WhenAll(((int[])[TooLittleGold, TooLittleGold, TooFewJewels]).Select(refusal => hear(new ClientMessage.ErrorResp_2 { Info = new() { Id = refusal } })));
        Assert.Equal(["贈送成功！", "金幣不足。", "鑽石不足。"], Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<IL_UIExplain>()).Select(message => message.content));
    });

    /// <summary>It doesn't say which request it is about.</summary>
    [Fact]
    public void A_refusal_leaves_the_gold_in_the_jar_and_a_gift_still_counts() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        DrinkShopManager.Collect(null);
        await hear(new EmployeeMessage.GoldShopResp_7018 { GoldNum = 500 });
        await hear(new ClientMessage.ErrorResp_2());
        await hear(new AssociationMessage.AssociationDonateResp_6013());
        Assert.Equal((500, 1), (DrinkShopManager.goldShopResp_7018!.GoldNum, AssociationManager.GiftsToday));
    });
}
