/*
 * Turns a settled or stored game into one Line per player, picks one of them and spreads its
 * skills, items and pet over the lists in entries, one list per SkillType. Show then hides the
 * tabs whose lists are empty, and the tab strip calls List with the entries of the tab that is
 * opened. Entries are added but not cleared, so one window takes one ShowPanel call.
 */
using System.Numerics;
using Game.Data;

namespace Game.Fight;

/// <summary>Lists what has raised the result of a game: the player's skills where they have won, else those of whoever won most.</summary>
public sealed class ViewResultSkillDetail : IL_UIBase, IWindow
{
    /// <summary>By how much the list begins higher where there are no tabs.</summary>
    const float RoomOfTabs = 62;

    readonly Dictionary<SkillType, List<Entry>> entries = Enum.GetValues<SkillType>().ToDictionary(type => type, _ => new List<Entry>());

    /// <summary>
    /// The names must match those of the objects under Panel/Lable, since Enum.Parse throws on one
    /// it doesn't know.
    /// </summary>
    enum SkillType
    {
        None = 0,
        Active = 1,
        Ring = 2,
        Cloth = 3,
        Assoc = 4,
        Library = 5,
        Item = 7,
    }

    public override bool NeedEffectBG => false;

    /// <summary>
    /// The pet goes along only for a player whose MJ is empty; for the others 0 is looked up in its
    /// place.
    /// </summary>
    public void ShowPanel(PlayerBroadMessage.PaiJuJieSuanResp_10 resp) => Show([.. resp.XiaoJieSuanPlayerInfo.Select(line => new Line(
        line.MsgPlayerInfo.PlayerId, line.FinalLoseWin, line.SkillId, line.ItemId,
        line.MJ.Count == 0 ? (int)line.MsgPlayerInfo.PetFightTId : 0, line.PetAdd))]);

    /// <summary>Shows a stored game.</summary>
    public void ShowPanel(PlayerMessage.MsgPaiJuAllData resp) => Show([.. resp.MsgPaiJuPlayerAllInfo.Select(seat => new Line(
        seat.PlayerId, seat.FinalLoseWin, seat.ESkillId, seat.EItemId, seat.MJ.Count == 0 ? (int)seat.PetTId : 0, seat.PetAdd))]);

    public void OnBackKey() => Close();

    protected override void Created()
    {
        base.Created();
        RegistButtonSound("CloseBtn", "Close");
        RegistButtonAction("CloseBtn", Close);
    }

    void Show(IReadOnlyList<Line> lines)
    {
        // With 0 or a loss the player's own line is passed over. Then the others compete, with
        // losses raised to 0: of -300, -100 and 200 the last shows, of -300 and -100 the first.
        var own = lines.FirstOrDefault(line => line.PlayerId == LocalPlayerData.id && line.Amount > 0);
        // One loss is as good as another: where nobody has won, the first of the others shows.
        if ((own ?? lines.Where(line => line.PlayerId != LocalPlayerData.id).MaxBy(line => Math.Max(0, line.Amount))) is not { } shown)
            return;

        // Ids without a table row are dropped first, as the indexer below would throw on them.
        // Skills 101, 101 and 205 give two entries, with X2 and X1.
        foreach (var skills in shown.Skills.Where(DataManager.Instance.SkillTable.ContainsKey).GroupBy(id => id))
        {
            var skill = DataManager.Instance.SkillTable[skills.Key];
            if (TabOf(skill) is var tab and not SkillType.None)
                entries[tab].Add(new(skill.nameJ, 1, skill.explain, skills.Count()));
        }
        // Items aren't grouped as skills are: the same one twice gives two rows of X1.
        foreach (var item in shown.Items.Where(DataManager.Instance.ItemTable.ContainsKey).Select(id => DataManager.Instance.ItemTable[id]))
            entries[SkillType.Item].Add(new(item.icon, item.quality, item.explain, 1));
        if (DataManager.Instance.PetTable.TryGetValue(shown.Pet, out var pet))
        {
            entries[SkillType.Active].Add(new(pet.icon, pet.quality + 1,
                $"{TextLanguage.Choose("赢牌时，结算成绩", "贏牌時，結算成績")} {FightKit.Bonus(Math.Max(0, shown.PetBonus))}", 1));
        }

        var labels = SceneObject.Find<Tabs>("Panel/Lable")!;
        foreach (var label in labels.Transform.Children)
            label.SceneObject.IsActive = entries[Enum.Parse<SkillType>(label.Name)].Count > 0;
        List([]);
        if (entries.Values.Count(kind => kind.Count > 0) < 2)
        {
            labels.SceneObject.IsActive = false;
            SceneObject.Find<RectTransform>("Panel/ScrollView")!.OffsetMax += new Vector2(0, RoomOfTabs);
        }
        // Needed even where the tabs are hidden, for the entries reach the list only through this
        // callback.
        labels.Open(label => List(entries[Enum.Parse<SkillType>(label)]));
    }

    /// <summary>
    /// The privilege is asked first: with ResultType 3, skill 9012 belongs to Library, but to Ring
    /// if the privilege names it.
    /// </summary>
    static SkillType TabOf(SkillData skill) => skill.ResultType switch
    {
        1 or 2 or 6 => SkillType.Active,
        3 or 7 or 8 when IsSpVipSkill(skill.id) => SkillType.Ring,
        3 or 7 or 8 => $"{skill.id}"[0] == '9' ? SkillType.Library : SkillType.Ring,
        4 => SkillType.Cloth,
        5 => SkillType.Assoc,
        _ => SkillType.None,
    };

    static bool IsSpVipSkill(int skillId) => PlayerManager.SpVipInfoResp is { IsVip: 1 } special
        && special.ConfigVipTqDatas.FirstOrDefault(privilege => privilege.Type == Privilege.TableSkills)?.Ext1.Contains(skillId) == true;

    void List(List<Entry> shown)
    {
        SceneObject.Find<UIScrollControl>("Panel/ScrollView")?.Open(shown.Count, (index, row) =>
        {
            SetImage(row, "Item/icon", shown[index].Picture);
            SetImage(row, "Item/frame", $"q_normal_{shown[index].Quality}");
            SetPlainText(row, "Value", shown[index].Words);
            SetPlainText(row, "Times", $"X{shown[index].Times}");
        });
    }

    sealed record Line(string PlayerId, long Amount, IReadOnlyList<int> Skills, IReadOnlyList<int> Items, int Pet, long PetBonus);

    sealed record Entry(string Picture, int Quality, string Words, int Times);
}
