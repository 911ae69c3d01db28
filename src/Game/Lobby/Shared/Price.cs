namespace Game.Hall;

/// <summary>Says what something costs: the picture of the currency, and the amount, in another colour as long as the player can't pay it.</summary>
public sealed class Price : Component
{
    static readonly Color red = Color.Parse("#FF0000");

    Color own;

    /// <summary>The colour of what the player can't pay, where red can't be read: on the vermilion button.</summary>
    public Color? Lacking { get; set; }

    /// <summary>Real money, which the server counts in hundredths: 780 is "HK$ 7.8".</summary>
    public static string InMoney(long hundredths) => $"HK$ {hundredths / 100m:0.##}";

    /// <param name="id">Which thing, if the price is paid in things of the bag.</param>
    /// <param name="isPaid">The player has paid already, so it doesn't matter what is left.</param>
    public void Show(int type, long amount, int id = 0, bool isPaid = false)
    {
        if (ItemKit.TranslateItemData(type, id, amount, 0, 0) is { } item)
            SceneObject.SetImage("Icon", item.m_Icon);
        var number = SceneObject.Find<Text>("Number")!;
        var isShort = !isPaid && Purse.Owned(type, id) < amount;
        (number.Content, number.Color, number.HasGivenColor) = (Tool.NumberToUint(amount), isShort ? Lacking ?? red : own, isShort && Lacking == null);
    }

    protected override void Created() => own = SceneObject.Find<Text>("Number")!.Color;
}
