using Google.Protobuf;
using Practice.Gateway;

namespace Practice.Hall;

/// <summary>Knows what answers each request, and reads it for that.</summary>
sealed class Answers(Action<string> log)
{
    /// <summary>After so many numbers that nobody answers, another one is no news.</summary>
    const int MostUnanswered = 20;

    readonly Dictionary<int, Func<Frame, Action<Session>>> answers = [];
    readonly HashSet<int> unanswered = [];

    public void Add<T>(Action<Session, T> answer) where T : IMessage<T>, new()
    {
        var parser = new MessageParser<T>(() => new T());
        answers.Add(Frame.IdOf(typeof(T)), frame =>
        {
            var request = parser.ParseFrom(frame.Payload.Span);
            return session => answer(session, request);
        });
    }

    /// <summary>What there is to do for a request; null if nobody answers it.</summary>
    /// <exception cref="InvalidProtocolBufferException">It makes no sense.</exception>
    public Action<Session>? Read(Frame frame)
    {
        if (answers.TryGetValue(frame.Id, out var read))
            return read(frame);
        if (unanswered.Count < MostUnanswered && unanswered.Add(frame.Id))
            log($"practice server: nobody answers message {frame.Id}");
        return null;
    }
}
