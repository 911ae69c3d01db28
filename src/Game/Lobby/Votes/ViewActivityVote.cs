/*
 * Shows two ranked boards and lets the player spend votes on the people there. Created listens for
 * items and vote data and then asks for the data; each answer reaches OnGetShowInfo, which redraws
 * the time, the board and the votes left. The data itself stays in ActivityManager and is read
 * through VoteData, while this window keeps only the order of the cells in places and the count in
 * Ticket. A vote sent from a cell comes back as the same kind of answer, marked by its ReqType.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The vote of the week: two boards, on which each evening some votes are free, and further ones cost a thing each.</summary>
public sealed class ViewActivityVote : PopWindowBase
{
    const int PlacesWithRibbon = 3;

    /// <summary>The letters that bring the prizes, as far as the house has them.</summary>
    static readonly (string Prize, int Letter)[] prizes =
    [
        ("Voted", VoteLetter.Voted), ("Often", VoteLetter.VotedOften),
        ("Favourite", VoteLetter.FavouriteWon), ("First", VoteLetter.AmongTheFirst),
    ];

    /// <summary>
    /// Written through Ticket, which keeps the label in step with it.
    /// </summary>
    int mCurrentTicket;

    /// <summary>Who stands where. A vote changes the ranks, but nobody runs away from the pointer. Newcomers come last.</summary>
    List<string> places = [];

    /// <summary>
    /// ShowBoard compares the chosen tab's name with the name of Woman, so renaming that member
    /// breaks the choice; any other tab shows the men.
    /// </summary>
    public enum SelectType
    {
        Man = 1,
        Woman = 2,
    }

    /// <summary>The votes that the player has left.</summary>
    public int Ticket
    {
        get => mCurrentTicket;
        set
        {
            mCurrentTicket = value;
            SetPlainText("Panel/Ticket/Value", $"{value}{TextLanguage.Choose("票", "票")}");
        }
    }

    static ActivityMessage.getShowInfoResp_10806? VoteData => ActivityManager.m_PopularityVoteData;

    static bool IsTimeToVote => ActivityManager.IsHasPopularityVote;

    /// <summary>
    /// The first row of the table holds the settings; an empty table throws.
    /// </summary>
    static ActivityData Settings => DataManager.Instance.ActivityDataTable.Values.First();

    Tabs Labels => SceneObject.Find<Tabs>("Panel/Label")!;

    protected override void Created()
    {
        base.Created();
        ItemManager.Listen(this, (change, _) =>
        {
            if (change == DataEvent.OnUpdateItem)
                RefreshTicket();
        });
        ActivityManager.Listen(this, (change, data) =>
        {
            if (change == DataEvent.OnPopularityVoteData)
                OnGetShowInfo((ActivityMessage.getShowInfoResp_10806)data!);
        });
        // Asked for only after both listeners stand, so that the answer finds them.
        ActivityManager.GetPopularityVoteData();
    }

    protected override void Started()
    {
        base.Started();
        foreach (var (prize, letter) in prizes)
        {
            SetActive(SceneObject, $"Panel/Prizes/{prize}", DataManager.Instance.EmailTable.ContainsKey(letter));
            RewardRow.Show(SceneObject.Find($"Panel/Prizes/{prize}/Root")!,
                ItemKit.TranslateItemsData(DataManager.Instance.EmailTable.GetValueOrDefault(letter)?.annexs ?? ""));
        }
        Labels.Open(_ =>
        {
            // The other board starts in the order of its ranks, without ids from the one before.
            places = [];
            ShowBoard();
        });
        ShowTime();
        RefreshTicket();
    }

    void OnGetShowInfo(ActivityMessage.getShowInfoResp_10806 data)
    {
        ShowTime();
        // Only the answer to a vote keeps the cells where they are; any other puts them back in
        // the order of ranks.
        if (data.ReqType != VoteRequest.Vote)
            places = [];
        ShowBoard();
        RefreshTicket();
        if (data.ReqType == VoteRequest.Vote)
            PWTool.ShowMinTips("投票成功", canRepeat: true);
    }

    void ShowBoard()
    {
        SetActive(SceneObject, "Panel/Ticket", IsTimeToVote);
        IEnumerable<RankingMessage.MsgRankingEntry> entries = Labels.Chosen == nameof(SelectType.Woman)
            ? VoteData?.GirlRank ?? []
            : VoteData?.BoyRank ?? [];
        // Union keeps the known ids in their order and adds new ones behind. With places A, B, C
        // and new ranks B, A, D it gives A, B, C, D, so the cells show A as second, B as first and
        // D as third.
        places = [.. places.Union(entries.Select(entry => entry.PlayerId))];
        // Index is taken before the sorting, so each entry carries its true rank to its cell,
        // wherever that cell stands.
        Rows.Fill(SceneObject.Find("Panel/ItemsPanel")!,
            entries.Take(Settings.showNum).Index().OrderBy(entry => places.IndexOf(entry.Item.PlayerId)),
            (entry, cell) => Show(cell, entry.Item, entry.Index + 1));
    }

    void Show(SceneObject cell, RankingMessage.MsgRankingEntry entry, int place)
    {
        var isFirst = place <= PlacesWithRibbon;
        cell.Name = entry.PlayerId;
        cell.SetPlainText("Name", Companions.NameOf(entry.PlayerId, entry.RoleId) ?? entry.PlayerName);
        cell.SetImage("BackGround", isFirst ? $"xuanxiuditu_{place}" : "events/poster");
        cell.SetActive("No.", isFirst);
        cell.SetPlainText("No./Value", $"NO.{place}");
        PlayerKit.SetHead(cell.Find("Head")!, entry.Ioc, entry.RoleId, entry.UseHeadBoxId);
        cell.OnPress("Head", () => PlayerKit.ShowPersionMessage(entry.PlayerId));
        cell.SetPlainText("Popularity/Value", entry.Var.ToString("N0"));
        cell.SetPlainText("VoteCounter/Value", entry.Ext1.ToString("N0"));
        cell.SetActive("VoteButton", IsTimeToVote);
        cell.SetButtonAction("VoteButton", () => OnClickVoteButton(entry.PlayerId, cell.Find<Button>("VoteButton")!));
    }

    void RefreshTicket()
    {
        // With 3 free votes a day, 2 things in the bag and 1 free vote used, 4 are left. Without
        // vote data the count stays as it is.
        if (VoteData is { } vote)
            Ticket = Settings.showFreeNum + (int)ItemManager.GetItemNumber(Settings.showItemId) - vote.UseFreeTimes;
    }

    void OnClickVoteButton(string playerId, Button button)
    {
        Globle.AudioManager.PlaySound("Menu");
        if (Ticket <= 0)
        {
            PWTool.ShowTips("選票不足", "是否前往購買？", Alignment.MiddleCenter,
                () => ViewStoreSystem.OpenPage((int)MarketLableType.Prop), null);
            return;
        }
        // Taken off at once, so that the count reacts before the answer. When the request ends,
        // RefreshTicket counts anew from the data, which gives the vote back if it wasn't spent.
        Ticket--;
        Pending.Send<ActivityMessage.getShowInfoResp_10806>(
            new ActivityMessage.getShowInfoReq_10806 { ReqType = VoteRequest.Vote, VoiteId = playerId }, button).Ended += _ =>
        {
            // The window may be closed before the request ends, and the count writes to its label.
            if (!IsDestroyed)
                RefreshTicket();
        };
    }

    void ShowTime()
    {
        if (VoteData is not { } vote)
            return;
        var next = Tool.GetDate(IsTimeToVote ? vote.EndTime : vote.StartTime);
        // After a vote nobody may say when the next one begins.
        var left = next - ServerTimeManager.GetServerTime();
        var isToCome = left > TimeSpan.Zero;
        // Within seven days the weekday alone is clear; further off the date is written. For a
        // time that has passed the result isn't shown.
        var day = left < TimeSpan.FromDays(7) ? Tool.GetFont(DayOf(next)) : $"{next:MM/dd} ";
        SetText("Panel/Prizes/Time", isToCome ? $"{day}{next:HH:mm}" : "");
        SetText("Panel/Prizes/Hint", !isToCome ? "" : IsTimeToVote ? "開票，回禮寄到信箱" : "開始投票，先想好投給誰");
    }

    static string DayOf(DateTime time) => time.DayOfWeek switch
    {
        DayOfWeek.Monday => "週一",
        DayOfWeek.Tuesday => "週二",
        DayOfWeek.Wednesday => "週三",
        DayOfWeek.Thursday => "週四",
        DayOfWeek.Friday => "週五",
        DayOfWeek.Saturday => "週六",
        _ => "週日",
    };
}
