using System.Numerics;

namespace Game.Hall;

/// <summary>
/// Shows a line of the talk in a row made from "ChatLine" or "ChatLineOwn",
/// and makes bubble and row as large as the words.
/// </summary>
public static class ChatRow
{
    /// <summary>Where a list has more rows than these, its patterns among them, the oldest leaves with each new line.</summary>
    public const int MostRows = 100;

    const float WidestWords = 300, AroundWords = 30, AboveAndBelow = 20, Name = 31, Emoji = 100;

    /// <summary>Room that no bubble takes: the head, and some air on the other side.</summary>
    const float BesideWords = 112;

    public static bool IsOwn(ChatMessage.MsgChatContent line) => line.FromPlayerId == LocalPlayerData.id;

    /// <summary>Lets the oldest row go if there are more than enough.</summary>
    /// <param name="patterns">How many patterns stand before the rows.</param>
    public static void MakeRoom(Transform list, int patterns)
    {
        if (list.ChildCount > MostRows)
            list.GetChild(patterns).SceneObject.DestroyNow();
    }

    /// <summary>Adds a row for a line to a list whose first children are the patterns.</summary>
    /// <param name="onHead">What a tap on the head of somebody else does.</param>
    public static SceneObject Add(
        Transform list, SceneObject pattern, ChatMessage.MsgChatContent line, ChatWords words, Action<SceneObject>? onHead = null)
    {
        var row = pattern.Clone(list);
        (row.Name, row.IsActive) = (line.Id, true);
        row.SetPlainText("Name", line.FromPlayerName);
        ShowHead(row.Find("Head")!, line, onHead);
        Show(row, words, MathF.Min(WidestWords, ((RectTransform)list).Size.X - BesideWords));
        return row;
    }

    /// <summary>Adds what the house tells the members of an association; its emblem speaks.</summary>
    public static void AddNotice(Transform list, SceneObject pattern, ChatMessage.MsgChatContent line)
    {
        if (ChatWords.Of(line) is not { } notice)
            return;
        var row = Add(list, pattern, line, notice with { Words = $"{Tool.GetFont("系统")}：{notice.Words}" });
        row.SetActive("Name", false);
        row.SetImage("Head", AssociationKit.EmblemOf(OwnAssociation.Membership?.IconId ?? 0));
        PlayerKit.SetHeadBox(row.Find("Head")!, 0);
    }

    public static void ShowHead(SceneObject head, ChatMessage.MsgChatContent line, Action<SceneObject>? onHead)
    {
        if (IsOwn(line))
            PlayerKit.SetOwnHead(head);
        else
            PlayerKit.SetHead(head, line.PlayerIcon, line.UseRoleId, line.UseHeadBoxId);
        if (onHead != null && !IsOwn(line))
            head.SetButtonAction("", () => onHead(head));
    }

    static void Show(SceneObject row, ChatWords words, float widest)
    {
        var isEmoji = words.Emoji != null;
        row.SetActive("Emoji", isEmoji);
        row.SetActive("Bord", !isEmoji);
        var element = row.GetComponent<LayoutElement>()!;
        var above = row.Find("Name")!.IsActive ? Name : 0;
        if (isEmoji)
        {
            row.SetImage("Emoji", words.Emoji!);
            element.PreferredHeight = Emoji + (above > 0 ? Name - 14 : 0);
            return;
        }
        var text = row.Find<Text>("Bord/Text")!;
        // A blank doesn't end a line here: lines break where the bubble ends.
        (text.IsRich, text.Content) = (words.IsRich, words.Words.Replace(' ', '\u00A0'));
        text.RectTransform.ResizeWidth(MathF.Min(widest, MathF.Ceiling(text.PreferredWidth)));
        text.RectTransform.ResizeHeight(text.PreferredHeight);
        var bubble = text.RectTransform.Size + new Vector2(AroundWords, AboveAndBelow);
        ((RectTransform)row.Find("Bord")!.Transform).Resize(bubble);
        element.PreferredHeight = MathF.Max(element.PreferredHeight, bubble.Y + above);
    }
}
