/*
 * Lets the player choose phrases for the table and buy locked ones, with a tab for each voice open
 * to the figure. Created builds the tabs, which Started needs to read a label and choose one.
 * selectFastSay holds the chosen phrases that are heard and shown, unheard those in the other
 * language, and Save sends both. Only phrases of _playerVoiceType can be chosen; other tabs serve
 * for looking and buying. An unlock event reads unLockFastSay anew and redraws the current tab.
 */
namespace Game.Hall;

/// <summary>The phrases of each voice on the left, those that the player takes to the table on the right.</summary>
public sealed class ViewFastSayEditor : IL_UIWindow
{
    int _playerVoiceType;
    List<int>? selectFastSay;

    /// <summary>Phrases chosen in the other language. They stay chosen behind the others, as far as there is room.</summary>
    List<int> unheard = [];
    /// <summary>
    /// A copy taken by Unlocked, not a live view: it must be read again before ShowTab, which
    /// sorts, counts and sets the buttons by it.
    /// </summary>
    List<int> unLockFastSay = [];

    static IReadOnlyDictionary<int, Data.HotLanguageData> All => DataManager.Instance.RoleHotLanguageTable;

    static int Most => DataManager.Instance.PlayerCommonData.hotLanguageMaxNum;

    Tabs Voices => SceneObject.Find<Tabs>("Label")!;

    protected override void Created()
    {
        base.Created();
        AddTabs();
        RegistButtonAction("ChangeBtn", () =>
        {
            ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMain);
            Close();
        });
        RoleManager.Listen(this, OnRoleEvent);
    }

    protected override void Started()
    {
        base.Started();
        _playerVoiceType = Phrases.OwnVoice;
        unLockFastSay = Unlocked();
        // A missing id gives null, which equals no voice, so the lookup by All[id] meets only ids
        // that the table has. Phrases of another voice are dropped here, and the next Save leaves
        // them out.
        var own = LocalPlayerData.player!.UseHotLanguage
            .Where(id => All.GetValueOrDefault(id)?.voiceType == _playerVoiceType)
            .ToLookup(id => Phrases.IsHeard(All[id]));
        (selectFastSay, unheard) = ([.. own[true].Take(Most)], [.. own[false]]);
        SetText("SelectFastSay/Text/Type", $"({SceneObject.Find<Text>($"Label/{_playerVoiceType}/Text")?.Content ?? ""})");
        PlayerKit.SetOwnHead(SceneObject.Find("SelectFastSay/Head")!);
        Voices.Choose($"{_playerVoiceType}");
        Voices.Open(voice => ShowTab(int.Parse(voice), toTop: true));
        ShowChosen();
    }

    protected override void Destroyed()
    {
        Save();
        base.Destroyed();
    }

    /// <summary>
    /// With each choice, since the program may end before the window does;
    /// once more with the window, since the line may have been down.
    /// </summary>
    void Save()
    {
        // Heard phrases go first and the cut falls on the end. With room for 8, 6 heard and 4
        // unheard send 2 of the unheard; the list itself stays whole, so taking off a heard phrase
        // lets a third back in.
        if (selectFastSay != null)
            NetControl.Request(new PlayerMessage.UseHotLanguageReq_1109 { HotLanguageId = { selectFastSay.Concat(unheard).Take(Most) } });
    }

    /// <summary>
    /// Joins what the roles 1 and 2 have unlocked; a role that the player doesn't have adds
    /// nothing.
    /// </summary>
    static List<int> Unlocked() => [.. new[] { 1, 2 }.SelectMany(figure => RoleManager.GetRole(figure)?.UnlockHotLanguage ?? [])];

    /// <summary>A tab for each voice in which the figure can say phrases.</summary>
    void AddTabs() => Rows.Fill(
        Voices.SceneObject,
        Globle.AudioManager.m_VoiceInfos.Where(voice => Phrases.IsOpen(voice.sex, voice.localSoundId)),
        (voice, tab) =>
        {
            // The name is the key of the tab: Started finds the label by it, and ShowTab gets its
            // voice by parsing it, so it must stay a plain number.
            tab.Name = $"{voice.localSoundId}";
            tab.SetText("Text", voice.desc);
            tab.SetText("Select/Text", voice.desc);
        });

    void ShowTab(int voice, bool toTop)
    {
        // Unlocked phrases come first, then those for gold, then those for jewels, each paid group
        // from cheap to dear: 300 gold stands before 10 jewels. Unlocked ones get 0 in both later
        // keys, and as the sort is stable they keep the order of the table.
        var phrases = All.Values.Where(phrase => phrase.voiceType == voice && Phrases.IsHeard(phrase))
            .OrderByDescending(phrase => IsUnlocked(phrase))
            .ThenBy(phrase => IsUnlocked(phrase) ? 0 : phrase.unlockMoney > 0 ? 1 : 2)
            .ThenBy(phrase => IsUnlocked(phrase) ? 0 : phrase.unlockMoney > 0 ? phrase.unlockMoney : phrase.unlockJewel).ToList();
        var scroll = SceneObject.Find<ScrollRect>("RoleFastSay")!;
        Rows.Fill(scroll.SceneObject, phrases, ShowPhrase);
        // Only a change of tab goes to the top; after a purchase the list stays where the player
        // had scrolled.
        if (toTop)
            scroll.NormalizedPosition = System.Numerics.Vector2.UnitY;
        if (phrases.Count > 0)
            SetText("RoleFastSay/Text/Value", $"{phrases.Count(IsUnlocked)}/{phrases.Count}");
    }

    bool IsUnlocked(Data.HotLanguageData phrase) => unLockFastSay.Contains(phrase.id);

    void ShowPhrase(Data.HotLanguageData phrase, SceneObject row)
    {
        row.Name = $"{phrase.id}";
        SetPlainText(row, "Text", phrase.content);
        ShowChoice(row, phrase);
        SetActive(row, "UnSelect/Layout", !IsUnlocked(phrase));
        if (IsUnlocked(phrase))
        {
            RegistButtonAction(row, "", () => Choose(phrase, row));
        }
        else
        {
            new UnlockPrice(phrase.unlockMoney, phrase.unlockMoney > 0 ? 0 : phrase.unlockJewel).ShowIn(row, "UnSelect/Layout");
            RegistButtonAction(row, "", () => Buy(phrase, row.GetComponent<Button>()!));
        }
    }

    void ShowChoice(SceneObject row, Data.HotLanguageData phrase)
    {
        var isChosen = phrase.voiceType == _playerVoiceType && selectFastSay!.Contains(phrase.id);
        SetActive(row, "Select", isChosen);
        SetActive(row, "UnSelect", !isChosen);
    }

    void Choose(Data.HotLanguageData phrase, SceneObject row)
    {
        // Keeps selectFastSay to a single voice, as Started does when it reads the saved choice.
        if (phrase.voiceType != _playerVoiceType)
        {
            PWTool.ShowTips("請選擇當前性格的快捷語加入出戰列表");
            return;
        }
        if (!selectFastSay!.Remove(phrase.id))
        {
            if (selectFastSay.Count >= Most)
            {
                PWTool.ShowTips("出戰快捷語已達上限");
                return;
            }
            selectFastSay.Add(phrase.id);
        }
        Save();
        ShowChoice(row, phrase);
        ShowChosen();
    }

    static void Buy(Data.HotLanguageData phrase, Button button)
    {
        // Must be worked out as in ShowPhrase, so that the player is asked for the price that the
        // row shows.
        var price = new UnlockPrice(phrase.unlockMoney, phrase.unlockMoney > 0 ? 0 : phrase.unlockJewel);
        if (!price.IsGoldEnough || !price.AreJewelsEnough)
            Purse.OfferTopUp();
        else
            ViewFastSayUnlock.Ask(phrase, LocalPlayerData.player!.CreateRoleId, price, button);
    }

    void ShowChosen()
    {
        // The lookup can't miss: Started lets in only ids from the table, and Choose adds only
        // phrases that came from it.
        Rows.Fill(SceneObject.Find("SelectFastSay/Viewport/Content")!, selectFastSay!.Select(id => All[id]), (phrase, row) =>
        {
            row.Name = $"{phrase.id}";
            row.SetPlainText("Text", phrase.content);
        });
        SetText("SelectFastSay/Count", $"{selectFastSay!.Count} / {Most}");
    }

    void OnRoleEvent(DataEvent change, object? news)
    {
        if (change != DataEvent.OnUnLockFastSay)
            return;
        PWTool.ShowTips("購買成功");
        unLockFastSay = Unlocked();
        ShowTab(int.Parse(Voices.Chosen), toTop: false);
    }
}
