using Game.Data;

namespace Game.Hall;

/// <summary>
/// Says what something costs: the picture of the currency, and the amount, in another colour as long as the player can't pay it.
/// Follows the purse.
/// </summary>
public sealed class Price : Component
{
    static readonly Color red = Color.Parse("#FF0000");

    Color own;
    Action? refresh;

    /// <summary>The colour of what the player can't pay, where red can't be read: on lacquer buttons.</summary>
    public Color? Lacking { get; set; }

    /// <summary>Real money, which the server counts in hundredths: 780 is "HK$ 7.8".</summary>
    public static string InMoney(long hundredths) => $"HK$ {hundredths / 100m:0.##}";

    /// <summary>The same on a button; what costs nothing says so.</summary>
    public static string ToPay(long hundredths) => hundredths == 0 ? "免費" : InMoney(hundredths);

    /// <param name="id">Which thing, if the price is paid in things of the bag.</param>
    /// <param name="isPaid">The player has paid already, so it doesn't matter what is left.</param>
    /// <param name="withJewels">Jewels make up for missing gold; both are shown as they will be paid.</param>
    public void Show(int type, long amount, int id = 0, bool isPaid = false, bool withJewels = false) => Show(
        () => withJewels && type == ItemType.DATA_JSON_TYPE_MONEY && amount > 0 ? Purse.InGold(amount) : [new(type, id, amount)],
        isPaid);

    /// <inheritdoc cref="Show(int, long, int, bool, bool)"/>
    public void Show(Reward price, bool withJewels = false) => Show(price.Type, price.Num, price.Id, withJewels: withJewels);

    /// <summary>Names a price as its row does, gold alone. What jewels can make up for isn't missing.</summary>
    public void ShowWhole(Reward price)
    {
        refresh = () => Show([price], isPaid: price.Type == ItemType.DATA_JSON_TYPE_MONEY && Purse.CanPay(price.Num));
        refresh();
    }

    /// <param name="parts">Says what is paid, up to two currencies, from what the player has now.</param>
    public void Show(Func<IReadOnlyList<Reward>> parts, bool isPaid = false)
    {
        refresh = () => Show(parts(), isPaid);
        refresh();
        // A button of lacquer takes the price that stands on it; a card with a price only opens something.
        if (Lacking != null)
            SceneObject.GetComponentAbove<Button>()?.Spends = true;
    }

    protected override void Created()
    {
        own = SceneObject.Find<Text>("Number")!.Color;
        PlayerManager.Listen(this, (_, _) => refresh?.Invoke());
    }

    void Show(IReadOnlyList<Reward> parts, bool isPaid)
    {
        if (parts.Count > 1 && SceneObject.Find("OtherIcon") == null)
        {
            foreach (var name in (string[])["Icon", "Number"])
                SceneObject.Find(name)!.Clone(Transform).Name = $"Other{name}";
        }
        SceneObject.Find("OtherIcon")?.IsActive = parts.Count > 1;
        SceneObject.Find("OtherNumber")?.IsActive = parts.Count > 1;
        foreach (var (place, part) in parts.Index())
            Show(place == 0 ? "" : "Other", part, isPaid);
    }

    void Show(string place, Reward part, bool isPaid)
    {
        SceneObject.SetImage($"{place}Icon", ItemKit.TranslateItemData(part)?.m_Icon ?? "");
        var number = SceneObject.Find<Text>($"{place}Number")!;
        var isShort = !isPaid && Purse.Owned(part.Type, part.Id) < part.Num;
        number.Content = Tool.NumberToUint(part.Num);
        number.Color = isShort ? Lacking ?? red : own;
        number.HasGivenColor = isShort && Lacking == null;
    }
}
