using Game.Data;

namespace Game.Hall;

/// <summary>Lets the news of the house run across the lobby, and shows in a window what concerns everybody.</summary>
public sealed class HorseLampEffect : IL_MonoBase
{
    protected override void Created() => ChatManager.Listen(this, OnChatEventHandle);

    protected override void Started() => DestroyOnLoadScene = false;

    void OnChatEventHandle(DataEvent change, object? news)
    {
        // Nobody is disturbed at the card table, and between two games the server may take a player for free.
        if (change != DataEvent.OnChat || SceneManage.Instance.nextScene != SceneManage.Hall
            || news is not ChatMessage.MsgChatContent { ChannelType: TalkChannel.Everybody or TalkChannel.News } line || ChatWords.NoticeOf(line, isWhole: true) is not { } text)
            return;
        if (line.ChannelType == TalkChannel.News)
            PWTool.ShowHorseLamp(text);
        else
            PWTool.ShowTips("系統公告", text, Alignment.MiddleCenter, null, null);
    }
}
