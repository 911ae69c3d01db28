using System.Buffers.Binary;
using Protocol;

namespace Game;

/// <summary>
/// What the hall has answered last, by message: if it says the same once more and nobody has asked again,
/// that counts for nothing. Rewards would be shown twice.
/// </summary>
sealed class LastAnswers
{
    /// <summary>A copy comes at once. Later the same words are news, such as when a friend calls off one more search.</summary>
    const float Longest = 1;

    readonly Dictionary<int, Last> answers = [];

    /// <summary>Notes a request to the hall. At the card table whoever passes twice says the same twice.</summary>
    public void Expect(byte[] request)
    {
        if (request[9] != FrameFormat.Hall)
            return;
        var id = BinaryPrimitives.ReadInt32BigEndian(request);
        if (!answers.TryGetValue(id, out var last))
            answers.Add(id, last = new());
        last.Awaited++;
    }

    /// <summary>Takes a message, and says whether it is news. One that nobody has ever asked for always is.</summary>
    public bool IsNew(int id, byte[] frame)
    {
        if (!answers.TryGetValue(id, out var last))
            return true;
        var now = Scene.Current.Time.Now;
        if (last.Awaited == 0 && now < last.Time + Longest && frame.AsSpan().SequenceEqual(last.Frame))
            return false;
        last.Awaited = Math.Max(0, last.Awaited - 1);
        last.Frame = frame;
        last.Time = now;
        return true;
    }

    sealed class Last
    {
        public int Awaited;
        public byte[] Frame = [];
        public double Time;
    }
}
