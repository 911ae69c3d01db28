namespace Game.Hall;

/// <summary>The name of a role that is being made: the server suggests some that are free, and the player may write another one.</summary>
/// <param name="input">The field in which the name stands.</param>
/// <param name="isMale">Whose name it is to be, as the player has chosen by now.</param>
sealed class RoleNaming(InputField input, Func<bool> isMale)
{
    /// <summary>Six ideographs in the field.</summary>
    const float NameWidth = 156;

    Pending? nameRequest;
    string shownBefore = "";
    IReadOnlyList<string> suggestions = [];

    public string NickNameInputStr
    {
        get => input.Content;
        set => input.Content = value;
    }

    /// <summary>What the player sees there, with a word that is only half written.</summary>
    string Shown => input.TextComponent!.Content;

    /// <summary>Whether a suggestion is on its way.</summary>
    public bool IsAsking => nameRequest is { IsOver: false };

    /// <summary>Asks the server for a name that is free.</summary>
    public void RefreshRoleName()
    {
        if (IsAsking)
            return;
        shownBefore = Shown;
        nameRequest = Pending.Send<PlayerMessage.RefreshRoleNickNameResp_1519>(new PlayerMessage.RefreshRoleNickNameReq_1519());
        nameRequest.Ended += end =>
        {
            if (end == PendingEnd.Timeout && input.IsAlive() && Shown == "")
                OnRandomName();
        };
    }

    /// <summary>Makes up another name without the server. It may turn out to be taken.</summary>
    public void OnRandomName()
    {
        const int Tries = 20;
        var names = Enumerable.Range(0, Tries).Select(_ => NickName.GetNickName(isMale()));
        NickNameInputStr = names.FirstOrDefault(name => name != NickNameInputStr) ?? NickNameInputStr;
    }

    /// <summary>What the player has written while the suggestions were under way stays.</summary>
    public void RoleNameResp(PlayerMessage.RefreshRoleNickNameResp_1519 names)
    {
        suggestions = names.NickNameList;
        if (!input.Interactable || Shown != shownBefore)
            return;
        Suggest();
        input.SelectAll();
    }

    /// <summary>The figure is chosen. A suggestion follows it, the player's own words stay.</summary>
    public void Begin()
    {
        if (suggestions.Contains(NickNameInputStr))
            Suggest();
        input.Focus();
        input.SelectAll();
    }

    /// <summary>Whether the name will do; if not, the player hears why.</summary>
    public bool Check()
    {
        NickNameInputStr = NickNameInputStr.Trim();
        return NickName.CheckNickNameValid(NickNameInputStr, input.TextComponent!.PreferredWidth, NameWidth, input.Focus);
    }

    /// <summary>Keeps the name as it is until the server has answered.</summary>
    public void Hold(Pending request)
    {
        input.Interactable = false;
        request.Ended += _ =>
        {
            input.Interactable = true;
            input.Focus();
        };
    }

    /// <summary>The server doesn't know yet who the player will be, and suggests names for everybody.</summary>
    void Suggest() =>
        NickNameInputStr = suggestions.FirstOrDefault(name => NickName.Suits(name, isMale()))
            ?? suggestions.FirstOrDefault() ?? NickNameInputStr;
}
