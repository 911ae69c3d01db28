using Game.Data;

namespace Game;

/// <summary>Turns numbers, times and ranks into what players read, and greys out what they can't use.</summary>
public static class Tool
{
    const ulong Thousand = 1_000, Million = 1_000_000, Billion = 1_000_000_000;

    static TimeZoneInfo Zone => Application.Clock.LocalTimeZone;

    /// <summary>From a million on in M and B, with two decimals at most: 1,239,999 is "1.23M". Nothing is rounded up.</summary>
    public static string NumberToUint(long number) => Shorten(number, from: Million, withDecimals: true);

    /// <summary>From a thousand on in whole K, M and B.</summary>
    public static string NumberToUint2(long number) => Shorten(number, from: Thousand, withDecimals: false);

    static string Shorten(long number, ulong from, bool withDecimals)
    {
        var amount = number < 0 ? 0 - (ulong)number : (ulong)number;
        var (unit, name) = amount switch
        {
            _ when amount < from => (1ul, ""),
            >= Billion => (Billion, "B"),
            >= Million => (Million, "M"),
            _ => (Thousand, "K"),
        };
        var hundredths = withDecimals && unit > 1 ? amount % unit / (unit / 100) : 0;
        var decimals = hundredths == 0 ? "" : $".{hundredths:00}".TrimEnd('0');
        return $"{(number < 0 ? "-" : "")}{amount / unit}{decimals}{name}";
    }

    /// <summary>Seconds as hours, minutes and seconds: "26:03:59".</summary>
    public static string TimeToString(long t) => $"{t / 3600:00}:{t / 60 % 60:00}:{t % 60:00}";

    /// <summary>Seconds as days, hours and minutes: "1天01時01分".</summary>
    public static string TimeToString_Day(long t) => $"{t / 86400}天{t / 3600 % 24:00}{TextLanguage.Choose("时", "時")}{t / 60 % 60:00}分";

    /// <summary>So late that it never comes, and one can still count on from it.</summary>
    static readonly long never = new DateTimeOffset(9000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// <summary>The local date and time of a moment in Unix milliseconds. What no calendar knows has always been, or never comes.</summary>
    public static DateTime GetDate(long msTime) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(Math.Clamp(msTime, 0, never)), Zone).DateTime;

    public static DateTime GetDataBySec(long sec) => GetDate(sec * 1000);

    /// <summary>The moment of a local date and time, in Unix milliseconds.</summary>
    public static long GetTimeStamp(DateTime dateTime)
    {
        var local = DateTime.SpecifyKind(dateTime, DateTimeKind.Unspecified);
        return new DateTimeOffset(local, Zone.GetUtcOffset(local)).ToUnixTimeMilliseconds();
    }

    /// <summary>1 from seven in the evening to seven in the morning, else 0; by the server's clock or by this machine's.</summary>
    public static int CheckDayOrNight(bool getServer)
    {
        var now = getServer ? GetDate(ServerTimeManager.GetServerUnixTime()) : Application.Clock.GetLocalNow().DateTime;
        return now.Hour is >= 7 and <= 18 ? 0 : 1;
    }

    /// <summary>Shows the picture for the time of day: "0" for the day, "1" for the night.</summary>
    public static void ShowDayOrNight(Transform pictures, bool getServer)
    {
        var name = $"{CheckDayOrNight(getServer)}";
        foreach (var picture in pictures.Children)
            picture.SceneObject.IsActive = picture.Name == name;
    }

    /// <summary>The colour as "RRGGBBAA".</summary>
    public static string ColorToHex(Color color)
    {
        return $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";

        static int Byte(float part) => (int)MathF.Round(part * 255);
    }

    public static Color HexToColor(string hex) => Color.Parse(hex);

    /// <summary>What a rank of items or roles is called; the names of frames and effects end in it, too.</summary>
    public static string Quality2String(int key) => key switch
    {
        1 => "普通",
        2 => "優秀",
        3 => "精良",
        4 => "史詩",
        5 => "傳說",
        6 => "究極",
        7 => "終極",
        _ => "未知",
    };

    public static string RoleQuality2String(int key) => Quality2String(key);

    /// <summary>The colour of a rank inside texts: a light one for dark grounds, a heavy one for paper.</summary>
    public static Color QualityToColor(int key, bool isHeavy) => (key, isHeavy) switch
    {
        (1, false) => HexToColor(ColorHexValue.普通_Normal),
        (1, true) => HexToColor(ColorHexValue.普通_Heavy),
        (2, false) => HexToColor(ColorHexValue.优秀_Normal),
        (2, true) => HexToColor(ColorHexValue.优秀_Heavy),
        (3, false) => HexToColor(ColorHexValue.精良_Normal),
        (3, true) => HexToColor(ColorHexValue.精良_Heavy),
        (4, false) => HexToColor(ColorHexValue.史诗_Normal),
        (4, true) => HexToColor(ColorHexValue.史诗_Heavy),
        (5, false) => HexToColor(ColorHexValue.传说_Normal),
        (5, true) => HexToColor(ColorHexValue.传说_Heavy),
        _ => Color.White,
    };

    /// <summary>The worth of a role's stars: better ranks begin higher.</summary>
    public static int GetRoleStar(int roleStarLv, int quality) => roleStarLv + Math.Clamp(quality - 1, 1, 4);

    /// <summary>Makes what somebody else has written harmless inside a text with tags.</summary>
    public static string InRichText(string words) => words.Replace('<', '＜');

    /// <summary>One of the game's own texts in the player's language, found by either form.</summary>
    public static string GetFont(string str) =>
        DataManager.Instance.StringTable.TryGetValue(str, out var text) || DataManager.Instance.StringTableF.TryGetValue(str, out text)
            ? IL_UIBase.GetText(text)
            : str;

    /// <summary>Takes the colours out of a picture or a text, or gives them back.</summary>
    public static void SetIMGGray(SceneObject source, bool isGray)
    {
        if (source.GetComponent<Graphic>() is { } graphic and (Image or Text))
            graphic.Material = isGray ? AssetManage.Instance.GetMaterrial("DefaultGray") : null;
    }

    /// <summary>
    /// Takes the colours out of all visible pictures and texts below an object, or gives them back.
    /// Buttons with words have <see cref="PartKit.SetOpen"/>.
    /// </summary>
    public static void SetGray(SceneObject parent, bool isGray)
    {
        foreach (var graphic in parent.GetComponentsBelow<Graphic>())
            SetIMGGray(graphic.SceneObject, isGray);
    }

    /// <summary>Lets a background cover its parent from now on, whatever shape the window takes.</summary>
    public static void SetScreenAdaptive(SceneObject go, string path = "")
    {
        if (go.Transform.Find(path) is RectTransform background)
            background.Cover = background.SceneObject.GetComponent<Image>()?.Sprite?.Size ?? ScreenShape.Design;
    }

    /// <summary>Shows the glimmer of a rank on a cell, and no other one; gives the object that holds them all.</summary>
    public static Transform? SetQualityEffect(Transform parent, string qualityName)
    {
        const string EffectName = "QualityEffect";
        var effect = parent.FindChild(EffectName) ?? AssetManage.Instance.LoadSceneObject(EffectName)?.Transform;
        if (effect == null)
            return null;
        effect.SetParent(parent);
        effect.Name = EffectName;
        foreach (var glimmer in effect.Children)
            glimmer.SceneObject.IsActive = glimmer.Name.Contains(qualityName);
        return effect;
    }

    public static void SetItemQualityEffect(SceneObject parent, GameItemData data, bool showSpecEffect) =>
        ItemKit.SetItemQualityEffect(parent, data, showSpecEffect);

    public static void SetItemPropData(SceneObject tran, GameItemData data, bool showBgQuality) =>
        ItemKit.SetItemPropData(tran, data, showBgQuality);

    public static List<GameItemData?> GetAward(string award) => ItemKit.TranslateItemsData(award);

    public static GameItemData? GetAwardData(int type, int id, long count, int lv, int day) =>
        ItemKit.TranslateItemData(type, id, count, lv, day);

    public static void Log(object? obj) => Helper.Info(obj);
}
