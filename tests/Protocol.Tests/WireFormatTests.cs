using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Protocol.Tests;

/// <summary>Holds the messages to the bytes that the servers speak.</summary>
public class WireFormatTests
{
    // A missing, added or misspelled field in the two largest files changes the length of their schema.
    public static TheoryData<FileDescriptor, int> Schemas => new()
    {
        { ActivityMessage.ActivityMessageReflection.Descriptor, 11_429 },
        { TablesMessage.TablesMessageReflection.Descriptor, 24_576 },
    };

    [Theory, MemberData(nameof(Schemas), DisableDiscoveryEnumeration = true)]
    public void Schemas_have_the_agreed_length(FileDescriptor file, int length) =>
        Assert.Equal(length, file.SerializedData.Length);

    [Fact]
    public void Fields_that_servers_may_leave_empty_exist()
    {
        var messages = typeof(PlayerMessage.MsgPlayer).Assembly;
        using var list = new StreamReader(messages.GetManifestResourceStream("BannedSymbols")!);
        while (list.ReadLine() is { } row)
        {
            var name = row.Split(';')[0];
            var end = name.LastIndexOf('.');
            Assert.True(name.StartsWith("P:") && messages.GetType(name[2..end])?.GetProperty(name[(end + 1)..]) != null, row);
        }
    }

    // Chosen where a wrong field number would hide: gaps, high numbers, and twins that number the same names differently.
    public static TheoryData<IMessage, string> Messages => new()
    {
        { new ClientMessage.ErrorResp_2 { Info = new() { Id = 109 } }, "0A 02 08 6D" },
        { new EngineMessage.LoginReq_103 { Channel = "cft" }, "0A 03 63 66 74" },
        { new HallPublicConsumerMessage.GameServerHeartbeatReq_1 { ServerId = 3, PlayerNum = 4 }, "08 03 50 04" },
        { new PlayerMessage.MsgPlayer { UseEmoji = { 1, 300 } }, "E2 06 03 01 AC 02" },
        { new PlayerMessage.GetPaiJuAllInfoReq_1402 { PaiJuId = "abc" }, "A2 01 03 61 62 63" },
        { new PlayerMessage.GetRoleCollGiftResp_1561 { GotSigns = { 3, 5 }, ReqType = 1 }, "12 02 03 05 18 01" },
        { new GameEngineMessage.EngineIntoGameReq_100002 { MsgDataPlayerIntoRoom = ByteString.CopyFrom(8, 5) }, "12 02 08 05" },
        { new MsgDataMessage.MsgPaiJuInfo { WildCards = { 1, 14 } }, "D2 01 02 01 0E" },
        { new MsgDataMessage.CardsGroup { CardCategory = 1, UseCardData = { new MsgDataMessage.UseCardData { Card = 40, AsCard = 40 } } }, "08 01 12 04 08 28 10 28" },
        { new PlayerOperateCommandMessage.PlayerDapaiReq_2 { Category = 21 }, "10 15" },
        { new PlayerBroadMessage.SwapPaiNotifyResp_22 { Num = 2, TimeOutSecond = 15 }, "18 02 F0 01 0F" },
        { new FriendMessage.MsgFriendEntry { FriendId = "7", Type = 1, FriendRole = 5 }, "0A 01 37 30 01 38 05" },
        { new ChatMessage.MsgChatContent { ToPlayerName = "a", UseRoleId = 3 }, "4A 01 61 50 03" },
        { new MailMessage.MsgMailNew { Fiters = { "a", "" } }, "32 01 61 32 00" },
        { new EmployeeMessage.EmployeeResetReq_7009 { ConsumeEmployeeIds = { 1, 300 } }, "12 03 01 AC 02" },
        { new ActivityMessage.mysteryBoxReq_10813 { Id = 4, ActTypeId = 9 }, "10 04 18 09" },
        { new ActivityMessage.zhylInfoReq_10824 { Id = 4, ActTypeId = 9 }, "10 09 18 04" },
        { new TablesMessage.GameGoodsDataNew { DcRmb = 3880 }, "18 A8 1E" },
        { new TablesMessage.GameGoodsData { DcRmb = 3880 }, "30 A8 1E" },
        { new TablesMessage.ConfigThreeDayData { Id = 5, Days = 2, Items = { new SubGoodsMessage.ItemMsgData { Type = 1, Id = 3, Num = 100 } } }, "08 05 18 02 22 06 08 01 20 03 28 64" },
    };

    [Theory, MemberData(nameof(Messages), DisableDiscoveryEnumeration = true)]
    public void Messages_become_the_agreed_bytes_and_back(IMessage message, string bytes)
    {
        var wire = Convert.FromHexString(bytes.Replace(" ", ""));

        Assert.Equal(wire, message.ToByteArray());
        Assert.Equal(message, message.Descriptor.Parser.ParseFrom(wire));
    }
}
