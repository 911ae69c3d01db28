/*
 * Answers a newcomer's two requests, one for name suggestions and one to create the role. Both
 * test names with PlayerNames.IsAllowed and People.IsCalled, so a suggestion passes Create unless
 * somebody takes it in between. Create makes its checks before it touches the record, so a refusal
 * leaves the player as before.
 */
using Game.Data;
using Practice.Dressing;
using Practice.Hall;
using Practice.Social;

namespace Practice.Accounts;

/// <summary>Gives newcomers a name and the figure that they choose.</summary>
sealed class RoleCreation : IFeature
{
    const int Suggestions = 5;

    public void Listen(HallLoop hall)
    {
        // Read at the first request for names and kept for later ones.
        var parts = new Lazy<List<NickNameData>>(() =>
            [.. hall.Tables.Read<NickNameData>().Where(row => row.type == NickNameType.Chinese)]);
        hall.On<PlayerMessage.RefreshRoleNickNameReq_1519>((session, _) => session.Send(new PlayerMessage.RefreshRoleNickNameResp_1519
        {
            NickNameList = { Suggest(hall, session.Player!, parts.Value) },
        }));
        hall.On<PlayerMessage.CreateDefaultRoleReq_1003>((session, request) => Create(hall, session, request));
    }

    /// <summary>Names for men and women in turn: nobody has said yet who the player will be.</summary>
    static IEnumerable<string> Suggest(HallLoop hall, Player player, List<NickNameData> parts)
    {
        string[] families = [.. parts.Select(row => row.familyName).Where(name => name != "")];
        string[][] givenNames =
        [
            [.. parts.Select(row => row.male).Where(name => name != "")],
            [.. parts.Select(row => row.female).Where(name => name != "")],
        ];
        // With an empty list Random.Next(0) would give index 0 and GetItems would throw, so no
        // names are suggested.
        if (families.Length == 0 || givenNames.Any(names => names.Length == 0))
            return [];
        // Turns 0, 2 and 4 draw from the male names, 1 and 3 from the female; duplicates and names
        // in use drop out, so fewer than five may remain.
        return Enumerable.Range(0, Suggestions)
            .Select(turn => families[hall.Random.Next(families.Length)] + hall.Random.GetItems(givenNames[turn % 2], 1)[0])
            .Distinct()
            .Where(name => PlayerNames.IsAllowed(name) && !hall.People.IsCalled(name, except: player));
    }

    static void Create(HallLoop hall, Session session, PlayerMessage.CreateDefaultRoleReq_1003 request)
    {
        var player = session.Player!;
        var record = player.Record;
        // Who has missed the answer asks again.
        var isRepeated = record.CreateRoleId == request.RoleId && record.Name == request.PlayerName;
        // A CreateRoleId of 0 counts as no role yet; otherwise only the same role with the same
        // name gets past here.
        if (record.CreateRoleId != 0 && !isRepeated)
        {
            session.Refuse(Texts.RoleExists);
            return;
        }
        if (request.RoleId is not (Gender.Man or Gender.Woman))
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        if (!PlayerNames.IsAllowed(request.PlayerName))
        {
            session.Refuse(Texts.NameNotAllowed);
            return;
        }
        // The player is left out, or a repeated request would be refused for its own name.
        if (hall.People.IsCalled(request.PlayerName, except: player))
        {
            session.Refuse(Texts.NameTaken);
            return;
        }

        if (!isRepeated)
        {
            record.Name = request.PlayerName;
            // An unsound shape is replaced, not refused; likewise a voice that the role lacks
            // becomes 0.
            var shape = FigureShape.IsSound(request.ModelData) ? request.ModelData : FigureShape.OfNewcomer(hall.Random, request.RoleId);
            player.TakeFigure(new() { Id = request.RoleId, ModelData = shape }, hall.Now);
            record.VoiceType = Wardrobe.HasVoice(request.RoleId, request.VoiceType) ? request.VoiceType : 0;
            record.Glamour = Glamour.Of(record, hall.Tables);
            Expressions.FillUp(hall, player);
            // RecordUpdate.Of takes the values as they are now, so it must follow the changes
            // above.
            session.Send(RecordUpdate.Of(
                record, PlayerMessage.MsgPlayer.VoiceTypeFieldNumber, PlayerMessage.MsgPlayer.GlamourFieldNumber,
                PlayerMessage.MsgPlayer.UseEmojiFieldNumber, PlayerMessage.MsgPlayer.UseHotLanguageFieldNumber));
        }

        session.Send(new PlayerMessage.CreateDefaultRoleResp_1003 { PlayerName = record.Name, MsgRole = record.MsgRole });
    }
}
