/*
 * Handles three requests about a player's own figure: buying a garment, putting on an outfit, and
 * changing shape or voice. Each checks everything that could refuse the request before it takes
 * payment or touches the figure. Buy only adds to what the player holds; Dress and Shape change
 * the figure and pass it to Refresh.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Dressing;

/// <summary>Dresses and shapes the players' own figures, and sells clothes for them.</summary>
sealed class Wardrobe : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PlayerMessage.BuyRoleClothingReq_1112>(Buy);
        hall.On<PlayerMessage.UseRoleClothingReq_1113>(Dress);
        hall.On<PlayerMessage.ModifyRoleModelDataReq_1114>(Shape);
    }

    void Buy(Session session, PlayerMessage.BuyRoleClothingReq_1112 request)
    {
        var player = session.Player!;
        var garment = Reward.Garment(request.ClothingId);
        // Unknown garments, those not for sale and those that don't fit the figure get the same
        // refusal.
        if (Find(request.ClothingId) is not { IsForSale: true } row || !row.Fits(player.Record.CreateRoleId))
        {
            session.Refuse(Texts.NotForSale);
        }
        else if (hall.Ledger.Holds(player, garment))
        {
            session.Refuse(Texts.OwnedAlready);
        }
        else if (hall.Ledger.Pay(session, [row.Price], withJewels: request.IsCostJewel))
        {
            // Reached only once payment has succeeded. It is the last condition, so nobody pays
            // for a garment refused above; if it fails, nothing is given.
            hall.Ledger.Give(player, garment);
            session.Send(new PlayerMessage.BuyRoleClothingResp_1112 { ClothingId = row.id });
        }
    }

    void Dress(Session session, PlayerMessage.UseRoleClothingReq_1113 request)
    {
        var player = session.Player!;
        // Whoever is refused a role has sent its clothes already, and has heard the reason.
        if (player.Record.CreateRoleId == 0)
            return;
        // Unknown ids drop out here, and the comparison of counts below notices: five pieces asked
        // for and four found is refused.
        var outfit = request.MsgClothing.Select(piece => Find(piece.Id)).OfType<RoleClothingData>().ToList();
        // The outfit must be for the player's own figure, be held piece by piece, and have no two
        // garments on one mountpoint. An empty one passes.
        if (request.RoleId != player.Record.CreateRoleId || outfit.Count < request.MsgClothing.Count
            || !outfit.TrueForAll(row => row.Fits(request.RoleId) && hall.Ledger.Holds(player, Reward.Garment(row.id)))
            || outfit.DistinctBy(row => row.mountpoint).Count() < outfit.Count)
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        var figure = player.Figure;
        // Replaces the whole outfit, so whatever the request leaves out is taken off.
        figure.Clothes = [.. outfit.Select(row => new HeldRole.Garment(row.type, row.id))];
        player.Refresh(figure, hall.Now);
        session.Send(new PlayerMessage.UseRoleClothingResp_1113());
    }

    /// <summary>Another shape, colour or voice costs a thing; whoever has missed the answer and asks again doesn't pay twice.</summary>
    void Shape(Session session, PlayerMessage.ModifyRoleModelDataReq_1114 request)
    {
        var player = session.Player!;
        var record = player.Record;
        if (record.CreateRoleId == 0 || request.RoleId != record.CreateRoleId || !HasVoice(request.RoleId, request.VoiceType))
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        if (!FigureShape.IsSound(request.ModelData))
        {
            session.Refuse(Texts.TextNotAllowed);
            return;
        }

        var figure = player.Figure;
        // Shape and voice are compared as a pair, so changing both at once costs one thing, not
        // two.
        var isSame = (figure.ModelData, record.VoiceType) == (request.ModelData, request.VoiceType);
        // The order matters: Pay takes the thing, so it may run only for a real change by somebody
        // who isn't a member.
        if (!isSame && !hall.Privileges.IsMember(player)
            && !hall.Ledger.Pay(session, [Reward.Item(hall.Tables.Read<PlayerCommongData>().Last().modifyRoleModelDataItemId)]))
        {
            return;
        }

        (figure.ModelData, record.VoiceType) = (request.ModelData, request.VoiceType);
        player.Refresh(figure, hall.Now);
        session.Send(RecordUpdate.Of(record, PlayerMessage.MsgPlayer.VoiceTypeFieldNumber));
        session.Send(new PlayerMessage.ModifyRoleModelDataResp_1114());
    }

    /// <summary>
    /// The man's voices are 1 to 9, those of any other figure 11 to 19; 10 belongs to neither.
    /// </summary>
    internal static bool HasVoice(int figure, int voice) => figure == Gender.Man ? voice is >= 1 and <= 9 : voice is >= 11 and <= 19;

    RoleClothingData? Find(int garment) => hall.Tables.Rows<RoleClothingData>().GetValueOrDefault(garment);
}
