/*
 * Reads one line of text and either sends it to the server as a gift code or, when it begins with
 * the command word, tries to store it as a preference on this device. Send decides between the
 * two, and the server's answer comes back to TakeGift, which shows the gift and closes the window.
 */
using System.Text.RegularExpressions;
using Game.Data;

namespace Game.Hall;

/// <summary>Exchanges a code for a gift. On test environments the same field writes preferences, too.</summary>
public sealed partial class ViewSecretOrder : PopWindowBase
{
    const string Command = "SetPlayerPref";

    /// <summary>Who writes these decides to whom the next login speaks.</summary>
    static readonly string[] addresses = ["VersionBaseUrl", "AssetBaseUrl", "GatewayUrl"];

    InputField m_InputField = null!;

    public override bool NeedEffectBG => false;

    /// <summary>
    /// "SetPlayerPref Volume=0.5" gives the key Volume and the value 0.5. The key ends at the first
    /// equals sign; the value may be empty or hold more of them.
    /// </summary>
    [GeneratedRegex($"^{Command} ([a-zA-Z0-9]+)=(.*?)$")]
    private static partial Regex CommandForm { get; }

    protected override void Created()
    {
        base.Created();
        m_InputField = SceneObject.Find<InputField>("Panel/InputField")!;
        Receive<PlayerMessage.ExchangeGameKeyResp_1031>(TakeGift);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Func", Send);
        m_InputField.OnSubmit.Add(_ => SceneObject.Find<Button>("Panel/Func")?.Click());
        m_InputField.Focus();
    }

    void Send()
    {
        var text = m_InputField.Content;
        // The check also does the writing. A command that succeeds fails both conditions, so it
        // ends here silently and is never sent as a code.
        if (text == "" || text.StartsWith(Command, StringComparison.Ordinal) && !TryWritePreference(text))
        {
            PWTool.ShowTips("密令為空或無效，請重新輸入");
        }
        else if (!text.StartsWith(Command, StringComparison.Ordinal))
        {
            var request = new PlayerMessage.ExchangeGameKeyReq_1031 { KeyNo = text };
            Pending.Send<PlayerMessage.ExchangeGameKeyResp_1031>(request, SceneObject.Find<Button>("Panel/Func"));
        }
    }

    /// <summary>Strangers hand out "codes": only testers may write preferences, and addresses must lead to this machine.</summary>
    internal static bool TryWritePreference(string text)
    {
        if (Config.SdkEnv == SdkEnv.RELEASE_ENV || CommandForm.Match(text) is not { Success: true } command)
            return false;
        var (key, value) = (command.Groups[1].Value, command.Groups[2].Value);
        // A file address without a host also counts as loopback, which is why the host must not be
        // empty.
        if (addresses.Contains(key)
            && !(Uri.TryCreate(value, UriKind.Absolute, out var address) && address.IsLoopback && address.Host != ""))
        {
            return false;
        }
        Preferences.Player.Set(key, value);
        Preferences.Player.Save();
        return true;
    }

    void TakeGift(PlayerMessage.ExchangeGameKeyResp_1031 answer)
    {
        var rewards = ItemKit.TranslateItemsData(answer.Reward);
        // The single item comes apart from the list and is put at its head.
        if (answer.ItemId != 0)
            rewards.Insert(0, ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, answer.ItemId, 1, 0, 0));
        if (PWTool.ShowAwards(rewards) == null)
            PWTool.ShowMinTips("領取成功", canRepeat: true);
        Close();
    }
}
