namespace Game;

/// <summary>The application in which the game runs: it knows accounts, payments and statistics.</summary>
public interface IHost
{
    /// <summary>Takes a request as JSON. Answers come back through <see cref="Main.SdkBroadcast"/>.</summary>
    void Send(string request);

    /// <summary>Whether it logs players in. Without that they type their account, as they do without a host.</summary>
    bool HasAccounts => true;
}
