using System.Net;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>
/// Stands in for the application that hosts the game, on the practice server only. No money moves: a slip asks what a store would ask.
/// What has been paid is noted in a file before anybody hears of it, and told to the server until that agrees.
/// </summary>
public sealed class PracticeHost : IHost
{
    const float NextTry = 5;

    readonly string notes = Path.Combine(Folders.Data, "practice-orders.json");
    readonly HashSet<string> telling = [];
    bool hasResumed;

    /// <summary>Where the player finds shared pictures.</summary>
    public string Pictures { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify),
        Application.Name);

    public bool HasAccounts => false;

    /// <summary>Where the server's other doors are: beside the game's files.</summary>
    static string Server => new Uri(Config.UatVersionBaseUrl).GetLeftPart(UriPartial.Authority);

    public void Send(string request)
    {
        if (!hasResumed)
            Resume();
        var message = JObject.Parse(request);
        switch ($"{message["type"]}")
        {
            case nameof(SDKMsgType.Pay):
                Ask($"{message["itemId"]}", $"{message["order"]}");
                break;
            case nameof(SDKMsgType.ShareImage):
                KeepPicture($"{message["path"]}");
                break;
            case nameof(SDKMsgType.Share):
                Helper.Copy($"{message["title"]} {message["content"]}".Trim());
                Answer(Shared(SDKMsgType.Share));
                break;
            case nameof(SDKMsgType.Copy):
                Helper.Copy($"{message["content"]}");
                break;
            case nameof(SDKMsgType.ActivityWeb):
                Browser.Open($"{message["activityWebUrl"]}");
                break;
            case nameof(SDKMsgType.Bind):
                PracticeSlip.Say("練習帳號", "帳號只存在這部電腦上，用名字就能登入。", UILogin.LastAccount);
                break;
            case "InAppReview":
                PracticeSlip.Say("練習商店", "練習的茶樓沒有商店頁，也就沒有評分。");
                break;
            case "customService":
                PracticeSlip.Say("練習商店", "練習的茶樓沒有櫃台，有話請寫在意見裏。");
                break;
            case nameof(SDKMsgType.GetIdfaStatus):
                Answer("""{"type":"GetIdfaStatus","result":{"isAsked":"1"}}""");
                break;
            case nameof(SDKMsgType.AskCollectIdfaPermission):
                Answer("""{"type":"AskCollectIdfaPermission","result":"0"}""");
                break;
        }
    }

    static string Shared(SDKMsgType type) => new JObject { ["type"] = $"{type}", ["result"] = "success" }.ToString();

    /// <summary>Puts a picture where the player looks for pictures; who wants to show it to others takes it from there.</summary>
    void KeepPicture(string path)
    {
        try
        {
            Directory.CreateDirectory(Pictures);
            File.Copy(path, Path.Combine(Pictures, Path.GetFileName(path)), overwrite: true);
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Pictures}: {refused.Message}");
            PWTool.ShowMinTips("照片沒有存成", canRepeat: true);
            return;
        }
        PracticeSlip.ShowPicture(path);
        Answer(Shared(SDKMsgType.ShareImage));
    }

    /// <summary>Tells the server again what it may not have heard before the program ended.</summary>
    void Resume()
    {
        hasResumed = true;
        foreach (var (order, product) in ReadNotes())
            Tell(order, product);
    }

    void Ask(string product, string order) => HttpManage.Instance.Request($"{Server}/order/{order}", postData: null,
        answer => PracticeSlip.Sell(JObject.Parse(answer.Text), order, onPaid: () =>
        {
            WriteNotes(paid => paid[order] = product);
            Tell(order, product, Answer);
        }, onFailed: () => Answer("error"), onCancelled: () => Answer("""{"type":"Pay","result":"cancel"}""")), _ => Answer("error"));

    /// <param name="hear">Hears how the purchase went. If the server can't be asked now it went well: it will be told.</param>
    void Tell(string order, string product, Action<string>? hear = null)
    {
        if (!telling.Add(order))
            return;
        HttpManage.Instance.Request($"{Server}/order/{order}/paid", product, _ => End("ok"), answer =>
        {
            if (answer.Status is HttpStatusCode.PaymentRequired or HttpStatusCode.NotFound)
            {
                End("error");
                return;
            }
            telling.Remove(order);
            hear?.Invoke("ok");
            HttpManage.Instance.After(NextTry, () => Tell(order, product));
        });

        void End(string answer)
        {
            telling.Remove(order);
            WriteNotes(paid => paid.Remove(order));
            hear?.Invoke(answer);
        }
    }

    Dictionary<string, string> ReadNotes()
    {
        try
        {
            return File.Exists(notes) ? JObject.Parse(File.ReadAllText(notes)).ToObject<Dictionary<string, string>>()! : [];
        }
        catch (Newtonsoft.Json.JsonException damaged)
        {
            Log.Warning($"{notes}: {damaged.Message}");
            return [];
        }
    }

    void WriteNotes(Action<Dictionary<string, string>> change)
    {
        var paid = ReadNotes();
        change(paid);
        File.WriteAllText(notes + ".new", JObject.FromObject(paid).ToString());
        File.Move(notes + ".new", notes, overwrite: true);
    }

    static void Answer(string text) => Main.Instance.SdkBroadcast(text);
}
