/*
 * Holds each list of the dressing room against the table of clothes. Play compares all of them,
 * lets one top be bought and another be given, and compares again, so that the lists must follow
 * what is owned. Compare works out from the table what should hang where, Page gathers a tab
 * across its labels, and Listed reads a single list by its pictures. The account and the figure
 * can be overridden, which runs the same checks for the other cut.
 */
using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.Gender;

namespace Flows;

/// <summary>
/// Looks through all lists of clothes: nothing hangs there that is cut for the other figure, and everybody finds what is
/// free in the wardrobe, also after a purchase and a present.
/// </summary>
public class ClothesForHer : DressingRoom
{
    const string Wishes = "ViewWishSystem/UIFabriWish(Clone)/WishPanel/Panel";

    /// <summary>
    /// These two belong together: the account must be of this figure, or each list would be
    /// measured against the wrong cut.
    /// </summary>
    protected virtual string Account => "旺角美姐";
    protected virtual int Figure => Woman;

    Player player = null!;

    static RoleClothingData[] Rows => [.. DataManager.Instance.RoleClothesTable.Values];

    static ICollection<int> Owned => LocalPlayerData.player!.ClothingId;

    public override async Task Play(Player player)
    {
        this.player = player;
        await Enter(player, "ClothesPress", self => self.Record.Money = 100_000, Account);
        await Compare();

        // Tops with a price that may also be given away, cut for exactly this figure. At least two
        // are needed, one to buy and one to receive.
        RoleClothingData[] tops =
        [
            .. Rows.Where(row => row is { CanBeGiven: true, type: ClothType.Shirt, money: > 0 } && row.baseModelId == Figure),
        ];
        var (bought, given) = (tops[0].id, tops[1].id);
        NetControl.Request(new PlayerMessage.BuyRoleClothingReq_1112 { ClothingId = bought });
        player.Server.Hall.Post(() =>
            player.Server.Hall.Ledger.Give(player.Server.Hall.Accounts.FindByAccount(Account)!, Reward.Garment(given)));
        // Purchase and gift travel separately, so both must be owned before the lists are compared
        // again.
        await player.Until(() => Owned.Contains(bought) && Owned.Contains(given), "both tops have come");
        await Compare();
    }

    async Task Compare()
    {
        var wardrobe = await Page("ClothesPress", "FeaturesPanel");
        // Evaluated only when the sets are compared, and therefore with what is owned at that
        // moment.
        var wearable = Rows.Where(row => row.showWay != 0 && row.Fits(Figure) && (row.IsFree || Owned.Contains(row.id)));
        Expect(wardrobe.SetEquals(wearable.Select(row => row.id)), "all that is free or owned hangs in the wardrobe");
        var shop = await Page("ClothesShop", "FabriShopPanel");
        // The count keeps an empty shop from passing, as an empty list overlaps with nothing.
        Expect(shop.Count > 20 && !shop.Overlaps(Rows.Where(row => row.IsFree).Select(row => row.id)), "nobody pays for what is free");
        var book = await Page("ClothesBook", "FabriBookPanel");
        var lucky = Rows.Where(row => row is { skillId: not 0, type: >= 1 and <= 5 } && row.Fits(Figure));
        Expect(book.SetEquals(lucky.Select(row => row.id)), "the book holds all that bring luck");

        await player.Click($"{Editor}/LeftPanel/MainMenu/Hair");
        var hair = Listed($"{Sheet}/PropertyPanel/Hair");
        Expect(hair.SetEquals(wardrobe.Where(id => DataManager.Instance.RoleClothesTable[id].type == ClothType.Hair)),
            "the hairdos are those of the wardrobe");

        // Comes last because this window opens over the editor; it is closed again so that the
        // second comparison can press the tabs.
        ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)!.ShowMyWish(1);
        var wishes = Listed($"{Wishes}/ScrollView");
        Expect(wishes.Count > 10 && !wishes.Overlaps(wardrobe), "one wishes for what one lacks");
        await player.Click($"{Wishes}/CloseBtn");
    }

    /// <summary>All that a page lists below its labels.</summary>
    async Task<HashSet<int>> Page(string tab, string page)
    {
        await player.Click($"{Editor}/RightPanel/Menu/{tab}");
        HashSet<int> listed = [];
        var labels = Scene.Current.Find($"{Sheet}/{page}/Lable")!.Transform.Children.ToArray();
        // Goes only through the labels that are shown, and joins their lists; a garment found
        // under several labels counts once.
        foreach (var label in labels.Where(label => label.SceneObject.IsShown))
        {
            label.GetComponent<Button>()!.Click();
            listed.UnionWith(Listed($"{Sheet}/{page}/Page"));
        }
        return listed;
    }

    /// <summary>Goes through a list from its start to its end; the pictures tell which garments it shows.</summary>
    HashSet<int> Listed(string path)
    {
        // Moves step by step because only the cards now in the list can be read. No list should
        // need more steps than the table has rows, and the set swallows what is seen again.
        var list = player.Find<UIScrollControl>(path);
        HashSet<int> listed = [];
        for (var item = 0; item < Rows.Length; item++)
        {
            list.MoveToIndex(item);
            foreach (var card in list.GetComponent<ScrollRect>()!.Content!.Children.ToArray().Where(card => card.SceneObject.IsActive))
            {
                // Only the last part of the name counts: "a/b/coat" gives "coat", which is looked
                // up in the table.
                var picture = card.SceneObject.Find<Image>("Cell/mask/icon")!.Sprite!.Name.Split('/')[^1];
                // Single demands exactly one row with this picture among those on show; none or
                // two would end the flow with an exception.
                listed.Add(Rows.Single(row => row.emoji == picture && row.showWay != 0).id);
            }
        }
        // Stands here so that it covers each list that is read, whichever page asked for it.
        Expect(listed.All(id => DataManager.Instance.RoleClothesTable[id].Fits(Figure)), $"{path} lists nothing of the other cut");
        return listed;
    }
}
