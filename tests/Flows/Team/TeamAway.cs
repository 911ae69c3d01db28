using Game;

namespace Flows;

/// <summary>The team ends while the line is lost. Back in the lobby the player plays alone again, in the mode from before.</summary>
public sealed class TeamAway : Team
{
    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await player.EnterLobby("銀杏茶客");
        var mode = GameModel.Key;
        await FindPartner(player);
        Expect(GameModel.Key == GameModel.ForTeam, "a pair plays what pairs play");
        var hall = player.Server.Hall;
        await hall.Ask(() =>
        {
            var own = hall.LoggedInSessions.Single();
            hall.Teams.Part(hall.Teams.Of(own.Player!.Id)!);
            own.Player.Record.NewRoomInviteId = 0;
            own.Cut();
        });
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        await player.ComeBack();
        await player.Until(() => !PlayerManager.HasPartner && !player.Sees($"{Lobby}/Team/Role"), "the partner has gone");
        Expect(GameModel.Key == mode, "the mode from before is back");
        await player.Click(StartGame);
        await player.Until(() => player.Sees("UIFight(Clone)"), "the player plays alone");
    }
}
