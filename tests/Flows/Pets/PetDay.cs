/*
 * Raises the cat, sends it away and fetches it back, and finally compares client and server. Play
 * stores the player first, since the helpers and On reach the game through that field. Self and
 * Cat look up the client's data anew on each use, so they show what the latest answer has brought.
 * On puts a question to the hall and brings its result back.
 */
using Game;
using Ginkgo;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// A day with the pets. The server refuses, is silent, or the line breaks:
/// every button works again, and what is paid and held agrees at the end.
/// </summary>
public sealed class PetDay : Flow
{
    const string Yard = "UIPetPanel(Clone)/Panel", Raise = $"{Yard}/RolePanel/FuncBtn", Along = $"{Yard}/RolePanel/OnFightBtn";
    const int UpLevel = 8102, Fight = 8107;

    Player player = null!;

    static PlayerMessage.MsgPlayer Self => LocalPlayerData.player!;

    static PetMessage.MsgPet Cat => PetManager.GetPetList().First(pet => pet.TId == Kennel.Cat);

    static bool IsInLobby =>
        Scene.Current.Find("UIMainInterface(Clone)")!.GetComponentBelow<LobbyFigure>()!.m_ModelContainer.PetAnim != null;

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        await Kennel.Enter(player);
        await player.Until(() => IsInLobby, "the cat stands beside the player");
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await RaiseCat();
        await TakeCatAlong();
        await Compare();
        await player.Click($"{Yard}/Close");
        await player.Wait(1);
    }

    async Task RaiseCat()
    {
        var level = Cat.Level;
        var beads = Self.PetCoin;
        // The price depends on the cat's level and experience, so it is read before the press that
        // raises it.
        var price = Beads;
        await player.Lose(UpLevel, Raise);
        await player.Until(() => Cat.Level == level + 1, "the lost level has come with the list");
        Expect(Self.PetCoin == beads - price, "it is paid once");

        player.Server.Hall.Hold(UpLevel);
        await player.Click(Raise);
        Expect(!player.Find<Button>(Raise).IsUsable, "a second press would pay twice");
        // The button comes back while the answer is still held. The late answer must then lift the
        // cat to level + 2: one for the lost press, one for this.
        await player.Until(() => player.Find<Button>(Raise).IsUsable, "silence gives the button back", seconds: 10);
        player.Server.Hall.Post(() => player.Server.Hall.LetGo(UpLevel));
        await player.Until(() => Cat.Level == level + 2, "what comes late counts");

        // Only the server's purse is emptied, so the button can still be pressed and the hall has
        // to refuse.
        await On(self => self.Record.PetCoin = 0);
        await player.Click(Raise);
        await player.Until(() => player.Find<Button>(Raise).IsUsable, "a refusal gives the button back");
        Expect(Cat.Level == level + 2, "nothing comes for nothing");
        // Puts the client's amount back on the server; Compare would otherwise find a zero there.
        await On(self => self.Record.PetCoin = Self.PetCoin);
    }

    async Task TakeCatAlong()
    {
        // The same button works both ways: Kennel has made the cat the companion, so this press
        // calls it back and the next one fetches it.
        await player.Lose(Fight, Along);
        await player.Until(() => Self.PetFightId == 0 && !IsInLobby, "the cat is called back");
        await player.Click(Along);
        await player.Until(() => Self.PetFightId == Cat.Id && IsInLobby, "it comes along again");
    }

    static long Beads => Game.Data.PetPrice.Beads(DataManager.Instance.PetLevelTable[Cat.Quality][Cat.Level], Cat.Exp);

    /// <summary>What the game shows is what the server has written.</summary>
    async Task Compare()
    {
        // The set is built inside the question, so the hall's list isn't walked from here, and the
        // order of the pets doesn't matter.
        var (gold, jewels, beads, along, pets) = await On(self => (
            self.Record.Money, self.Record.Jewel, self.Record.PetCoin, self.Record.PetFightId,
            self.State<HeldPets>().All.Select(pet => (pet.Id, pet.Level)).ToHashSet()));
        Expect((gold, jewels, beads, along) == (Self.Money, Self.Jewel, Self.PetCoin, Self.PetFightId), "purse and companion agree");
        Expect(pets.SetEquals(PetManager.GetPetList().Select(pet => (pet.Id, pet.Level))), "the pets agree");
    }

    Task<T> On<T>(Func<Practice.Accounts.Player, T> question) =>
        player.Server.Hall.Ask(() => question(player.Server.Hall.Accounts.FindByAccount(Kennel.Guest)!));
}
