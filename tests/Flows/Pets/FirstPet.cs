/*
 * Leads a newcomer from an empty yard to a pet that stands in the lobby, then restarts the server
 * and checks that it is all kept. Most steps go through the yard's window, from which the summons
 * and the nests are opened and closed again. The pet is raised and taken out before the restart,
 * while the egg is left in its nest. The clock moves on after the restart, so the egg ripens under
 * the new run of the server.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>
/// A newcomer calls the day's free pet, lays the first egg into a nest, raises the pet and takes it out.
/// After a restart of the server all is so, and the egg is ripe.
/// </summary>
public sealed class FirstPet : Flow
{
    const string Guest = "旺角美姐", Yard = "UIPetPanel(Clone)/Panel";
    const string Summons = "UIPetSummonPanel(Clone)/Panel", Nest = "UIPetHatchPanel(Clone)/Panel/Panel/0";

    /// <summary>
    /// Throws unless the player has exactly one pet, so each use also checks that none was lost or
    /// doubled.
    /// </summary>
    static PetMessage.MsgPet Pet => PetManager.GetPetList().Single();

    /// <summary>
    /// True once the lobby's figure has a pet's animation; the lobby itself has to exist in the
    /// scene.
    /// </summary>
    static bool IsInLobby =>
        Scene.Current.Find("UIMainInterface(Clone)")!.GetComponentBelow<LobbyFigure>()!.m_ModelContainer.PetAnim != null;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await player.EnterLobby(Guest);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await player.Until(() => player.Sees($"{Yard}/HintText"), "the yard is empty");
        await player.Click($"{Yard}/Bottom/Summon");
        await player.Click($"{Summons}/Button/Draws/FreeBtn");
        await PetSummon.Receive(player);
        await player.Click($"{Summons}/Close");

        await player.Click($"{Yard}/Bottom/FuHua");
        await player.Click($"{Nest}/Add");
        await player.Click("UIEggSelectPanel(Clone)/Panel/Scroll/Viewport/Content/Item(Clone)");
        await player.Until(() => player.Sees($"{Nest}/Time"), "the egg lies in its nest");
        await player.Click("UIPetHatchPanel(Clone)/Panel/Close");

        // Some games bring the beads.
        player.Server.Hall.Post(() => player.Server.Hall.Ledger.Give(player.Server.Hall.Accounts.FindByAccount(Guest)!, Reward.Jade(1000)));
        // The beads were only posted to the hall, so the client's own count is awaited before they
        // are spent.
        await player.Until(() => LocalPlayerData.player!.PetCoin >= 1000, "beads have come");
        await player.Click($"{Yard}/RolePanel/FuncBtn");
        await player.Until(() => Pet.Level == 2, "the pet has grown");
        await player.Click($"{Yard}/RolePanel/OnFightBtn");
        await player.Until(() => IsInLobby, "it stands beside the player in the lobby");

        // The server is stopped and started before the client loses its line, so the player comes
        // back to the new run.
        await player.Server.Stop();
        await player.Server.Start();
        await player.LoseLine();
        // Level and chosen pet are compared as a pair, and the figure must show the pet again as
        // well.
        Expect((Pet.Level, LocalPlayerData.player!.PetFightId) == (2, Pet.Id) && IsInLobby, "all is as it was");
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromMinutes(11));
        await player.Click($"{Yard}/Bottom/FuHua");
        await player.Until(() => player.CanClick($"{Nest}/Broke"), "the egg is ripe");
        await player.Wait(1);
    }
}
