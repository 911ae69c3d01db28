/*
 * Shows the player's social page and sends world chat from it. Created wires the buttons, the
 * input field and the listeners, then draws the page once; after that, news from the friend and
 * player stores and two kinds of server answers lead back to Refresh, which rebuilds the whole
 * page from the stores and the data tables. Chat takes its own path: the send handler puts the
 * text through VerifyChatMessage and either shows the refusal or passes the field to ChatSpeech.
 * The page keeps no copy of the data, so LocalPlayerData.player must be set before it opens.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The way to people: friends, invitations, emoji, phrases, and a word to everybody. It shows what the stores hold.</summary>
public sealed class ViewSocialSystem : IL_UIBase, IWindow
{
    const int Friends = 4, Emoji = 6, PhrasesShown = 6, Rewards = 3;
    const string Field = "ChatWindow/InputField";

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    public string InputContext
    {
        get => m_InputField.Content;
        set => m_InputField.Content = value;
    }

    InputField m_InputField => SceneObject.Find<InputField>(Field)!;

    public void OnBackKey() => GoOut(null);

    /// <summary>Whether a text is refused, and why.</summary>
    public static bool VerifyChatMessage(string context, out string error)
    {
        error = ChatSpeech.IsLevelTooLow && (Config.SdkEnv == SdkEnv.RELEASE_ENV || context is not ['@', _, ..])
            ? DataManager.Instance.LanguageUtilsTable[Texts.LevelTooLowForChat].reason
            : context == "" ? "聊天內容為空"
            : string.IsNullOrWhiteSpace(context) ? "聊天內容不能全為空格"
            : context.StartsWith(ChatMark.Emoji)
                && !(int.TryParse(context.Replace(ChatMark.Emoji, ""), out var emoji) && Player.UseEmoji.Contains(emoji))
                ? "Expression Error"
            : "";
        return error != "";
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("ChatWindow/SendButton", OnSendButtonClick);
        // Enter and the emoji panel are given the same handler as the send button.
        ChatSpeech.SendOnEnter(m_InputField, OnSendButtonClick);
        var panel = SceneObject.Find("ExpresionPanel")!;
        RegistSwitchAction("ChatWindow/EmoBtn", () => panel.IsActive = !panel.IsActive);
        EmojiPanel.Fill(panel, emoji => ChatSpeech.SendEmoji(m_InputField, emoji, OnSendButtonClick));
        foreach (var (button, screen) in new[]
        {
            ("Cards/Friends", UIPath.UI_FriendSystem), ("Cards/Invite", UIPath.UI_InviteNewPlayer), ("Cards/Emoji", UIPath.UI_EmojiEditor),
            ("Cards/Phrases", UIPath.UI_FastSayEditor), ("Inside/Add", UIPath.UI_AddFriend), ("Inside/Black", UIPath.UI_BlackBook),
        })
            RegistButtonAction(button, () => ScreenManager.Instance.CreateMenu(screen));
        // The listeners stand before the first drawing and before the friends are refreshed, so
        // later news redraws the page.
        FriendManager.Listen(this, Refresh);
        PlayerManager.Listen(this, Refresh);
        Receive<PlayerMessage.UseEmojiResp_1107>(answer => Refresh(default, answer));
        Receive<PlayerMessage.UseHotLanguageResp_1109>(answer => Refresh(default, answer));
        Refresh(default, null);
        FriendManager.Refresh();
    }

    void OnSendButtonClick()
    {
        if (VerifyChatMessage(InputContext, out var error))
        {
            PWTool.ShowMinTips(error, canRepeat: true);
            // A refused text is cleared, so the player has to type it anew.
            InputContext = "";
        }
        else
        {
            ChatSpeech.Send(m_InputField, TalkChannel.World, "", SceneObject.Find<Button>("ChatWindow/SendButton"));
        }
    }

    void Refresh(DataEvent change, object? news)
    {
        // Followed friends only, those online first; the sort is stable, so the store's order
        // holds within each group.
        var friends = FriendManager.GetFriends().Where(friend => friend.Type == RelationType.Followed)
            .OrderByDescending(friend => friend.FriendOnline).Take(Friends).ToList();
        SetActive(SceneObject, "Inside/NoFriends", friends.Count == 0);
        Rows.Fill(SceneObject.Find("Inside/Friends")!, friends, (friend, row) =>
        {
            PlayerRow.Show(row, friend.FriendId, friend.FriendName, friend.FriendIoc, friend.FriendRole, friend.UseHeadBoxId);
            PlayerRow.ShowState(row, friend.FriendOnline);
        });

        PlayerKit.SetOwnHead(SceneObject.Find("Inside/Own")!);
        SetPlainText("Inside/Code", Player.MyInvitationCode);
        // The limit counts tasks, not rewards: a task with several items adds them all to the row.
        RewardRow.Show(SceneObject.Find("Inside/Rewards")!,
            DataManager.Instance.InviteTaskTable.Values.Take(Rewards).SelectMany(task => Tool.GetAward(task.items)));

        Rows.Fill(SceneObject.Find("Inside/Emoji")!,
            Player.UseEmoji.Where(DataManager.Instance.RoleEmojiTable.ContainsKey).Take(Emoji),
            (id, cell) => cell.SetImage("", DataManager.Instance.RoleEmojiTable[id].emoji));
        SetText("Inside/EmojiCount/Value", $"{Player.UseEmoji.Count} / {DataManager.Instance.PlayerCommonData.emojiMaxNum}");

        // Ids without a table row become null, and OfType drops them. The counter below uses this
        // filtered list before it is cut: with eight heard phrases, six rows show and it says 8.
        var phrases = Player.UseHotLanguage
            .Select(id => DataManager.Instance.RoleHotLanguageTable.GetValueOrDefault(id))
            .OfType<Data.HotLanguageData>().Where(Phrases.IsHeard).ToArray();
        Rows.Fill(SceneObject.Find("Inside/Phrases")!, phrases.Take(PhrasesShown),
            (phrase, row) => row.SetPlainText("Text", phrase.content));
        SetText("Inside/PhraseCount/Value", $"{phrases.Length} / {DataManager.Instance.PlayerCommonData.hotLanguageMaxNum}");
    }
}
