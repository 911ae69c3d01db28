using Game;
using Ginkgo;
using Quorvel.Core.IO;

namespace Flows;

/// <summary>
/// The program's own server can't start, and the first screen says what helps.
/// The system's reason has room below, however long it is.
/// </summary>
public sealed class NoServer : Flow
{
    const string Reason =
        "Read-only file system : '/home/ming/games on the large disk/Ginkgo, as it was before the new computer came/practice/accounts.db'";

    public override async Task Play(Player player)
    {
        player.Provoke(Reason);
        Config.ServerStart = Task.FromException(new DiskException(DiskFault.WriteProtected, Reason));
        await player.StartGame();
        await player.Until(() => player.CanClick("UITip(Clone)/Yes"), "the reason is there");
        var words = player.Find<Text>("UITip(Clone)/Text");
        Expect(words.Content.Contains("請解除寫入保護") && words.PreferredHeight <= words.RectTransform.Size.Y,
            "what helps can be read, and the whole reason");
        await player.Wait(1);
    }
}
