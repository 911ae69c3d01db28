namespace Game.Hall;

/// <summary>The row of effects that the player enjoys. A press on one explains it, and says how long it lasts.</summary>
public sealed class BuffStatus : IL_UIBase
{
    const string Root = "BaseButton/PlayerData/BuffStatus";

    /// <summary>Seconds that are left, by the names of the pictures, which are the kinds of effects.</summary>
    readonly Dictionary<string, long> m_BuffTime = [];

    /// <summary>The effect that is explained now; "" if none is.</summary>
    string m_SelectBuff = "";

    Transform mBuffRoot = null!;

    /// <summary>An explanation has opened.</summary>
    public Action? OnExplain { get; set; }

    protected override void Created()
    {
        base.Created();
        mBuffRoot = Transform.Find($"{Root}/Buff")!;
        RegistButtonAction($"{Root}/Mask", () => OnPointerDown(null));
        ILInvokeRepeating(UpdateBuffTime, 1, 1);
    }

    /// <summary>Shows the effects of the player's record anew.</summary>
    public void InitBuffInfo()
    {
        (m_SelectBuff, var shown) = ("", 0);
        m_BuffTime.Clear();
        foreach (var item in mBuffRoot.Children)
        {
            item.SceneObject.IsActive = false;
            SetActive(item.SceneObject, "Expain", false);
        }
        SetActive(SceneObject, $"{Root}/Mask", false);
        foreach (var (kind, end) in PlayerManager.EffectEnds)
        {
            if (end - ServerTimeManager.GetServerUnixTime() is > 0 and var left
                && DataManager.Instance.BuffDescTable.TryGetValue(kind, out var row))
            {
                Show(GetBuffItem(++shown), row, left / 1000);
            }
        }
    }

    /// <summary>Explains an effect; pressed again, or with none, it closes the explanation.</summary>
    public void OnPointerDown(SceneObject? item)
    {
        m_SelectBuff = item == null || item.Name == m_SelectBuff ? "" : item.Name;
        RefreshBuff();
    }

    void Show(SceneObject item, Data.BuffDescData row, long seconds)
    {
        item.Name = row.funType.ToString();
        m_BuffTime[item.Name] = seconds;
        SetImage(item, "Icon", row.icon);
        SetText(item, "Expain/Name", row.name);
        SetText(item, "Expain/Desc", row.des);
        item.GetComponent<UITrigger>()?.onClickDown = OnPointerDown;
        item.IsActive = true;
    }

    /// <summary>The pattern stands first and is never shown itself.</summary>
    SceneObject GetBuffItem(int place) =>
        place < mBuffRoot.Children.Count ? mBuffRoot.Children[place].SceneObject : mBuffRoot.Children[0].SceneObject.Clone(mBuffRoot);

    void RefreshBuff()
    {
        Globle.AudioManager.PlaySound("Menu");
        SetActive(SceneObject, $"{Root}/Mask", m_SelectBuff != "");
        foreach (var item in mBuffRoot.Children)
        {
            SetActive(item.SceneObject, "Expain", item.Name == m_SelectBuff);
            if (item.Name != m_SelectBuff)
                continue;
            SetText(item.SceneObject, "Expain/Time", TimeLeft(m_BuffTime[item.Name]));
            item.Nod();
            OnExplain?.Invoke();
        }
    }

    static string TimeLeft(long seconds)
    {
        var days = seconds / 86400;
        var hours = seconds / 3600 % 24;
        var minutes = seconds / 60 % 60;
        var hour = Data.TextLanguage.Choose("时", "時");
        var time = days > 0 ? $"{days}天{hours}{hour}" : hours > 0 ? $"{hours}{hour}" : $"{minutes}分";
        return Data.TextLanguage.Choose("剩余使用时间：", "剩餘使用時間：") + time;
    }

    void UpdateBuffTime()
    {
        if (m_BuffTime.Count == 0)
            return;
        foreach (var (name, left) in m_BuffTime.ToArray())
        {
            m_BuffTime[name] = left - 1;
            if (left > 0)
                continue;
            m_BuffTime.Remove(name);
            SetActive(SceneObject, $"{Root}/Buff/{name}", false);
        }
    }
}
