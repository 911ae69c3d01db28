using Newtonsoft.Json.Linq;

namespace Game;

/// <summary>Hands requests to a store's kit, if the program has one, and its answers to whoever waits for them.</summary>
public sealed class SDKManager
{
    readonly Dictionary<SDKAction, Action<JObject>> handlers = new()
    {
        [SDKAction.Login] = static _ => { },
        [SDKAction.Logout] = static _ => { },
    };

    readonly SDKBase? sdk;

    SDKManager(SDKBase? sdk)
    {
        this.sdk = sdk;
        sdk?.Init();
    }

    public static SDKManager? Instance { get; private set; }

    public static void Init(SDKBase? sdk = null) => Instance = new(sdk);

    public static int GetPlatformId() => Instance?.sdk?.GetPlatformId() ?? 0;
    public static string GetUID() => Instance?.sdk?.GetUid() ?? "";
    public static void Login() => Instance?.sdk?.Login();
    public static void Logout() => Instance?.sdk?.Logout();
    public static void Pay() => Instance?.sdk?.Pay();

    /// <summary>Purchases are answered in plain words, all else as JSON that names its action.</summary>
    public void OnSdkMessage(string text)
    {
        if (SDKMessager.TakeWords(text))
            return;
        if (Helper.ReadObject(text) is { } answer
            && SDKMessager.TryGetType<SDKAction>(answer, out var action)
            && handlers.TryGetValue(action, out var handler))
        {
            handler(answer);
        }
        else
        {
            Log.Error($"SDK Error- {text.Length} characters that name no action");
        }
    }
}
