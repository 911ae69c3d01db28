/*
 * Pins down the bytes of a frame and how FrameCutter finds frames in a stream. A frame has a
 * header of 14 bytes, then the payload; the length at offset 4 counts the payload and the last
 * two... header bytes are thus partly left out: the whole frame is 12 bytes longer than its length
 * says. Tests copy bytes into the cutter's Room and then tell Take how many there are, which
 * returns the frames that are complete.
 */
using System.Buffers.Binary;
using CsCheck;
using Game;
using Protocol;

namespace GameTests;

public sealed class FrameTests
{
    [Fact]
    public void Frames_have_the_bytes_that_the_servers_read()
    {
        ProtobuffMerge.gameServerId = 0;
        Assert.Equal("0000000000000002650100000000", Hex(ProtobuffMerge.GetBytes(new ClientMessage.HeartbeatConnectReq_0())));
        ProtobuffMerge.gameServerId = 7;
        // The number comes from the class, whatever the caller says.
        var login = ProtobuffMerge.GetBytes(new EngineMessage.LoginReq_103 { Channel = "cft" }, messageType: 4001, FrameFormat.CardTable);
        // 0x67 is 103, from the class and not the 4001 passed in. The length is 7 for a payload of
        // 5, and the server's id ends the header.
        Assert.Equal("0000006700000007650200000007" + "0A03636674", Hex(login));
        Assert.Equal("cft", ProtobuffMerge.ToMessage<EngineMessage.LoginReq_103>(login).Channel);
        Assert.Throws<ArgumentException>(() => ProtobuffMerge.GetBytes(new LanguageMessage.Language()));

        static string Hex(byte[] bytes) => Convert.ToHexString(bytes);
    }

    [Fact]
    public void However_a_stream_is_cut_and_joined_the_frames_are_the_same()
    {
        // Payloads may be empty, and cuts run from a single byte to more than two whole frames, so
        // headers are split as well.
        var frames = Gen.Byte.Array[0, 300].Select(payload => Frame(payload.Length + 2, payload)).List[1, 20];
        Gen.Select(frames, Gen.Int[1, 700].Array[1, 20]).Sample((sent, cuts) =>
        {
            var cutter = new FrameCutter();
            var received = new List<byte[]>();
            var stream = sent.SelectMany(frame => frame).ToArray();
            // The cuts are used in turn and start over when the stream is longer than their sum.
            for (int at = 0, cut = 0; at < stream.Length; cut++)
            {
                var part = stream.AsMemory(at, Math.Min(cuts[cut % cuts.Length], stream.Length - at));
                part.CopyTo(cutter.Room);
                received.AddRange(cutter.Take(part.Length));
                at += part.Length;
            }
            Assert.Equal(sent, received);
        });
    }

    [Fact]
    public void The_largest_frames_may_arrive_joined()
    {
        var largest = Frame(FrameFormat.LargestFrame - 12, new byte[FrameFormat.LargestFrame - 14]);
        var cutter = new FrameCutter();
        largest.AsMemory(0, largest.Length - 1).CopyTo(cutter.Room);
        Assert.Empty(cutter.Take(largest.Length - 1));
        // With all but one byte of a frame waiting, Room must still hold a full LargestFrame: the
        // missing byte and most of a second frame. Only the first is complete.
        new[] { largest[^1] }.Concat(largest.SkipLast(1)).ToArray().CopyTo(cutter.Room);
        Assert.Equal(largest, Assert.Single(cutter.Take(largest.Length)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    [InlineData(-12)]
    [InlineData(int.MinValue)]
    [InlineData(int.MaxValue)]
    [InlineData(FrameFormat.LargestFrame - 11)]
    public void An_impossible_length_ends_the_line(int length)
    {
        // The header alone must be enough to refuse. A length of -12 would mean a frame of 0
        // bytes, int.MaxValue overflows when 12 is added, and LargestFrame - 11 is one byte too
        // long.
        var cutter = new FrameCutter();
        Frame(length, []).CopyTo(cutter.Room);
        Assert.Throws<InvalidDataException>(() => cutter.Take(14));
    }

    /// <summary>
    /// The length is given apart from the payload so that tests can write one that doesn't fit.
    /// </summary>
    static byte[] Frame(int length, byte[] payload)
    {
        var frame = new byte[14 + payload.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(4), length);
        payload.CopyTo(frame, 14);
        return frame;
    }
}
