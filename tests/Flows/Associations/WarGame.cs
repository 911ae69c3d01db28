using Game;
using Game.Fight;
using Game.Hall;
using Ginkgo;

namespace Flows;

/// <summary>A pair plays for its association, wins or loses together, and finds itself on both boards.</summary>
public sealed class WarGame : AssociationFlow
{
    const string Result = "ViewResultNew/UIResultNew(Clone)/Panel";

    public override async Task Play(Player player)
    {
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromMinutes(45));
        await Enter(player);
        var hall = player.Server.Hall;
        hall.Post(() =>
        {
            var self = hall.Accounts.FindByAccount(Guest)!;
            var partner = hall.Associations.Of(self.Id)!.Members.First(member => hall.Neighbours.Find(member.Id) is { } regular && hall.Neighbours.IsIn(regular));
            self.Record.NewRoomInviteId = hall.Teams.Form(self.Id, partner.Id).Id;
        });
        await player.Wait(1);
        FastGame.playType = PlayType.UnionWar;
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
        await player.Until(() => FightManager.Instance?.IsGamePlaying == true, "the war is played", 120);
        while (!player.Sees(Result))
        {
            if (player.IsOnTurn)
                await player.TakeHint();
            await player.Wait(.2f);
            if (player.CanClick("UIFight(Clone)/Control/BaseRight/Da"))
                await player.Click("UIFight(Clone)/Control/BaseRight/Da");
        }
        Expect(hall.Associations.War.PlayersOn(hall.Today).Values.Single() != 0, "the game counts for the evening");
        await player.Wait(6);
    }
}
