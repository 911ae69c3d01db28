using System.Numerics;
using Game.Data;

namespace Game.Fight;

/// <summary>What the players say and feel shows at their seats. Phrases can be heard, too.</summary>
public sealed class SeatTalk : IL_UIBase
{
    const float EmojiTime = 3;
    const int Emojis = 7;

    /// <summary>Beside the own seat the buttons of the turn begin.</summary>
    const float WidestOwnWords = 196;

    const float WidestWords = 224, BesideWords = 20, AboveAndBelow = 11, Tail = 12;

    readonly TableEvents eventTable = new();

    protected override void Created()
    {
        base.Created();
        ChatManager.Listen(this, OnRoomChat);
        eventTable.Add(GameEventType.OnResult, OnResult);
        eventTable.Follow(this);
    }

    SceneObject? SeatOf(string playerId) =>
        FightManager.Instance.idAndIndex.TryGetValue(playerId, out var number) ? SceneObject.Find($"Player/{number}") : null;

    void OnRoomChat(DataEvent e, object? obj)
    {
        if (e != DataEvent.OnChat || obj is not ChatMessage.MsgChatContent line
            || FriendManager.GetFriendType(line.FromPlayerId) == RelationType.Blacklisted
            || SeatOf(line.FromPlayerId) is not { } seat
            || ChatWords.Of(line) is not { } words)
        {
            return;
        }
        if (words.Emoji != null)
        {
            PlayEmoji(line.FromPlayerId, words.Emoji);
        }
        else if (line.ChannelType == TalkChannel.Table)
        {
            SceneObject.Find($"Feelings/{line.FromPlayerId}")?.Destroy();
            Say(seat, words.Words, ChatRow.IsOwn(line) ? WidestOwnWords : WidestWords);
            if (line.Content.Contains(ChatMark.Phrase) && ChatWords.PhraseIn(line.Content) is { } phrase)
                TableVoices.Say(line.FromPlayerId, phrase.sound);
        }
    }

    /// <summary>
    /// Shows words in a bubble as large as they are.
    /// The point from which it hangs, or on which it stands, is where its tail ends.
    /// </summary>
    static void Say(SceneObject seat, string words, float widest)
    {
        var say = seat.Find<RectTransform>("Say")!;
        var pivot = (FightManager.Instance.IsSimpleMode ? say : (RectTransform?)seat.Transform.Find("BesideFigure/Say") ?? say).Pivot;
        var text = say.Find("BG/Text")!.GetComponent<Text>()!;
        (text.IsRich, text.Content) = (false, words.Replace(' ', '\u00A0'));
        text.RectTransform.ResizeWidth(MathF.Min(widest, MathF.Ceiling(text.PreferredWidth)));
        text.RectTransform.ResizeHeight(text.PreferredHeight);
        text.RectTransform.AnchoredPosition = new(0, (.5f - pivot.Y) * Tail);
        var bubble = (RectTransform)say.Find("BG")!;
        bubble.Pivot = pivot;
        bubble.Resize(text.RectTransform.Size + 2 * new Vector2(BesideWords, AboveAndBelow) + new Vector2(0, Tail));
        bubble.Find("Bubble")!.LocalScale = new(pivot.X == 0 ? 1 : -1, pivot.Y == 0 ? 1 : -1, 1);
        say.SceneObject.GetComponent<Animator>()!.Play("Scale");
    }

    /// <summary>Shows how somebody feels, in place of what they have felt or said before.</summary>
    void PlayEmoji(string playerId, string emojiName)
    {
        var feelings = Transform.Find("Feelings")!;
        if (SeatOf(playerId) is not { } seat)
            return;
        feelings.Find(playerId)?.SceneObject.Destroy();
        // While it runs, the clip of the words shows their bubble anew with each frame: it has to end.
        seat.Find<Animator>("Say")!.Play("Scale", share: 1);
        if (AssetManage.Instance.LoadSceneObject("emoji", feelings) is not { } emoji)
            return;
        emoji.Name = playerId;
        emoji.Transform.Position = seat.Find("emoji")!.Transform.Position;
        SetImage(emoji, "", emojiName);
        UpdateTimer.Create(emoji, EmojiTime, emoji.Destroy);
    }

    /// <summary>Whoever has lost shows it.</summary>
    void OnResult(object? news)
    {
        if (news is not PlayerBroadMessage.PaiJuJieSuanResp_10 result)
            return;
        foreach (var loser in result.XiaoJieSuanPlayerInfo.Where(line => !GameOutcome.HasWon(line)))
            PlayEmoji(loser.MsgPlayerInfo.PlayerId, $"emoji{Random.Shared.Next(Emojis) + 1}");
    }
}
