using System.Numerics;
using Game;
using Game.Data;
using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>Talks at the card table while the game goes on: by a tap, and in the open talk beside the cards.</summary>
public sealed class TableTalk : Flow
{
    const string Table = "UIFight(Clone)", Control = $"{Table}/Control", Quick = $"{Table}/RightDown/Chat";
    const string Window = "ViewChat/UIChatSystem(Clone)/Panel", Page = $"{Window}/Page/Room";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() => hall.Accounts.FindByAccount("銀杏茶客")!.Record.Lv = 5);
        await player.LogIn("銀杏茶客");
        FastGame.Begin(PlayType.Gold);
        await player.Until(() => player.IsOnTurn, "it is the player's turn", 60);

        await player.Click($"{Table}/LeftDown/ChatRoom");
        await player.Click($"{Page}/Input");
        await player.Type("<b>各位</b>，慢慢打。");
        await player.Press(new(Key.Enter));
        await player.Type("茶還熱。");
        await player.Press(new(Key.Enter));
        await player.Until(() => Own().Contains("<b>各位</b>，慢慢打。"), "the words have come back");
        Expect(player.CanClick($"{Control}/BaseRight/Tip") || player.CanClick($"{Control}/BaseLeft/OnlyPass"),
            "cards can be played beside the talk");
        var seat = $"{Table}/Player/{FightManager.Instance.localPlayerInfo!.MyMsgPlayerInfo.Weizhi}/Say/BG";
        Expect(player.Sees(seat) && player.Read($"{seat}/Text") == "<b>各位</b>，慢慢打。", "the words stand over the seat");
        await player.Until(() => player.Find<InputField>($"{Page}/Input").Content == "茶還熱。",
            "words that came too fast can be said again");
        await player.Wait(2);
        await player.Click($"{Page}/Send");
        await player.Until(() => Own().Contains("茶還熱。"), "the player has gone on writing");
        await player.TakeHint();
        if (player.CanClick($"{Control}/BaseRight/Da"))
            await player.Click($"{Control}/BaseRight/Da");
        await player.Until(() => !player.IsOnTurn, "the cards are played");
        await player.Click($"{Window}/CloseButton");

        var heard = hall.Regulars.All.Select(regular => regular.Id).ToHashSet();
        var answered = false;
        ChatManager.OnDataEvent += Hear;
        for (var tries = 0; !answered; tries++)
        {
            Expect(tries < 40, "a regular answers a feeling");
            await player.Click(Quick);
            await player.Click($"{Quick}/Window/Root/Emoji/View/Viewport/Content/{1 + tries % 5}/Icon");
            await player.Until(() => player.Sees($"{Table}/Feelings/{LocalPlayerData.id}"), "the feeling shows");
            await player.Wait(3);
        }
        ChatManager.OnDataEvent -= Hear;
        await player.Click($"{Table}/LeftDown/ChatRoom");
        await player.Until(() => player.Sees(Page), "the talk is open again");
        Expect(player.Find<ScrollRect>($"{Page}/Window/Scroll View").Content!.Children.ToArray().Count(row => row.SceneObject.IsActive)
            == ChatManager.GetChatWithType(TalkChannel.Table).Count(line => !ChatWords.IsEmoji(line.Content)),
            "it holds the words alone: feelings show at the seats");
        await player.Click($"{Window}/CloseButton");

        await player.Wait(.5f);
        await player.ClickTwice(Quick, .2f);
        Expect(player.Sees($"{Quick}/Window"), "a double click opens the phrases");
        await player.Press(new(Key.Escape));
        Expect(!player.Sees($"{Quick}/Window") && !player.Sees($"{Table}/RightDown/BG"),
            "the back key puts the phrases away, and the table is free");
        await player.Click(Quick);
        var phrase = DataManager.Instance.RoleHotLanguageTable[LocalPlayerData.player!.UseHotLanguage[0]];
        await player.Click($"{Quick}/Window/Root/Text/View/Viewport/Content/{phrase.id}");
        await player.Until(() => player.Read($"{seat}/Text") == phrase.content, "the phrase stands over the seat");
        await SkillsShowBesideWords(player);
        hall.Post(() => hall.Talk.Whisper(
            hall.People.Describe(hall.Regulars.All[5]),
            hall.People.Describe(hall.LoggedInSessions.Single().Player!),
            "好牌！"));
        await player.Until(() => player.Sees($"{Table}/LeftDown/ChatRoom/mark"), "somebody has written to the player alone");
        hall.Post(() => hall.SessionOf(LocalPlayerData.id)!.Send(new ChatMessage.SendChatResp_4101
        {
            MsgChatContent =
            {
                new ChatMessage.MsgChatContent { ChannelType = TalkChannel.Everybody, TemplateId = 1020, ReplaceStr = { "5" } },
            },
        }));
        await player.Click("UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel/Ensure");
        var other = DataManager.Instance.RoleHotLanguageTable.Values.First(other =>
            other.language == 1 && (other.roleId, other.voiceType) == (phrase.roleId, phrase.voiceType));
        LocalPlayerData.player.UseHotLanguage.Add(other.id);
        Config.Language = "P_";
        await player.Click(Quick);
        await player.Wait(.5f);
        Expect(player.Sees($"{Quick}/Window/Root/Text/View/Viewport/Content/{other.id}"),
            "the phrases are in the language that the player hears now");

        void Hear(DataEvent change, object? news) =>
            answered |= news is ChatMessage.MsgChatContent line && ChatWords.IsEmoji(line.Content) && heard.Contains(line.FromPlayerId);
    }

    /// <summary>Where a skill shows at a seat, neither words nor feelings lie on it.</summary>
    static async Task SkillsShowBesideWords(Player player)
    {
        var seats = FightManager.Instance.idAndIndex;
        var (hall, own) = (player.Server.Hall, LocalPlayerData.id);
        var lines = seats.Keys.Select(id => new ChatMessage.MsgChatContent
        {
            ChannelType = TalkChannel.Table,
            FromPlayerId = id,
            Content = "茶還熱，慢慢打，街坊都在等你出牌。",
        });
        hall.Post(() => hall.SessionOf(own)!.Send(new ChatMessage.SendChatResp_4101 { MsgChatContent = { lines } }));
        await player.Until(() => seats.Values.All(seat => player.Sees($"{Table}/Player/{seat}/Say/BG")), "everybody says something");
        await player.Wait(.4f);
        foreach (var seat in seats.Values)
        {
            var skill = AreaOf("Skill");
            Expect(!skill.Overlaps(AreaOf("Say/BG")) && !skill.Overlaps(AreaOf("emoji")), $"skills at seat {seat} can be seen");

            Rect AreaOf(string part)
            {
                var place = player.Find<RectTransform>($"{Table}/Player/{seat}/{part}");
                var min = place.ToWorld(new(place.Rect.Min, 0)).AsVector2();
                var max = place.ToWorld(new(place.Rect.Max, 0)).AsVector2();
                return Rect.FromCorners(min, max);
            }
        }
    }

    static IEnumerable<string> Own() => ChatManager.GetChatWithType(TalkChannel.Table)
        .Where(line => line.FromPlayerId == LocalPlayerData.id)
        .Select(line => line.Content);
}
