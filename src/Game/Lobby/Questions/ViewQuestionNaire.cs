/*
 * Builds a cell for each question and keeps the answers in the nodes themselves: a cell's name
 * carries the question's id, and the active mark among its options is the choice. Started finds
 * the root and fills it, each click moves a mark and recounts what is left, and submitting reads
 * ids and choices back from the nodes. Closing by the button takes the same way without answers,
 * so RatingSystem.Rate hears of both endings.
 */
using System.Numerics;
using Game.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>Asks the player some questions, one answer each, and tells the server.</summary>
public sealed class ViewQuestionNaire : PopWindowBase
{
    const string Questions = "Panel/Scroll View/Viewport/Content/Root", Item = "Item", Option = "option", Mark = "Toggle/Select";
    const string Declined = "0";
    const float Gap = 8;

    /// <summary>What the window needs above and below the questions, and how much of them it shows at once.</summary>
    const float Frame = 156, RoomForQuestions = 456;

    Transform root = null!;

    /// <summary>
    /// Primary questions come every time, the others only when the window is shown for the first
    /// time.
    /// </summary>
    static IEnumerable<QuestionNaireData> AskedAt(int time) => DataManager.Instance.QuestionNaireTable.Values
        .Where(question => question.isValid && (question.isPrimary || time == 1));

    /// <summary>
    /// The pattern stays among the children and is left out by name; otherwise it would count as a
    /// question without an answer.
    /// </summary>
    IEnumerable<Transform> Cells => root.Children.ToArray().Where(cell => cell.Name != Item);

    /// <summary>Whether there is anything to ask a player who sees the window for so many times, counted from 1.</summary>
    public static bool HasQuestions(int time) => AskedAt(time).Any();

    protected override void Started()
    {
        base.Started();
        root = Transform.Find(Questions)!;
        RegistButtonAction("Panel/Close", OnClickClose);
        RegistButtonAction("Panel/FuncBtn", () => OnClickSubmit(isDefault: false));
        InitQuestionNaire();
    }

    /// <summary>Two questions stand side by side; the next pair begins below the longer one.</summary>
    public void InitQuestionNaire()
    {
        var top = 0f;
        foreach (var (line, pair) in AskedAt(RatingSystem.Instance.ShowQuestionTimes).Chunk(2).Index())
        {
            var cells = pair.Select((question, side) => AddQuestion(question, number: 2 * line + side + 1)).ToArray();
            var height = cells.Max(cell => cell.Size.Y);
            foreach (var (side, cell) in cells.Index())
            {
                cell.ResizeHeight(height);
                cell.AnchoredPosition = new(side * (cell.Size.X + Gap), -top);
            }
            top += height + Gap;
        }
        ((RectTransform)root).ResizeHeight(top - Gap);
        ((RectTransform)root.Parent!).ResizeHeight(top - Gap);
        // Pairs 126 and 174 high bring top to 134 + 182 = 316; without the last gap that is 308,
        // and the panel becomes 156 + 308 = 464 high. Beyond 456 it grows no further.
        SceneObject.Find<RectTransform>("Panel")!.ResizeHeight(Frame + MathF.Min(top - Gap, RoomForQuestions));
        ShowLeft();
    }

    /// <summary>
    /// Here root is the option grid of one question and hides the field. Options are matched by
    /// name, so a second click on the same one doesn't clear it.
    /// </summary>
    public void OnClickToggle(Transform root, string content)
    {
        foreach (var option in root.Children)
            SetActive(option.SceneObject, Mark, option.Name == content);
        ShowLeft();
    }

    public void OnClickSubmit(bool isDefault)
    {
        // Null means declined and skips the check for open questions; an empty list means that
        // nothing was chosen.
        var answers = isDefault
            ? null
            : Cells.Select(cell => (Id: IdOf(cell), Place: AnswerOf(cell))).Where(answer => answer.Place > 0).ToList();
        if (answers != null && answers.Count < Cells.Count())
        {
            PWTool.ShowTips("還有未選擇的題目！");
            return;
        }

        if (answers != null)
        {
            // Only primary questions can spoil this: their answer must equal rightkey, which is
            // compared with a place counted from 1.
            var isContent = answers.All(answer => DataManager.Instance.QuestionNaireTable[answer.Id] is var question
                && (!question.isPrimary || question.rightkey == answer.Place));
            if (isContent)
                RatingSystem.Instance.SetAppraise(0);
            else
                RatingSystem.Instance.SetResult(false);
            PWTool.ShowMinTips("提交成功，感謝你的參與！", canRepeat: true);
        }

        RatingSystem.Rate(answers == null ? Declined : Write(answers));
        Close();
    }

    public void OnClickClose() => OnClickSubmit(isDefault: true);

    /// <summary>
    /// Question 7 answered with its second option gives {"7":2}.
    /// </summary>
    static string Write(IEnumerable<(int Id, int Place)> answers) =>
        new JObject(answers.Select(answer => new JProperty(answer.Id.ToString(), answer.Place))).ToString(Formatting.None);

    RectTransform AddQuestion(QuestionNaireData question, int number)
    {
        var cell = root.Find(Item)!.SceneObject.Clone(root);
        // IdOf reads the number before the first underscore, so the id must stay in front;
        // underscores in the question's name do no harm.
        cell.Name = $"{question.id}_{question.name}";
        SetText(cell, "Number", $"{number}");
        SetText(cell, "Topic", question.name);
        var grid = cell.Transform.Find("Root")!;
        var texts = question.option.Trim('[', ']').Split(',', '，');
        foreach (var text in texts)
            AddOption(grid, text);
        var room = (RectTransform)grid;
        // Up to three options share one row, more go in twos. Five give (5 + 2 - 1) / 2 = 3 rows,
        // a grid of 3 * (46 + 8) = 162 and a cell of 228.
        var (inRow, height) = texts.Length <= 3 ? (3, 52) : (2, 46);
        var layout = grid.GetComponent<GridLayoutGroup>()!;
        layout.CellSize = new Vector2((room.Size.X - (inRow - 1) * layout.Spacing.X) / inRow, height);
        var rows = (texts.Length + inRow - 1) / inRow;
        room.ResizeHeight(rows * (height + Gap));
        ((RectTransform)cell.Transform).ResizeHeight(66 + room.Size.Y);
        cell.IsActive = true;
        return (RectTransform)cell.Transform;
    }

    void AddOption(Transform grid, string text)
    {
        var option = grid.Find(Option)!.SceneObject.Clone(grid);
        option.Name = text;
        SetPlainText(option, "Msg", text);
        SetPlainText(option, $"{Mark}/Msg", text);
        SetActive(option, Mark, false);
        RegistButtonAction(option.Transform, () => OnClickToggle(grid, text));
        option.IsActive = true;
    }

    /// <summary>Answers count from 1: the pattern of all options is the first child.</summary>
    static int AnswerOf(Transform cell) => Array.FindIndex(
        cell.Find("Root")!.Children.ToArray(),
        option => option.Name != Option && option.SceneObject.Find(Mark)?.IsActive == true);

    static int IdOf(Transform cell) => int.Parse(cell.Name.Split('_')[0]);

    void ShowLeft()
    {
        var left = Cells.Count(cell => AnswerOf(cell) < 1);
        SetText("Panel/Left", left == 0 ? "都答好了" : TextLanguage.Choose($"还差 {left} 题", $"還差 {left} 題"));
    }
}
