using System.Collections;

namespace Game.Hall;

/// <summary>Presents companions who have come, one after the other.</summary>
public sealed class ViewAddRole : PopWindowBase
{
    const float Pause = .2f;

    readonly Queue<int> roleIdQue = [];
    bool isComing;

    public void AddRole(int id) => roleIdQue.Enqueue(id);

    public void AddRoleRange(params IEnumerable<int> ids)
    {
        foreach (var id in ids)
            AddRole(id);
    }

    /// <summary>Names the gold that has come in place of somebody who was here for good already.</summary>
    public static string SayGold(Data.RoleData role) => $"{Tool.GetFont("已在樓裏，換成金幣。")}+{role.GoldInstead():N0}";

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Other/FuncBtn/Enter", Enter);
        RegistButtonSound("Enter", "Close");
        var light = SceneObject.Find<SkeletonImage>("PopBG");
        light?.Play("loop1", loops: false);
        light?.Queue("loop2", loops: true);
        StartILRoutine(ShowNext());
    }

    protected override void Destroyed() => RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_GET_NEWROLE, 0);

    /// <summary>
    /// Goes on to the next companion, or closes after the last.
    /// Who is on the way isn't called twice, or hasty presses would keep them away.
    /// </summary>
    void Enter()
    {
        if (isComing)
            return;
        if (roleIdQue.Count == 0)
        {
            Close();
            return;
        }
        Globle.AudioManager.PlaySound("抽卡1");
        StartILRoutine(ShowNext());
    }

    IEnumerator ShowNext()
    {
        isComing = true;
        SetActive(SceneObject, "Figure", false);
        SetActive(SceneObject, "Tip", false);
        yield return Wait.Seconds(Pause);
        isComing = false;
        if (!roleIdQue.TryDequeue(out var id) || !DataManager.Instance.RoleTable.TryGetValue(id, out var role))
            yield break;
        Globle.AudioManager.PlaySound("Special_hu");
        SceneObject.SetFigure("Figure/Img", id);
        SetImage(SceneObject, "Tip/BodyIMG", $"HeadIMG_{id}");
        SetText("Tip/Name", role.name);
        // Whoever was here for good already has turned into gold.
        var isNew = RoleManager.HasCome(id);
        SetText("Tip/Title/Text", isNew ? "新茶客入座" : "又見面了");
        SetActive(SceneObject, "Tip/RoleTips", !isNew);
        SetText("Tip/RoleTips", SayGold(role));
        SetActive(SceneObject, "Figure", true);
        SetActive(SceneObject, "Tip", true);
    }
}
