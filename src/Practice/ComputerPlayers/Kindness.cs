using Practice.Accounts;
using Practice.Dressing;
using Practice.Hall;

namespace Practice.ComputerPlayers;

/// <summary>Lets regulars give thanks for clothes, and grant a wish of their friends about once a week.</summary>
sealed class Kindness(HallLoop hall, Sayings sayings)
{
    const string Occasion = "gift";
    const int MostGold = 25_000, MostJewels = 200;

    static readonly TimeSpan timeToUnwrap = TimeSpan.FromSeconds(5);

    public void GiveThanks(Player player)
    {
        foreach (var (id, presents) in player.State<GivenGarments>())
        {
            var fresh = presents.Values.Where(present =>
                !present.IsThankedFor && hall.Now >= present.Time + timeToUnwrap.TotalMilliseconds).ToList();
            if (fresh.Count == 0 || hall.Regulars.Find(id) is not { } regular || !hall.People.HasBeenInSince(regular, fresh[0].Time))
                continue;
            hall.Accounts.Use(player);
            fresh.ForEach(present => present.IsThankedFor = true);
            var words = sayings.For(regular.Companion, Occasion).ToArray();
            hall.Talk.Whisper(hall.People.Describe(regular), hall.People.Describe(player),
                words[hall.Diary.Dice(regular.Number, (int)fresh[0].Time).Next(words.Length)]);
        }
    }

    public void GrantWish(Player player, Func<IReadOnlyList<Regular>> findFriends)
    {
        if (player.Record.WishData.FirstOrDefault(wish => wish.PlayerId == "" && IsCheap(wish.ClothingId)) is not { } wish)
            return;
        var luck = player.State<Luck>();
        if (luck.Next == 0)
        {
            hall.Accounts.Use(player);
            var someDays = TimeSpan.FromDays(hall.Random.Next(1, 7)).TotalMilliseconds;
            luck.Next = Math.Max(hall.Now + (long)someDays, luck.Last + (long)TimeSpan.FromDays(7).TotalMilliseconds);
        }
        else if (hall.Now >= luck.Next && findFriends() is { Count: > 0 } friends)
        {
            // The present comes by letter, so nobody has to be in for it.
            var friend = friends.FirstOrDefault(hall.People.IsIn) ?? friends[0];
            (luck.Last, luck.Next) = (hall.Now, 0);
            new Presents(hall).Give(player, hall.People.Describe(friend), [wish.ClothingId]);
        }
    }

    bool IsCheap(int garment) => hall.Tables.Rows<Game.Data.RoleClothingData>().GetValueOrDefault(garment) is { } row
        && (row.jewel < 1 ? row.money <= MostGold : row.jewel <= MostJewels);

    public sealed class Luck
    {
        /// <summary>When a friend has last granted a wish, and when one does so again; 0 until there is something to wish for.</summary>
        public long Last { get; set; }
        public long Next { get; set; }
    }
}
