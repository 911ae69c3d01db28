/*
 * Offers three buttons, two of which lead to addresses from the player's common data and one to
 * customer service, above a fixed text in the player's script.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>街坊通訊: where else one meets the house and its guests.</summary>
public sealed class AnnouncePage : ActivityBase
{
    public override ActivityType ActType => ActivityType.AnnounceStation;

    protected override void Started()
    {
        // The settings object is fetched once, but its addresses are read only at the press, so a
        // value filled in later still counts.
        var settings = DataManager.Instance.PlayerCommonData;
        RegistButtonAction("Panel/Btns/FaceBook/btn", () => Open(settings.platformURL));
        RegistButtonAction("Panel/Btns/Community/btn", () => Open(settings.CommunityURl));
        RegistButtonAction("Panel/Btns/Relation/btn", SDKMessager.CallCustomService);
        base.Started();
    }

    protected override void Redraw() => SetPlainText("Panel/Words", TextLanguage.Choose(
        "关注以上社群，获得更多最新银杏牌局游戏资讯！在这里有新同伴、新宠物、新玩法与丰富多彩的银杏牌局专属活动说明等，绝不让您错过每一场活动与奖励！同时，您还能与更多志同道合的朋友分享您在游戏中的趣事。收集更多情报，让我们一起成就非凡之路。",
        "關注以上社群，獲得更多最新銀杏牌局遊戲資訊！在這裏有新同伴、新寵物、新玩法與豐富多彩的銀杏牌局專屬活動說明等，絕不讓您錯過每一場活動與獎勵！同時，您還能與更多志同道合的朋友分享您在遊戲中的趣事。收集更多情報，讓我們一起成就非凡之路。"));

    static void Open(string address)
    {
        // An empty address means that there is nothing to open yet, so the player gets a notice
        // instead of a browser.
        if (address == "")
            PWTool.NotReady();
        else
            Browser.Open(address);
    }
}
