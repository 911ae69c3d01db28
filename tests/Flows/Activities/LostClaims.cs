/*
 * Goes through a table of claims, one for each page, and drops the answer to each. The page must
 * still come to show the reward as taken, though no reward window may appear. At the end a
 * telephone number is entered with nothing lost, which shows that the same window still brings a
 * reward up when an answer arrives.
 */
using Game.Data;

namespace Flows;

/// <summary>Loses the answer to a claim on each page: the reward has come once, nobody shows a false one, and no button is dead.</summary>
public sealed class LostClaims : Flow
{
    const string Pages = "UIGameActivitys(Clone)/Pages";

    /// <summary>The page, the message that claims there, the button, and what shows when the reward is taken.</summary>
    static readonly (ActivityType Kind, int Request, string Button, string Taken)[] claims =
    [
        (ActivityType.QiRiRenWu, 10811, "Act_SevenDayTask_1/Tasks/Viewport/Content/611/ClickButton/Take", "Act_SevenDayTask_1/Tasks/Viewport/Content/611/ClickButton/Done"),
        (ActivityType.ZhangJieHuoDong, 10814, "Act_ChapterTask_1/Tasks/Viewport/Content/811/ClickButton/Take", "Act_ChapterTask_1/Tasks/Viewport/Content/811/ClickButton/Done"),
        (ActivityType.Fukubukuro, 10818, "Act_Fukubukuro_1/GiftBags/1/available/Open", "Act_Fukubukuro_1/GiftBags/1/shade"),
        (ActivityType.LeiJiChongZhi, 10810, "Act_SevenDayCharge_1/Detail/ClickButton/Take", "Act_SevenDayCharge_1/Detail/ClickButton/Done"),
        (ActivityType.LeiJiXiaoFei, 10808, "Act_CumulativeCharge_1/Gifts/Viewport/Content/1/ClickButton/Take", "Act_CumulativeCharge_1/Gifts/Viewport/Content/1/ClickButton/Done"),
        (ActivityType.XiaoFeiHaoLi, 10702, "Act_XiaoFeiHaoLi_1/AwardRoot/FuncBtn/Take", "Act_XiaoFeiHaoLi_1/AwardRoot/FuncBtn/Done"),
    ];

    public override async Task Play(Player player)
    {
        // On this day all the activities of the table have to be running, with enough done for a
        // first claim on each.
        await Activities.EnterAfterThreeDays(player, day: 11);
        foreach (var (kind, request, button, taken) in claims)
        {
            ViewGameActivitys.OpenPage((int)kind, null);
            await player.Wait(1);
            await player.Lose(request, $"{Pages}/{button}");
            await player.Until(() => player.Sees($"{Pages}/{taken}"), $"{kind}: the reward is taken");
            Expect(!player.Sees("UIAddItem(Clone)"), $"{kind}: nobody shows a reward without an answer");
        }
        ViewGameActivitys.OpenPage((int)ActivityType.BindingCellPhone, null);
        await player.Click($"{Pages}/Act_Binding_1/Panel/InputField");
        await player.Type("50000000");
        await player.Click($"{Pages}/Act_Binding_1/Panel/GetBtn/Take");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the house says thanks");
    }
}
