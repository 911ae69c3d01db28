using Game.Data;

namespace Game.Hall;

/// <summary>The page of presents: what friends wish for, and all that fits men or women.</summary>
public sealed class ViewWishListPanel : IL_UIBase
{
    const string Panel = "WishListPanel", Wish = "Wish", Clothes = "Boy";

    FriendsWishes wishes = null!;
    PresentChoice clothes = null!;

    public void OnShowWishListPanel()
    {
        SetActive(SceneObject, Panel, true);
        // Wishes may have been granted by others since the list of friends came.
        FriendManager.Refresh();
        SceneObject.Find<Tabs>($"{Panel}/Label")!.Open(ShowPage);
    }

    /// <summary>A present has been paid for: nothing of it is chosen any more.</summary>
    public void OnGiven()
    {
        PWTool.ShowMinTips("贈送成功！", canRepeat: true);
        wishes.Begin();
        clothes.OnGiven();
    }

    protected override void Created()
    {
        base.Created();
        wishes = SceneObject.Find($"{Panel}/Page/{Wish}")!.AddComponent<FriendsWishes>();
        clothes = SceneObject.Find(Panel)!.AddComponent<PresentChoice>();
    }

    void ShowPage(string label)
    {
        // Both figures share a page, which lists what is cut for one of them.
        SetActive(SceneObject, $"{Panel}/Page/{Wish}", label == Wish);
        SetActive(SceneObject, $"{Panel}/Page/{Clothes}", label != Wish);
        if (label == Wish)
            wishes.Begin();
        else
            clothes.Show(label == Clothes ? Gender.Man : Gender.Woman);
    }
}
