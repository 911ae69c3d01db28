/*
 * Changes the house on the server behind the player's back and checks what the open page makes of
 * it. First the funds change while a dropdown is open, then an applicant disappears just before
 * the player says yes, and last the player refuses the next one. The count of applicants goes from
 * 4 to 3 to 2 on the way.
 */
using Ginkgo;

namespace Flows;

/// <summary>Others act while the player looks: the page follows, what is open there stays open, and who is too late is told so.</summary>
public sealed class OtherOfficers : AssociationFlow
{
    const string Front = $"{Root}/Pages/AssocInfo/Info", Applicants = $"{Root}/Pages/Member/Pages/Apply";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        var hall = player.Server.Hall;
        var house = await hall.Ask(() => hall.Associations.Of(Game.LocalPlayerData.id)!);

        await player.Click($"{Front}/Type");
        hall.Post(() => house.Funds = 77_777);
        await player.Until(() => player.Read($"{Front}/OtherFunc/Money/Count").Contains("77777"), "the new funds show by themselves", 60);
        Expect(player.Find<Dropdown>($"{Front}/Type").IsOpen, "the list is still open");
        await player.Press(new(Key.Escape));

        await player.Click($"{Root}/Lables/Member");
        await player.Click($"{Root}/Pages/Member/Lables/Apply");
        await player.Until(() => player.Read($"{Applicants}/ApplyCount/Value") == "4", "four ask to join");
        // The id is kept before the removal, because the row is named after it and index 0 is the
        // next applicant afterwards.
        var first = house.Applicants[0].Id;
        hall.Post(() => house.Applicants.RemoveAt(0));
        await player.Click($"{Applicants}/Scroll View/Viewport/Content/{first}/Yes");
        await player.Until(() => player.Read($"{Applicants}/ApplyCount/Value") == "3", "the list shows who is left");
        var refused = house.Applicants[0].Id;
        await player.Click($"{Applicants}/Scroll View/Viewport/Content/{refused}/No");
        await player.Until(() => player.Read($"{Applicants}/ApplyCount/Value") == "2", "one more is gone");
        // The count would also fall if the applicant had been accepted, so the house itself is
        // asked.
        Expect(house.Find(refused) == null, "and hasn't been let in");
    }
}
