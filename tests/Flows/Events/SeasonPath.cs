using Game;
using Game.Data;

namespace Flows;

/// <summary>
/// A claimed mission leads along the road; one press takes one level, once.
/// A card opens the second row for all levels reached so far, after a restart too.
/// </summary>
public sealed class SeasonPath : EventFlow
{
    const string Page = "UIFinchReam_1/Panel", Gain = "UIAddFinchItem(Clone)/Panel";
    const string Claim = $"{Page}/FinchAward/Btns/GetBtn", Levels = $"{Page}/FinchAward/Scroll View/Viewport/Content";
    const string Lantern = "UIMainInterface(Clone)/TopRightPart/RewardActivity/RedPoint";

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await EnterFestival(player);
        Main.Host = new PracticeHost();
        await Do(player, (hall, guest) =>
        {
            hall.SeasonRoad.Add(guest, 390);
            hall.Deeds.Note(guest, Practice.Accounts.Deed.Games, 3);
        });
        MissionManager.OnReqMissionData();
        await player.Until(() => MissionManager.DayMissions.Any(mission => mission.Mission.Status == MissionState.Finished),
            "a mission of the day is done");
        var done = MissionManager.DayMissions.First(mission => mission.Mission.Status == MissionState.Finished).Row;
        NetControl.Request(new MissionMessage.CommitEverydayMissionReq_5004 { TemplateId = done.id });
        await player.Until(() => FinchReamManager.recFinchResp1561?.Score == 390 + done.score, "its points count on the road");
        await player.Until(() => player.Sees(Lantern), "the lantern has a dot");

        await OpenPage(player, ActivityType.FinchReam);
        Expect(player.Read($"{Page}/ExpProgress/Level/Text") == "Lv.2", "the second level is reached");
        await TakeLevel("1", paid: false);
        await TakeLevel("2", paid: false);
        Expect(!player.Find<Ginkgo.Button>(Claim).Interactable, "nothing is left");

        await player.Click($"{Page}/FinchAward/Btns/UpgradeBtn");
        await player.Wait(1);
        await player.Click($"{Page}/BuyPanel/SheXiang/buySheBtn");
        await player.Wait(1);
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the reward is shown");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => FinchReamManager.recFinchResp1561?.Score == 1190 + done.score, "the card brings points");
        await player.Click($"{Page}/BuyPanel/Close");
        await player.Server.Stop();
        await player.Server.Start();
        await player.LoseLine();
        await TakeLevel("1", paid: true);
        await player.Wait(1);

        async Task TakeLevel(string level, bool paid)
        {
            await player.Until(() => player.Find<Ginkgo.Button>(Claim).Interactable, "something waits");
            await player.Click(Claim);
            await player.Until(() => player.Sees($"{Gain}/Card"), "below stands what the next card brings");
            await player.Wait(1);
            await player.Press(new(Ginkgo.Key.Escape));
            await player.Until(() => player.Sees($"{Levels}/{level}/{(paid ? "Down/award1" : "Up")}/GetMask"), $"level {level} is taken");
        }
    }
}
