/*
 * Founds the association, invites members until one joins the pair, and plays the war to its
 * result. A listener on the game's events notes whether the partner is glad, and the server's
 * records show how the game was counted. Then the pair returns to the lobby and opens the war
 * window again to see the boards.
 */
using Game;
using Game.Fight;
using Game.General;
using Ginkgo;

namespace Flows;

/// <summary>A pair plays for its association, wins or loses together, and finds itself on both boards.</summary>
public sealed class WarGame : AssociationFlow
{
    const string War = "7_1_gonghuizhanM", Window = "UIUnionWar(Clone)/Panel";
    const string Members = "UIInvitePlayerToGame(Clone)/Panel/Scroll View/Viewport/Content";
    const string Start = "UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame";
    const string Leave = "ViewResultNew/UIResultNew(Clone)/Panel/FuncRoot/Leave";

    public override async Task Play(Player player)
    {
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromMinutes(45));
        await Enter(player, (hall, self) =>
        {
            Found(hall, self);
            // Nobody asks a beginner questions after the game.
            self.Record.Lv = 9;
        });

        Player.ChooseTable(isFlat: false);
        var hall = player.Server.Hall;
        // The key chooses the mode directly, without a way through the window of modes.
        GameModel.Key = War;
        await player.Click(Start);

        // Whoever says no isn't asked again at once.
        for (var member = 1; !player.Sees($"{Window}/Pair/Other"); member++)
        {
            await player.Until(() => player.CanClick($"{Window}/Pair/Free"), "a partner is missing");
            await player.Click($"{Window}/Pair/Free");
            await player.Click($"{Members}/cell_{member}/InviteBtn");
            // Leaves time for an answer. The loop then ends if a partner stands in the pair, or
            // asks the member in the next cell.
            await player.Wait(6);
        }

        // The pair wins with the cards that are dealt after one more random number.
        hall.Post(() => hall.Random.Next());
        await player.Click($"{Window}/StartBtn");
        await player.Until(() => FightManager.Instance?.IsGamePlaying == true, "the war is played", 120);

        // The partner's id is kept for the listener, which must be attached before the game is
        // played out. It looks at the figure only at OnResult, and once isGlad is true no later
        // event takes it back.
        var (partner, isGlad) = (PlayerManager.PartnerId, false);
        FightManager.Instance!.OnGameEvent += (type, _) =>
            isGlad |= type == GameEventType.OnResult && ViewPlayer.Instance.Find(partner)!.Figure.RoleAnim!.IsPlaying(AnimType.Sit_Win);
        await player.PlayUntil(Leave);

        Expect(isGlad, "whoever wins with the player is glad, whoever of them has played the last card");
        Expect(hall.Associations.War.HasFoughtFor(hall.Associations.Of(LocalPlayerData.id)!, LocalPlayerData.id, hall.Today),
            "the game counts for the evening");
        var record = hall.Accounts.Look(LocalPlayerData.id)!.Record;
        // A win of the pair raises WinJuNum and WinJuNumTwoVsTwo together and leaves WinJuNumTwo
        // alone: one such win gives 1, 1 and 0.
        Expect(record.WinJuNumTwoVsTwo == record.WinJuNum && record.WinJuNumTwo == 0, "a win is one of a pair");

        await player.Click(Leave);
        // Both are needed: a player whose partner had left could press the start button, too, but
        // would have no team there.
        await player.Until(() => player.CanClick(Start) && player.Sees("UIMainInterface(Clone)/Team/Role"),
            "the pair is back in the lobby", 60);
        GameModel.Key = War;
        await player.Click(Start);
        await player.Until(() => player.Sees($"{Window}/Pair/Other") && player.Sees($"{Window}/Board/List/Viewport/Content/cell_1"),
            "the boards show the evening");
        await player.Wait(1);
    }
}
