using Game.Data;

namespace Game.Hall;

/// <summary>Lets the news of the house run across the lobby, and shows in a window what concerns everybody.</summary>
public sealed class HorseLampEffect : IL_MonoBase
{
    protected override void Created() => ChatManager.Listen(this, OnChatEventHandle);

    protected override void Started() => DestroyOnLoadScene = false;

    void OnChatEventHandle(DataEvent change, object? news)
    {
        if (change != DataEvent.OnChat
            || news is not ChatMessage.MsgChatContent { ChannelType: TalkChannel.Everybody or TalkChannel.News } line
            || ChatWords.NoticeOf(line, isWhole: true) is not { } text)
        {
            return;
        }
        var scene = SceneManage.Instance.nextScene;
        if (line.ChannelType == TalkChannel.Everybody && scene != SceneManage.Login)
            PWTool.ShowTips("系統公告", text, Alignment.MiddleCenter, null, null);
        // Such news disturbs nobody at the card table, even if the server takes a player for free between two games.
        else if (line.ChannelType == TalkChannel.News && scene == SceneManage.Hall)
            PWTool.ShowHorseLamp(text);
    }
}
