namespace Game.Hall;

/// <summary>What comes with the stars of a role, a row for each: its price, and whether it is unlocked or can be.</summary>
/// <param name="list">The node that holds the rows.</param>
/// <param name="unlocked">Tells that something has been unlocked.</param>
public abstract class UnlockWindow(string list, DataEvent unlocked) : IL_UIWindow
{
    static readonly Color unlockedColor = Color.Parse("#24743F"), lockedColor = Color.Parse("#7A6852");

    protected override void Started()
    {
        base.Started();
        Show();
        RoleManager.Listen(this, OnRoleEvent);
    }

    protected abstract void ShowRows(SceneObject list);

    /// <param name="role">Whose emoji or phrase it is; null while the player hasn't won them yet.</param>
    /// <param name="unlock">Gets the button, which rests until there is an answer.</param>
    protected static void ShowRow(
        SceneObject row, PlayerMessage.MsgRole? role, int star, bool isUnlocked, UnlockPrice price, Action<Button> unlock)
    {
        SetText(row, "Text", $"角色{star}星");
        var isAvailable = role != null && !isUnlocked && role.Star >= star;
        SetActive(row, "State", !isAvailable);
        SetText(row, "State", isUnlocked ? "已解鎖" : "未解鎖");
        SetTextColor(row, "State", isUnlocked ? unlockedColor : lockedColor);
        SetActive(row, "Unlock", isAvailable);
        price.ShowIn(row, "Price");
        if (!isAvailable)
            SetActive(row, "Price", false);
        SetButtonAction(row, "Unlock", () => unlock(row.Find<Button>("Unlock")!));
    }

    protected virtual void OnUnlocked() { }

    void Show() => ShowRows(SceneObject.Find(list)!);

    void OnRoleEvent(DataEvent change, object? news)
    {
        if (change == unlocked || change == DataEvent.OnGetRolelist)
            Show();
        if (change == unlocked)
            OnUnlocked();
    }
}
