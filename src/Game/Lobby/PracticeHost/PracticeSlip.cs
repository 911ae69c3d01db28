/*
 * Builds the windows of the practice host from one template: a sale to pay, fail or cancel, a note
 * with words, or a saved picture. Each static entry point has Open create the slip and switch on
 * its part, then fills the texts and binds the buttons. Only a sale leaves something in the answer
 * field, and Close is the one place that calls it, so every button of the sale works by setting or
 * keeping that field and then closing.
 */
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The receipt of the practice host, unlike any window of the game: here nothing costs money.</summary>
public sealed class PracticeSlip : PopWindowBase
{
    /// <summary>What follows when the slip is gone.</summary>
    Action? answer;

    public override bool NeedEffectBG => false;

    /// <summary>Asks whether an order is to be paid, or is to fail. Every other way out cancels it.</summary>
    public static void Sell(JObject receipt, string order, Action onPaid, Action onFailed, Action onCancelled)
    {
        if (Open("Sale") is not { } slip)
            return;
        // Cancelling is the answer from the start; only End puts another in its place, so a plain
        // Close reports a cancelled order.
        slip.answer = onCancelled;
        // A receipt without a type counts as goods, and one without a goodsId as number 0.
        var (icon, name, explain) = Describe((WareType?)(int?)receipt["type"] ?? WareType.Goods, (int?)receipt["goodsId"] ?? 0);
        var (price, allowance) = ((long?)receipt["price"] ?? 0, (long?)receipt["allowance"] ?? 0);
        // A price equal to the allowance can still be paid. Missing numbers count as 0, so a
        // receipt with neither gives 0 <= 0 and offers the purchase.
        var canPay = price <= allowance;
        SetImage(slip.SceneObject, "Panel/Sale/Icon", icon);
        slip.SetText("Panel/Sale/Name", name);
        slip.SetText("Panel/Sale/Explain", explain);
        ShowNote("Receiver", "送給：", $"{receipt["receiver"]}");
        // Without a coupon the lookup is for item 0; if the table has no such row the name is
        // null, and ShowNote hides the line.
        ShowNote("Coupon", "用去：", DataManager.Instance.ItemTable.GetValueOrDefault((int?)receipt["coupon"] ?? 0)?.name);
        slip.SetPlainText("Panel/Sale/Price", Price.InMoney(price));
        // The order needs at least eight characters, as the ranges throw on a shorter one. Order
        // "12345678ab" is shown as GK-1234-5678.
        slip.SetPlainText("Panel/Sale/Order", $"GK-{order[..4]}-{order[4..8]}");
        slip.SetPlainText("Panel/Sale/Left", Price.InMoney(allowance));
        SetActive(slip.SceneObject, "Panel/Sale/Buy", canPay);
        SetActive(slip.SceneObject, "Panel/Sale/Fail", canPay);
        SetActive(slip.SceneObject, "Panel/Sale/TooMuch", !canPay);
        // The choice only sets what Close will call, so the callback runs once the slip has been
        // closed, not during the press.
        slip.RegistButtonAction("Panel/Sale/Buy", () => End(onPaid));
        slip.RegistButtonAction("Panel/Sale/Fail", () => End(onFailed));
        slip.RegistButtonAction("Panel/Sale/Cancel", slip.Close);

        void ShowNote(string name, string label, string? value)
        {
            SetActive(slip.SceneObject, $"Panel/Sale/Notes/{name}", !string.IsNullOrEmpty(value));
            slip.SetPlainText($"Panel/Sale/Notes/{name}", Tool.GetFont(label) + value);
        }

        void End(Action answer)
        {
            // This must come before Close, which would otherwise still find the cancelling answer
            // and call that.
            slip.answer = answer;
            slip.Close();
        }
    }

    public override void Close()
    {
        // The base closes first, then the answer is moved out of the field before it is called. A
        // second Close finds null there, so one order can't be answered twice.
        base.Close();
        (var follow, answer) = (answer, null);
        follow?.Invoke();
    }

    /// <summary>Says one thing, with something to copy if there is any.</summary>
    public static void Say(string title, string words, string copied = "")
    {
        if (Open("Note") is not { } slip)
            return;
        slip.SetText("Panel/Title", title);
        slip.SetText("Panel/Note/Words", words);
        slip.SetPlainText("Panel/Note/Copied", copied);
        SetActive(slip.SceneObject, "Panel/Note/Copy", copied != "");
        slip.RegistButtonAction("Panel/Note/Copy", () => Helper.Copy(copied));
        slip.RegistButtonAction("Panel/Note/Enter", slip.Close);
    }

    /// <summary>Shows a picture that has been put into the player's folder of pictures.</summary>
    public static void ShowPicture(string path)
    {
        if (Open("Photo") is not { } slip || Pixels.Decode(File.ReadAllBytes(path)) is not { } pixels)
            return;
        slip.SetText("Panel/Title", "照片存好了");
        var texture = new Texture2D(path, pixels);
        // The texture is made for this slip alone and is disposed with it; nothing that outlives
        // the slip may keep it.
        slip.AtEnd(texture.Dispose);
        slip.SceneObject.Find<RawImage>("Panel/Photo/Picture")!.Texture = texture;
        slip.SetPlainText("Panel/Photo/File", Path.GetFileName(path));
        slip.RegistButtonAction("Panel/Photo/Enter", slip.Close);
    }

    /// <summary>A pack has no picture of its own: it shows the first thing in it, and names them all.</summary>
    static (string Icon, string Name, string Explain) Describe(WareType kind, int id)
    {
        // A pack whose number isn't in the table of limited offers falls through to the goods
        // table, and what is in neither gets three empty texts.
        if (kind == WareType.Pack && DataManager.Instance.LimitedTimeTable.TryGetValue(id, out var pack))
        {
            var things = ItemKit.TranslateItemsData(pack.items).OfType<GameItemData>().ToArray();
            return (things.FirstOrDefault()?.m_Icon ?? "", pack.name,
                string.Join("、", things.Select(thing => $"{thing.m_Name} x{thing.m_Count}")));
        }
        return DataManager.Instance.GoodsTable.TryGetValue(id, out var goods) ? (goods.icon, goods.name, goods.explain) : ("", "", "");
    }

    static PracticeSlip? Open(string part)
    {
        var slip = ScreenManager.Instance.CreateMenu<PracticeSlip>(nameof(PracticeSlip));
        if (slip != null)
            SetActive(slip.SceneObject, $"Panel/{part}", true);
        return slip;
    }
}
