using Game;
using Game.Fight;
using Ginkgo;
using Practice.Accounts;

namespace Flows;

/// <summary>A newcomer's first game, by the pointer's advice alone: it explains itself, and is won.</summary>
public class Lesson : Flow
{
    internal const string Won = "ViewResultNew/UIResultNew(Clone)/Panel/Won";
    const string Table = "UIFight(Clone)", Words = "UILesson(Clone)";

    static string? Advice => Scene.Current.Find(Words)?.GetComponent<ViewLesson>()?.Target;

    /// <summary>How many plays the player follows before the flow ends; a whole game unless a picture is wanted.</summary>
    protected virtual int Steps => 6;

    /// <summary>Gives the newcomer what other flows need.</summary>
    protected virtual void Furnish(Practice.Hall.HallLoop hall, Practice.Accounts.Player guest) { }

    /// <summary>What is done in the lobby before the game.</summary>
    protected virtual Task GetReady(Player player) => Task.CompletedTask;

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() =>
        {
            var guest = hall.Accounts.FindByAccount("旺角美姐")!;
            guest.State<Schooling>().HasHadLesson = false;
            Furnish(hall, guest);
        });

        await player.LogIn("旺角美姐");
        await GetReady(player);
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await Follow(player, Steps);
        await player.Wait(1.5f);

        if (FightManager.Instance.IsGamePlaying)
        {
            await player.Until(() => Advice != "", "it is the player's turn again");
            await player.Wait(1);
        }
        else
        {
            await player.Until(() => player.Sees(Won), "the game is won");
            PendingEnd? end = null;
            Pending.Send<PlayerMessage.GetOhterPlayerInfoResp_1010>(
                new PlayerMessage.GetOhterPlayerInfoReq_1010 { PlayerId = LocalPlayerData.id },
                card => card.MsgOhterPlayer.MsgDaHuPaiData is { HisType: (int)CardCategory.FullHouse }).Ended += how => end = how;
            await player.Until(() => end == PendingEnd.Answer, "its full house stands on the player's card");
        }
    }

    /// <summary>Does what the hand shows, for so many plays.</summary>
    internal static async Task Follow(Player player, int steps)
    {
        await player.Until(() => player.Sees($"{Words}/Talk"), "the bun explains the first play");
        for (var plays = 0;
            plays < steps && FightManager.Instance.IsGamePlaying;
            plays = FightManager.Instance.paiJuInfo!.MsgMyMahjongInfo.DaPaiHistory.Count)
        {
            if (Advice is { } target and not "" && player.CanClick($"{Table}/{target}"))
                await player.Click($"{Table}/{target}");
            await player.Wait(.3f);
        }
    }
}
