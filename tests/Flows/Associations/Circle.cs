/*
 * Leads one player through founding, accepting, promoting, giving, building, handing over, leaving
 * and joining elsewhere, each step resting on the one before. Requests go through Ask, which a
 * derived class can replace to send them in another way. Change sets the server's state where
 * waiting or earning would take too long, and has the client read it again. Most waits look at
 * both the server's association, through Own, and what the client shows.
 */
using Game;
using Game.Data;
using House = Practice.Associations.Association;

namespace Flows;

/// <summary>The life of an association: founded, joined by others, built up, handed over and left for another one.</summary>
public class Circle : AssociationFlow
{
    const string Figure = "UIMainInterface(Clone)/Team/MyOperate/Mask/AssoBtn";
    const string Create = "UIAssociationCreate(Clone)/Panel", Question = "CW_Title_Content_Yes_Close(Clone)/Panel";
    const string People = $"{Root}/Pages/Member", Members = $"{People}/Pages/Member/Scroll View/Viewport/Content";
    const string Works = $"{Root}/Pages/Skill";
    const int GiftOfGold = 4, Price = 5000;

    protected Player player = null!;

    /// <summary>Presses a button that sends a request.</summary>
    protected virtual Task Ask(int request, string button) => player.Click(button);

    public override async Task Play(Player player)
    {
        this.player = player;
        // Nothing is founded beforehand, since founding is the first thing tried here.
        await Enter(player, (_, _) => { });

        await player.Click("UIMainInterface(Clone)/3DUI/CheckArea");
        await player.Click(Figure);
        await player.Click($"{Hall}/CreateAssoc");
        await player.Click($"{Create}/Info/Name");
        await player.Type("石階茶會");
        await Ask(6001, $"{Create}/FuncBtn");
        await player.Until(() => OwnAssociation.IsMember && !player.Sees(Hall)
            && player.Read($"{Root}/Pages/AssocInfo/Info/Title/Name") == "石階茶會",
            "the new house is open, and the hall has given way");
        // Enter gave 3260 jewels; paying twice would leave 2060 instead of 2660.
        Expect(LocalPlayerData.player!.Jewel == 3260 - 600, "it was paid for once");

        // The next visit is due at once, so a regular comes to ask without a long wait.
        await Change(house => house.NextVisit = player.Server.Hall.Now);
        await player.Until(() => player.Sees($"{Root}/Lables/Member/mark"), "somebody asks to join, and a dot says so");
        await player.Click($"{Root}/Lables/Member");
        await player.Click($"{People}/Lables/Apply");
        await player.Until(() => AssociationManager.m_AssocApplyMembers.Keys.Any(id => id != "0"), "the list tells who it is");
        var applicant = AssociationManager.m_AssocApplyMembers.Keys.First();
        await Ask(6007, $"{People}/Pages/Apply/Scroll View/Viewport/Content/{applicant}/Yes");
        // Two members are the founder and the regular. The mark must go as well, or the client
        // would still call for an answer.
        await player.Until(() => Own.Members.Count == 2 && !player.Sees($"{Root}/Lables/Member/mark"),
            "the regular is in, and nobody waits any more");

        await player.Click($"{People}/Lables/Member");
        await Operate("1");
        await player.Until(() => Own.Find(applicant)!.Post == 4, "the regular has a post");

        await player.Click($"{Root}/Lables/Skill");
        var gold = LocalPlayerData.money;
        await Ask(6013, $"{Works}/Pages/Donate/Scroll View/{GiftOfGold}/FuncBtn");
        await player.Until(() => player.Read($"{Works}/Pages/Donate/DonateNum/Num") == "1/3", "the gift counts");
        Expect(LocalPlayerData.money == gold - Price, "and was paid once");

        // Sets the level and funds that the building needs, which one gift wouldn't bring.
        await Change(house => (house.Level, house.Funds) = (2, 20_000));
        await player.Click($"{Root}/Lables/AssocInfo");
        await player.Click($"{Root}/Lables/Skill");
        await player.Click($"{Works}/Lables/Jineng");
        await player.Until(() => player.Read($"{Works}/Pages/Jineng/Gold/Value") == Tool.NumberToUint(20_000),
            "the house has enough for it");
        await Ask(6015, $"{Works}/Pages/Jineng/Scroll View/2/FuncBtn");
        await player.Until(() => Own.Buildings[2] == 2 && player.Read($"{Works}/Pages/Jineng/Scroll View/2/Title/LV") == "LV.2",
            "the house that was chosen has grown by one level");

        // As deputy, the regular can be made leader: the same first button now hands over the
        // lead, and asks before it does.
        await Change(house => house.Find(applicant)!.Post = 2);
        await player.Click($"{Root}/Lables/Member");
        await player.Until(() => player.Says($"{Members}/cell_2/Position/Name", "副會長"), "the regular's new post shows");
        await Operate("1", isAsked: true);
        await player.Until(() => Own.Head.Id == applicant && OwnAssociation.Membership!.PositionId == AssociationPost.Deputy,
            "the regular leads now");

        await player.Click($"{People}/Pages/Member/Out");
        await Ask(6008, $"{Question}/Ensure");
        await player.Until(() => !OwnAssociation.IsMember && player.Sees(Hall), "the player is back in the hall");

        // Client and server each keep the time of leaving. Both are cleared, so that neither holds
        // the player back from applying again.
        LocalPlayerData.player!.LastQuitAssociationTime = 0;
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.LastQuitAssociationTime = 0);
        await Ask(6002, $"{Hall}/Sheet/AssocHall/Viewport/Content/cell_1/Apply/Main");
        // The window for founding is open while the application waits, to see that being let in
        // closes it together with the hall.
        await player.Click($"{Hall}/CreateAssoc");
        await player.Until(() => OwnAssociation.IsMember && player.Sees(Root) && !player.Sees(Hall) && !player.Sees(Create),
            "another association has let the player in, who needs none of their own any more", seconds: 60);
    }

    /// <summary>
    /// Reads the server's own state, not the client's copy. It is null for somebody without an
    /// association, so it serves only between founding and leaving.
    /// </summary>
    House Own => player.Server.Hall.Associations.Of(LocalPlayerData.id)!;

    async Task Change(Action<House> change)
    {
        var hall = player.Server.Hall;
        await hall.Ask(() => change(hall.Associations.Of(LocalPlayerData.id)!));
        // The client doesn't learn of such a change by itself here, so the open house is told to
        // ask again. The house must be open, or there is no menu to find.
        ScreenManager.Instance.FindMenu<ViewAssociationDetail>()!.GetAssocInfo();
        await player.Wait(.5f);
    }

    async Task Operate(string operation, bool isAsked = false)
    {
        // The second cell is the regular, as long as the association has just two members and the
        // player is in the first.
        await player.Click($"{Members}/cell_2/FuncBtn");
        if (isAsked)
            await player.Click($"{People}/Chairman/OperaPanel/{operation}");
        // Ask must press the button that really sends the request: the one in the question if
        // there is one, else the operation itself.
        await Ask(6009, isAsked ? $"{Question}/Ensure" : $"{People}/Chairman/OperaPanel/{operation}");
    }
}
