/*
 * Leads the player through today's adverts in one window. CreateAdvertising picks and sorts those
 * that are due, opens the window and fills its queue; Started then calls Next, which shows one
 * advert per call and closes the window when the queue is empty. The ticks are kept in the
 * preferences under a key for each player and count only for the server's current day.
 */
using System.Globalization;
using Game.Data;

namespace Game.Hall;

/// <summary>
/// Shows adverts one after the other.
/// Each can be ticked off for today, and may lead into the house or to a page in the browser.
/// </summary>
public sealed class ViewStartAdvertising : PopWindowBase
{
    readonly Queue<AdvertisingData> advertisings = [];

    AdvertisingData? curData;
    Action? myCallBack;
    /// <summary>
    /// Lets each advert's link be followed once; Next resets it.
    /// </summary>
    bool isClickURL;

    protected override bool EnableCloseMask => false;

    static string Key => $"Advertis_{LocalPlayerData.id}";

    Toggle WindowToggle => SceneObject.Find<Toggle>("Panel/Toggle")!;

    /// <param name="callBack">Runs once: when the last advert is closed, or at once if there is none for today.</param>
    public static void CreateAdvertising(Action? callBack)
    {
        // Adverts whose picture can't be found are left out, so they can't open an empty window.
        var due = DataManager.Instance.AdvertisingDataTable.Values
            .Where(row => CheckRecord(row.id) && AssetManage.Instance.GetSprite(row.Icon) != null)
            .OrderBy(row => row.Index).ToArray();
        if (due.Length == 0 || ScreenManager.Instance.CreateMenu<ViewStartAdvertising>(UIPath.UI_Advertis) is not { } window)
        {
            callBack?.Invoke();
            return;
        }
        window.myCallBack = callBack;
        // The queue must be filled before Started calls Next, which would close the window at once
        // on an empty queue.
        Array.ForEach(due, window.advertisings.Enqueue);
    }

    public override void Close()
    {
        var goOn = myCallBack;
        // Cleared before closing, so a second Close can't run the callback again.
        myCallBack = null;
        base.Close();
        goOn?.Invoke();
    }

    protected override void Created()
    {
        // Next pops the window itself, once for each advert.
        AutoPopWindow = false;
        base.Created();
        RegistButtonAction("Panel/Close", Next);
        RegistButtonAction("Panel/TriggerArea", OnClickLink);
    }

    protected override void Started()
    {
        base.Started();
        Next();
    }

    void Next()
    {
        // The tick belongs to the advert still showing, so it is saved before curData moves on. On
        // the first call there is none yet.
        if (curData != null && WindowToggle.IsOn)
            RecordHistroy(curData.id);
        if (!advertisings.TryDequeue(out curData))
        {
            Close();
            return;
        }
        isClickURL = false;
        WindowToggle.IsOn = false;
        SetImage(SceneObject, "Panel/AdvertisIMG", curData.Icon);
        PopWindow(0);
    }

    // ---- What is ticked off for today: the date, and behind it the numbers of the adverts

    static string Today => ServerTimeManager.GetServerTime().ToString("yyyy-MM-dd");

    /// <summary>
    /// A text of today such as "day|3|7" gives the day and the ids 3 and 7. With any other day only
    /// today's date is left, so old ticks lapse without being deleted.
    /// </summary>
    static string[] Record => Preferences.Player.GetText(Key).Split('|') is [var day, ..] record && day == Today ? record : [Today];

    static bool CheckRecord(int id) => !Record.Skip(1).Contains(Text(id));

    static void RecordHistroy(int id) => Preferences.Player.Set(Key, string.Join('|', Record.Append(Text(id)).Distinct()));

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);

    // ---- Where an advert leads

    void OnClickLink()
    {
        if (curData is not { link: not "" } advert || isClickURL)
            return;
        isClickURL = true;
        if (Uri.TryCreate(advert.link, UriKind.Absolute, out var page)
            && (page.Scheme == Uri.UriSchemeHttp || page.Scheme == Uri.UriSchemeHttps))
        {
            UrlKit.OpenUrl(advert.link);
        }
        else if (advert.link.Split('_') is ["#Move", var target, .. var rest])
        {
            // "#Move_shop_3" gives SHOP and 3. Without a third part, or with one that is no
            // number, the place is 0.
            Move(target.ToUpperInvariant(), int.TryParse(rest.FirstOrDefault(), CultureInfo.InvariantCulture, out var place) ? place : 0);
        }
    }

    /// <summary>
    /// A target or place that fits no case does nothing.
    /// </summary>
    static void Move(string target, int place)
    {
        if (target == "SHOP" && place > 0)
            ViewStoreSystem.OpenPage(place);
        else if (target == "PAGE" && place == 1)
            ScreenManager.Instance.CreateMenu(UIPath.UI_MonthCard);
        else if (target == "LIMITGIFTBAG")
            ViewLimitGiftBag.CreateLimitGiftBag(null);
    }
}
