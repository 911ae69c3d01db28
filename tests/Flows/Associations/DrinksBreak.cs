using Game;

namespace Flows;

/// <summary>The line breaks in place of the answers as the player empties the jar and buys a larger one: both are done once.</summary>
public sealed class DrinksBreak : Drinks
{
    const int Jar = 7018;

    protected override (int Level, int Gold) Start => (1, 900);

    public override async Task Play(Player player)
    {
        await base.Play(player);
        var row = DataManager.Instance.goldShopTable[Start.Level];
        var before = LocalPlayerData.money;
        // The first answer only says what lies in the jar.
        player.Server.Hall.Post(() => player.Server.Hall.Hold(Jar));
        await player.Click($"{Panel}/Panel2/Jar/Back");
        player.Server.Hall.Post(() =>
        {
            player.Server.Hall.LetGo(Jar);
            player.Server.Hall.LoseAnswerTo(Jar);
        });
        await player.LoseLine();
        await player.Until(() => DrinkShopManager.goldShopResp_7018?.GoldNum < 10, "the jar is empty");
        Expect(LocalPlayerData.money == before + Start.Gold, "its gold was paid once");

        await player.Click($"{Panel}/Panel2/State/UpGrade");
        await player.Lose(7019, $"{Panel}/UpgradePanel2/Window/UpGrade");
        await player.Until(() => player.Read($"{Panel}/Panel2/State/Level/Value") == "2", "the jar is larger by one level");
        Expect(LocalPlayerData.money == before + Start.Gold - row.money, "and was paid once");
    }
}
