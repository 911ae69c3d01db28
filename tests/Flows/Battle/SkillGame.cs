using Game;
using Game.Data;

namespace Flows;

/// <summary>
/// A skill card is put on, taken off, put on again and fed. In the game that follows it raises the win: the table shows it,
/// and the result names the skills that have made the gold.
/// </summary>
public class SkillGame : Lesson
{
    const string Page = "UIRolePanel(Clone)", Slot = $"{Page}/Panel/Right/RoleSkillPanel/SkillScrollView/Viewport/Content/Item(Clone)";
    const string Choice = "UIRoleSkillChoose(Clone)/Panel", Food = "UIRoleSkillExp(Clone)/Panel";
    const string Splash = "SkillEffect(Clone)", SkillAtSeat = "UIFight(Clone)/Player/0/Skill";
    const string Result = "ViewResultNew/UIResultNew(Clone)/Panel", Details = "UIResultSkillDetail(Clone)/Panel";
    const string Own = "UITrophySystem(Clone)/Panel/RoleScrollView/Viewport/Content/cell_1";
    const int Pair = 302, Cake = 10203, MoreGold = 1;

    /// <summary>At the flat table the card shows beside its owner; only the one in space has room for the companion, too.</summary>
    protected virtual bool IsFlat => false;

    static SkillMessage.MsgSkillCard Card => SkillCardManager.GetAllSkillCards().Single();

    public override async Task Play(Player player)
    {
        var presented = player.Until(() => player.Sees(IsFlat ? SkillAtSeat : $"{Splash}/Font"), "the table shows the card", seconds: 900);
        await base.Play(player);
        await presented;

        var result = (PlayerBroadMessage.PaiJuJieSuanResp_10)LocalPlayerData.Get(LocalPlayerData.Result)!;
        var lines = result.XiaoJieSuanPlayerInfo.ToLookup(line => line.MsgPlayerInfo.PlayerId == LocalPlayerData.id);
        var own = lines[true].Single();
        var skills = own.SkillId.Select(id => DataManager.Instance.SkillTable[id]).ToList();
        Expect(skills.Exists(skill => skill.id == DataManager.Instance.SkillCardTable[Pair][Card.Lv].skillId),
            "the card is among what has worked");
        var paid = -lines[false].Sum(line => line.LoseWin);
        var raise = skills.Where(skill => skill.funType == MoreGold).Sum(skill => skill.vul);
        Expect(Math.Abs(own.LoseWin - paid * (10_000 + raise) / 10_000) <= 1,
            $"{paid} and {raise} hundredths of a percent make {own.LoseWin}");

        await player.Click($"{Result}/SkillDetail");
        await player.Wait(1);
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => !player.Sees(Details) && player.CanClick($"{Result}/SkillDetail"),
            "the back key leads back to the result");
        await player.Click($"{Result}/SkillDetail");
        await player.Until(() => player.Sees($"{Details}/ScrollView/Viewport/Content/cell_1"), "the details are there");
        var named = Enumerable.Range(1, 9)
            .Select(row => player.Read($"{Details}/ScrollView/Viewport/Content/cell_{row}/Value"))
            .Where(words => words != "");
        Expect(named.ToHashSet().SetEquals(skills.Where(skill => skill.ResultType <= 2).Select(skill => skill.explain)),
            "they name the skills of companion and cards");
        await player.Wait(.5f);
    }

    protected override void Furnish(Practice.Hall.HallLoop hall, Practice.Accounts.Player guest) =>
        hall.Ledger.Give(guest, new Reward(ItemType.DATA_JSON_TYPE_SKILL_CARD, Pair, 1), Reward.Item(Cake));

    protected override async Task GetReady(Player player)
    {
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role");
        await player.Until(() => player.Read($"{Own}/RoleInfo/Head/Name") == "小姐", "the player's own figure comes first");
        await player.Click(Own);
        await PutOn();
        await player.Click($"{Slot}/Loaded/UnLoadBtn");
        await player.Until(() => player.CanClick($"{Slot}/UnLoaded/Add"), "the slot is free again");
        await PutOn();

        await player.Click($"{Slot}/Loaded/UpLvBtn");
        await player.Click($"{Food}/ScrollView/Viewport/Content/cell_1/Item");
        var promised = player.Read($"{Food}/RoleSkill/Exp/Value");
        await player.Click($"{Food}/Apply");
        await player.Until(() => Card.Lv == 3, "the cake has raised it by two levels");
        Expect(promised.StartsWith($"{Card.Exp}/"), $"what was promised has come: {promised}");
        await player.Click($"{Page}/TopLeft/Back");
        await player.Click("UITrophySystem(Clone)/Panel/Back");
        Player.ChooseTable(IsFlat);

        async Task PutOn()
        {
            await player.Click($"{Slot}/UnLoaded/Add");
            await player.Click($"{Choice}/ScrollView/Viewport/Content/cell_1/Item");
            await player.Click($"{Choice}/Apply");
            await player.Until(() => player.CanClick($"{Slot}/Loaded/UnLoadBtn"), "the card is on");
        }
    }
}
