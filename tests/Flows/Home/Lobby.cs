namespace Flows;

/// <summary>Somebody who has been coming here for a while opens the lobby.</summary>
public sealed class Lobby : Flow
{
    const string Guest = "銀杏茶客";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() =>
        {
            var self = hall.Accounts.FindByAccount(Guest)!;
            GivePast(self.Record);
            AssociationFlow.Found(hall, self);
        });
        await player.LogIn(Guest);
        await player.Wait(2);
        // The house asks such guests what they think of it.
        if (player.Sees("UIQuestionNaire(Clone)"))
            await player.Click("UIQuestionNaire(Clone)/Panel/Close");
        await player.Wait(2);
    }

    static void GivePast(PlayerMessage.MsgPlayer record)
    {
        record.Lv = 21;
        record.Exp = 330;
        record.Jewel = 3260;
        record.TotalTrophyNum = 1286;
        record.Title = "茶樓常客";
        record.PetFightTId = 1;
    }
}
