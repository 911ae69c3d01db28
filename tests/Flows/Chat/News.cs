using Ginkgo;

namespace Flows;

/// <summary>A regular's luck runs across the lobby, but never over a window; what concerns everybody stands in one.</summary>
public sealed class News : Flow
{
    const string Strip = "UIHorseLamp";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Packsack");
        player.Server.Hall.Post(() => player.Server.Hall.News.TellOfWin("報紙成", Game.Fight.CardCategory.StraightFlush, 1));
        await player.Wait(2);
        Expect(Scene.Current.Find(Strip) is not { Transform.LocalScale.Y: > 0 }, "nothing runs over the bag");
        await player.Press(new(Key.Escape));
        await player.Until(() => Scene.Current.Find(Strip) is { Transform.LocalScale.Y: > 0 }, "the line has waited for the lobby");
        await player.Wait(4);

        var luck = new ChatMessage.MsgChatContent
        {
            TemplateId = Practice.Hall.News.Pet,
            ReplaceStr = { "報紙成", """[{"type":23,"id":12,"num":1}]""" },
        };
        Expect(Game.Hall.ChatWords.NoticeOf(luck, isWhole: true)!.Contains("SSR 壺靈"), "a pet is called by its own rank");
    }
}
