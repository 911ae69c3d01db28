/*
 * Takes a new player through the making of a role over a real connection: names are proposed, bad
 * wishes refused, the role made and its clothes put on. InitializeAsync lays out just enough names
 * and clothes for these cases and logs in a newcomer whom the account file doesn't know. The test
 * then runs as one long conversation in which later steps rely on the state that earlier ones
 * left, so its order matters.
 */
using Game.Data;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class RoleCreationTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        File.WriteAllText($"{folder}/accounts.tsv", "Meimei\t2\n");
        TableFile.Write(folder, new PlayerCommongData());
        // The family name and the female name of the first row make Meimei, which the account file
        // has already given away. The second row has another name to offer, so the list of
        // proposals needn't be empty.
        TableFile.Write(folder,
            new NickNameData { type = NickNameType.Chinese, familyName = "Mei", female = "mei" },
            new NickNameData { type = NickNameType.Chinese, familyName = "灣仔", male = "阿傑" },
            new NickNameData { type = NickNameType.English, male = "Somebody" });
        // Piece 1 comes with the man's figure and 2 with the woman's. Piece 3 is made for the man
        // but is no default, so he has to be refused both 2 and 3.
        TableFile.Write(folder,
            new RoleClothingData { id = 1, baseModelId = Man, isDefault = 1 },
            new RoleClothingData { id = 2, baseModelId = Woman, isDefault = 1 },
            new RoleClothingData { id = 3, baseModelId = Man });
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Seed = 1, Clock = new SetClock(), Log = _ => { },
        });
        client = await TestClient.Connect(server);
        await client.LogIn("newcomer");
    }

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_newcomer_gets_a_free_name_a_figure_and_its_clothes()
    {
        await client.Send(new PlayerMessage.RefreshRoleNickNameReq_1519());
        var names = (await client.Receive<PlayerMessage.RefreshRoleNickNameResp_1519>()).NickNameList;
        Assert.NotEmpty(names);
        Assert.DoesNotContain(names, name => name.Equals("Meimei", StringComparison.OrdinalIgnoreCase));

        // The clothes of a refused role are dropped without a second refusal.
        Assert.Equal(NameTaken, await client.RefusalAtOnce(Role("MEIMEI", Man)));
        // Sent without waiting: if it got a refusal of its own, the next RefusalAtOnce would meet
        // that one instead of NameNotAllowed.
        await client.Send(Clothes(1));
        Assert.Equal(NameNotAllowed, await client.RefusalAtOnce(Role("小 茶", Man)));
        Assert.Equal(NameNotAllowed, await client.RefusalAtOnce(Role("Boss\n", Man)));

        var wish = new PlayerMessage.CreateDefaultRoleReq_1003
        {
            PlayerName = "小茶", RoleId = Man, ModelData = """{"Color_Hair":"FFFFFFFF"}""",
        };
        // The same wish sent again gets the same answer, so a client that repeats its request
        // isn't refused. Only a different wish, here another figure, meets RoleExists.
        for (var times = 0; times < 2; times++)
        {
            var made = await client.Ask<PlayerMessage.CreateDefaultRoleResp_1003>(wish);
            Assert.Equal((wish.PlayerName, Man, -1, wish.ModelData),
                (made.PlayerName, made.MsgRole.Id, made.MsgRole.LastTime, made.MsgRole.ModelData));
        }
        Assert.Equal(RoleExists, await client.RefusalAtOnce(Role("小茶", Woman)));

        Assert.Equal(NotOwned, await client.RefusalAtOnce(Clothes(3)));
        Assert.Equal(NotOwned, await client.RefusalAtOnce(Clothes(2)));
        await client.Ask<PlayerMessage.UseRoleClothingResp_1113>(Clothes(1));
        // A new login shows what the server has kept, not just what it answered: the role was made
        // once, and the refused pieces have left no trace.
        var again = await client.LogIn("newcomer");
        Assert.Equal(("小茶", 1, 1), (again.Name, again.CreateRoleId, again.MsgRole.MsgClothing.Single().Id));
    }

    static PlayerMessage.CreateDefaultRoleReq_1003 Role(string name, int figure) => new() { PlayerName = name, RoleId = figure };

    static PlayerMessage.UseRoleClothingReq_1113 Clothes(int piece) =>
        new() { RoleId = Man, MsgClothing = { new PlayerMessage.MsgClothing { Id = piece } } };
}
