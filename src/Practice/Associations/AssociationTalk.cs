using Game.Data;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>What members say among themselves, and what the house tells them; the last of it is kept with their association.</summary>
public sealed class AssociationTalk(HallLoop hall)
{
    const int LinesKept = 40;

    /// <summary>Raised when a member has said something that anybody may answer.</summary>
    public event Action<Association, AssociationLine>? Said;

    /// <param name="time">When it was said, in Unix milliseconds; now without it.</param>
    public void Say(Association association, string personId, string words, long? time = null) =>
        Said?.Invoke(association, Add(association, new(NextId(association), time ?? hall.Now, personId, words)));

    /// <summary>Tells the members what has become of one of them.</summary>
    /// <param name="notice">The row of the text.</param>
    public void Announce(Association association, int notice, string personId, int post = 0) =>
        Said?.Invoke(association, Add(association, new(NextId(association), hall.Now, personId, "", notice, post)));

    /// <summary>What a member finds who comes in.</summary>
    public IEnumerable<ChatMessage.MsgChatContent> HistoryOf(Association association) =>
        association.Talk.Select(Describe).OfType<ChatMessage.MsgChatContent>();

    AssociationLine Add(Association association, AssociationLine line)
    {
        association.Talk.Add(line);
        if (association.Talk.Count > LinesKept)
            association.Talk.RemoveAt(0);
        if (Describe(line) is { } content)
        {
            foreach (var session in hall.Associations.SessionsOf(association))
                session.Send(new ChatMessage.SendChatResp_4101 { MsgChatContent = { content } });
        }
        return line;
    }

    static string NextId(Association association) => $"{association.Id}-{++association.Lines}";

    ChatMessage.MsgChatContent? Describe(AssociationLine line)
    {
        if (hall.People.Find(line.Person) is not { } person)
            return null;
        var content = hall.Talk.Line(person, line.Notice == 0 ? TalkChannel.Association : TalkChannel.AssociationNotice,
            line.Words, line.Time);
        (content.Id, content.TemplateId) = (line.Id, line.Notice);
        if (line.Notice != 0)
            content.ReplaceStr.Add(person.Name);
        if (line.Post != 0)
            content.ReplaceStr.Add($"{line.Post}");
        return content;
    }
}
