/*
 * Gives screens one shared set of data helpers, and short ways to Tool, the log and the clipboard.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game;

/// <summary>Small helpers for all screens.</summary>
public static class Helper
{
    public static readonly ItemDataHelper _ItemData = new();
    public static readonly TimeDataHelper _TimeData = new();
    public static readonly ColorDataHelper _ColorData = new();
    public static readonly QulityDataHelper _QulityData = new();
    public static readonly ScreenDataHelper _ScreenData = new();

    public static void Info(object? value) => Log.Info($"{value}");

    public static string NumberFormatter(long value) => Tool.NumberToUint(value);

    public static string GetFont(string str) => Tool.GetFont(str);

    /// <summary>A text of somebody else as a JSON object; null if it is none.</summary>
    public static JObject? ReadObject(string text)
    {
        try
        {
            // Parse throws a JsonException for broken JSON and also for valid JSON that is no
            // object, such as [1]; both end as null. A null text throws an ArgumentNullException,
            // which passes through to the caller.
            return JObject.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static void Copy(string value)
    {
        Clipboard.Text = value;
        PWTool.ShowMinTips("複製成功", canRepeat: true);
    }
}
