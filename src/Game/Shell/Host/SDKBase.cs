using System.Globalization;

namespace Game;

/// <summary>A store's own kit for accounts and payments, for programs that speak with one directly and not through a host.</summary>
public abstract class SDKBase
{
    int platformId;
    string uid = "";

    /// <summary>The store has told which platform this is.</summary>
    public bool CheckIsInitSDK => platformId != 0;

    public virtual void Init() { }
    public virtual void Login() { }
    public virtual void Logout() { }
    public virtual void Pay() { }

    public int GetPlatformId() => platformId;

    /// <summary>Takes a number; any other text changes nothing.</summary>
    public void SetPlatformId(string text)
    {
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id))
            platformId = id;
    }

    public string GetUid() => uid;

    public void SetUid(string id) => uid = id;
}
