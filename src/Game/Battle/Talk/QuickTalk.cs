using Game.Data;

namespace Game.Fight;

/// <summary>The emoji and phrases that the player has brought to the table: a tap says one.</summary>
public sealed class QuickTalk : IL_UIBase
{
    const float PauseAfterPhrase = 5;

    /// <summary>The window's height without phrases, that of a phrase, and how many phrases it shows at once.</summary>
    const float Rest = 173, PhraseHeight = 51;
    const int MostPhrases = 6;

    const string Button = "RightDown/Chat", Window = $"{Button}/Window";

    bool canFastText = true;

    protected override void Created()
    {
        base.Created();
        RegistSwitchAction(Button, () => Show(!SceneObject.Find(Window)!.IsActive));
        RegistButtonAction("RightDown/BG", () => Show(false));
        AddEmoji();
    }

    void Show(bool isOpen)
    {
        // The settings can be opened at the table, and the player may hear another language by now.
        if (isOpen)
            ShowPhrases();
        SetActive(SceneObject, Window, isOpen);
    }

    void ShowPhrases()
    {
        var player = LocalPlayerData.player!;
        var phrases = DataManager.Instance.RoleHotLanguageTable.Values.Where(phrase =>
            phrase.roleId == player.CreateRoleId && phrase.voiceType == Phrases.OwnVoice && Phrases.IsHeard(phrase)
            && (player.UseHotLanguage.Contains(phrase.id) || phrase is { unlockMoney: 0, unlockJewel: 0 })).ToList();
        Rows.Fill(SceneObject.Find($"{Window}/Root/Text/View")!, phrases, (phrase, row) =>
        {
            row.Name = $"{phrase.id}";
            SetPlainText(row, "Text", phrase.content);
            RegistButtonAction(row, "", () => OnClickFastSay(phrase.id));
        });
        SetActive(SceneObject, $"{Window}/Root/Text/Empty", phrases.Count == 0);
        SceneObject.Find<RectTransform>(Window)!.ResizeHeight(Rest + PhraseHeight * Math.Clamp(phrases.Count, 1, MostPhrases));
    }

    void AddEmoji()
    {
        var pattern = SceneObject.Find($"{Window}/Root/Emoji/View/Viewport/Content/Item")!;
        var count = EmojiPanel.AddCells(pattern, pattern.Transform.Parent!, OnClickEmoji);
        SetActive(SceneObject, $"{Window}/Root/Emoji/Empty", count == 0);
    }

    void OnClickFastSay(int fastSayId)
    {
        if (!canFastText)
        {
            PWTool.ShowMinTips("你的發言太頻繁了，請稍後再試", canRepeat: true);
            return;
        }
        Show(false);
        // The server's own form: each digit stands behind a stroke.
        ChatSpeech.SendToTable(ChatMark.Phrase + string.Concat($"{fastSayId}".Select(digit => $"_{digit}")));
        canFastText = false;
        UpdateTimer.Create(SceneObject, PauseAfterPhrase, ResetFastAction);
    }

    void OnClickEmoji(int emojiId)
    {
        Show(false);
        ChatSpeech.SendToTable($"{ChatMark.Emoji}{emojiId}");
    }

    void ResetFastAction() => canFastText = true;
}
