using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// Pets are let go and composed while the server refuses, is silent, or the line breaks:
/// the button works again, closing always does, and nothing happens twice.
/// </summary>
public sealed class YardBreaks : Flow
{
    const string Gate = "UIPetReleasePanel(Clone)/Panel", Loft = "UIPetComposePanel(Clone)/Panel", Reward = "UIAddItem(Clone)/Panel/Close";
    const int Release = 8104, Compose = 8105;

    Player player = null!;

    static int Pets => PetManager.GetPetList().Count;

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        await Kennel.Enter(player);
        await Try(UIPath.UI_PetRelease, Gate, Release, leave: 1, leastLevel: 1, next: 2);
        await Try(UIPath.UI_PetCompose, Loft, Compose, leave: 3, leastLevel: 10, next: 3);
        await player.Wait(1);
    }

    /// <param name="leave">How many pets are chosen, and gone when it has worked.</param>
    /// <param name="next">The quality of the pets that are chosen the second time.</param>
    async Task Try(string window, string panel, int request, int leave, int leastLevel, int next)
    {
        var record = player.Server.Hall.Accounts.FindByAccount(Kennel.Guest)!.Record;
        await Choose(window, panel, leave);
        var held = Pets;

        // The server knows that the first one has been taken along elsewhere, and lets nobody go.
        var along = record.PetFightId;
        var first = PetManager.GetPetList()
            .Where(pet => pet.Quality == 2 && pet.Level >= leastLevel)
            .OrderBy(pet => pet.TId).ThenBy(pet => pet.Level).ThenBy(pet => pet.Id)
            .First().Id;
        player.Server.Hall.Post(() => record.PetFightId = first);
        await player.Click($"{panel}/FuncBtn");
        await player.Until(() => player.Find<Button>($"{panel}/FuncBtn").IsUsable, "a refusal gives the button back");
        await player.Wait(1);
        player.Server.Hall.Post(() => record.PetFightId = along);
        Expect(Pets == held, "nobody has gone");

        player.Server.Hall.Hold(request);
        await player.Click($"{panel}/FuncBtn");
        Expect(!player.Find<Button>($"{panel}/FuncBtn").IsUsable, "a second press would ask twice");
        await player.Until(() => player.Find<Button>($"{panel}/FuncBtn").IsUsable, "silence gives the button back", seconds: 10);
        await player.Click($"{panel}/Close");
        player.Server.Hall.Post(() => player.Server.Hall.LetGo(request));
        await player.Until(() => Pets == held - leave, "what comes late counts");
        await player.Click(Reward);

        await Choose(window, panel, leave, next);
        await player.Lose(request, $"{panel}/FuncBtn");
        await player.Until(() => Pets == held - 2 * leave, "they are gone once");
        await player.Click($"{panel}/Close");
    }

    async Task Choose(string window, string panel, int count, int quality = 2)
    {
        ScreenManager.Instance.CreateMenu(window);
        await player.Click($"{panel}/Lable/{quality}");
        for (var place = 1; place <= count; place++)
            await player.Click($"{panel}/Right/Viewport/Content/cell_{place}/Pet");
    }
}
