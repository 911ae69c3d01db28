namespace Game.Hall;

/// <summary>
/// What the house has to say to a player who has just come in: one window after the other, each at most once a run. It waits
/// for the tour of a newcomer, and for everything else that speaks to the player first; whoever goes their own way isn't
/// stopped again.
/// </summary>
public sealed class StartChain : IL_MonoBase
{
    /// <summary>Between the news that the packs are known, or a closed window, and the next one.</summary>
    const float Pause = 1, Beat = .2f;

    /// <summary>So long it waits for the card of the month, without which it can't tell whether there is something to sign.</summary>
    const float Patience = 8;

    static readonly Action<Action> signIn = ShowSignIn;

    /// <summary>The windows in their order. Each opener goes on at once if it has nothing to show, else when its window closes.</summary>
    static readonly Action<Action>[] links =
    [
        ShowFirstLetter, signIn,
        ViewSeckillGift.CreateSeckillGift, ViewSpecialGift.CreateSpecialGift,
        ViewVIPPrivilege.CreateViewVIPPrivilege, ViewLimitGiftBag.CreateLimitGiftBag,
    ];

    /// <summary>A player has logged in, and the chain hasn't come to its end.</summary>
    static bool isDue;

    /// <summary>Whether nothing more is said in this run of the program.</summary>
    public static bool IsOver { get; set; }

    int next;
    float quiet;
    bool isKnown, isLinkOpen;

    /// <summary>Keeps a letter for a player who has just made a figure.</summary>
    public static void ExpectLetter() => Preferences.Player.Set(FirstLetter, 1);

    static string FirstLetter => $"FirstLetter_{LocalPlayerData.id}";

    protected override void Created()
    {
        base.Created();
        isDue |= !IsOver && LocalPlayerData.Get(LocalPlayerData.FirstLobby) != null;
        RatingSystem.Instance.IsActivate = !isDue;
        if (!isDue)
            return;
        ActivityManager.Listen(this, (change, _) => isKnown |= change == DataEvent.OnGetLimitedDiscount);
        ILInvokeRepeating(GoOn, Beat, Beat);
    }

    /// <summary>Whoever leaves the lobby to play has heard enough, but for a newcomer, whom the tour leads to the first game.</summary>
    protected override void Destroyed()
    {
        if (isDue && !ViewPlayerGuide.IsDue)
            End();
    }

    void GoOn()
    {
        if (!isDue || !isKnown || isLinkOpen)
            return;
        if (ViewPlayerGuide.IsDue || ViewPlayerGuide.IsOpen || IsSpokenTo)
        {
            quiet = 0;
            return;
        }
        if (HitSceenEffect.FindWindow() is not (null or ViewMainInterface)
            || FightNotify.matchStatus != MatchStatus.None || next == links.Length)
        {
            End();
            return;
        }
        quiet += Beat;
        if (quiet < Pause || links[next] == signIn && EveryDaySigninManager.mSingin == null && quiet < Patience)
            return;
        (quiet, isLinkOpen) = (Pause - Beat, true);
        links[next++](() => isLinkOpen = false);
    }

    /// <summary>Something else speaks to the player, but not for long: the prompt to return to a table, a new level, a reward.</summary>
    static bool IsSpokenTo =>
        ViewLvUpgrade.IsDue
        || HitSceenEffect.FindWindow() is ViewLvUpgrade or ViewAddItem or ViewAddCardItem or UIPopWindow_Yes_Close or UIGameNotice;

    static void End()
    {
        (isDue, IsOver) = (false, true);
        RatingSystem.Instance.IsActivate = true;
    }

    static void ShowFirstLetter(Action goOn)
    {
        if (Preferences.Player.GetInt(FirstLetter) == 0)
        {
            goOn();
            return;
        }
        Preferences.Player.Delete(FirstLetter);
        ViewLetter.CreateLetter(goOn);
    }

    /// <summary>Newcomers have gifts of their own; everybody else has the card of the month.</summary>
    static void ShowSignIn(Action goOn)
    {
        if (ActivityManager.m_MsgNewPlayerSignIn is { } gifts)
        {
            if (gifts.Draw)
                ViewGameActivitys.OpenAlone(Data.ActivityType.YingBinLi, callBack: goOn);
            else
                goOn();
        }
        else if (EveryDaySigninManager.HasNew)
        {
            ViewEveryDaySignIn.Open(goOn);
        }
        else
        {
            goOn();
        }
    }
}
