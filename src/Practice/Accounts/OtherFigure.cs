using Game.Data;
using Practice.Dressing;
using Practice.Hall;
using Practice.Social;

namespace Practice.Accounts;

/// <summary>Turns players into the other one of the two figures. What the old one knows and has reached goes over to the new one.</summary>
public sealed class OtherFigure(HallLoop hall)
{
    const int FragmentsOfMan = 11001, FragmentsOfWoman = 11002;

    public void Change(Session session)
    {
        var player = session.Player!;
        SwapFragments(session);

        var figure = player.Figure;
        var resting = player.State<Resting>();
        var record = player.Record;
        var old = figure.Id;
        var shape = figure.ModelData;
        var clothes = figure.Clothes;
        figure.Id = old == Gender.Man ? Gender.Woman : Gender.Man;
        figure.ModelData = resting.ModelData ?? FigureShape.Any(hall.Random);
        figure.Clothes = resting.Clothes;
        (resting.ModelData, resting.Clothes) = (shape, clothes);

        record.CreateRoleId = figure.Id;
        record.Glamour = Glamour.Of(record, hall.Tables);
        record.VoiceType = figure.Id == Gender.Man ? UsualVoice.OfMen : UsualVoice.OfWomen;
        if (record.Ioc == Text(old))
            record.Ioc = Text(figure.Id);
        if (record.MsgRole?.Id == old)
            record.MsgRole = figure.ToMessage(hall.Now);
        record.UseHotLanguage.Clear();
        Expressions.FillUp(hall, player);

        // The lobby must know the new clothes before it hears of the new figure.
        session.Send(new PlayerMessage.AddRoleResp_1105 { MsgRole = figure.ToMessage(hall.Now) });
        session.Send(RecordUpdate.Of(record,
            PlayerMessage.MsgPlayer.IocFieldNumber, PlayerMessage.MsgPlayer.CreateRoleIdFieldNumber,
            PlayerMessage.MsgPlayer.MsgRoleFieldNumber, PlayerMessage.MsgPlayer.VoiceTypeFieldNumber,
            PlayerMessage.MsgPlayer.GlamourFieldNumber, PlayerMessage.MsgPlayer.UseHotLanguageFieldNumber));

        static string Text(int id) => id.ToString();
    }

    /// <summary>Fragments of the own figure serve for its stars, whoever it is.</summary>
    void SwapFragments(Session session)
    {
        var bag = session.Player!.State<HeldItems>();
        var (men, women) = ((int)bag.CountOf(FragmentsOfMan), (int)bag.CountOf(FragmentsOfWoman));
        if (men == women || !hall.Ledger.Pay(session, [Reward.Item(FragmentsOfMan, men), Reward.Item(FragmentsOfWoman, women)]))
            return;
        hall.Ledger.Give(session.Player, Reward.Item(FragmentsOfMan, women), Reward.Item(FragmentsOfWoman, men));
    }

    /// <summary>Shape and clothes of the figure that the player isn't now.</summary>
    public sealed class Resting
    {
        public string? ModelData { get; set; }
        public List<HeldRole.Garment> Clothes { get; set; } = [];
    }
}
