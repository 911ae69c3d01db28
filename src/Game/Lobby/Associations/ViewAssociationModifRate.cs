namespace Game.Hall;

/// <summary>Lets an officer say what share of the members' wins goes to the association.</summary>
public sealed class ViewAssociationModifRate : PopWindowBase
{
    const int FirstRate = 500, Step = 10, Positions = 100;

    /// <summary>In hundredths of a percent.</summary>
    int rate;

    public override bool NeedEffectBG => false;

    static AssociationMessage.MsgAssociation? Association => ScreenManager.Instance.FindMenu<ViewAssociationDetail>()?.m_AssociationData;

    static Data.AssociationLevelData Bounds =>
        Association is { } association ? AssociationKit.LevelOf(association) : DataManager.Instance.AssociationLevelTable.Values.First();

    Slider Slider => SceneObject.Find<Slider>("Panel/Info/Emblem/Slider")!;

    protected override void Started()
    {
        base.Started();
        SetPlainText("Panel/Info/Emblem/Least", Percent(Bounds.minTaxRate, "0.#"));
        SetPlainText("Panel/Info/Emblem/Most", Percent(Bounds.maxTaxRate, "0.#"));
        Show(Association is { TaxRate: > 0 and var present } ? present : FirstRate);
        Slider.OnValueChanged.Add(place =>
            SetRate(Bounds.minTaxRate + (Bounds.maxTaxRate - Bounds.minTaxRate) * (int)(place * Positions) / Positions));
        RegistButtonAction("Panel/Info/Emblem/Pre", () => Show(rate - Step));
        RegistButtonAction("Panel/Info/Emblem/Next", () => Show(rate + Step));
        RegistButtonAction("Panel/FuncBtn", Confirm);
        Receive<AssociationMessage.ChangeAssociationTaxRateResp_6012>(_ =>
        {
            PWTool.ShowMinTips("修改稅率成功", canRepeat: true);
            Close();
        });
    }

    void Show(int rate)
    {
        var (least, most) = (Bounds.minTaxRate, Bounds.maxTaxRate);
        SetRate(Math.Clamp(rate, least, Math.Max(least, most)));
        Slider.SetSilently(most > least ? (float)(this.rate - least) / (most - least) : 0);
    }

    /// <summary>The rate has one decimal.</summary>
    void SetRate(int rate)
    {
        this.rate = (rate + Step / 2) / Step * Step;
        SetPlainText("Panel/Info/Name/Rate", Percent(this.rate, "0.0"));
    }

    static string Percent(int rate, string format) => (rate / 100m).ToString(format) + "%";

    void Confirm()
    {
        if (rate == Association?.TaxRate)
        {
            PWTool.ShowMinTips("無修改", canRepeat: true);
        }
        else
        {
            var request = new AssociationMessage.ChangeAssociationTaxRateReq_6012 { TaxRate = rate };
            Pending.Send<AssociationMessage.ChangeAssociationTaxRateResp_6012>(request, SceneObject.Find<Button>("Panel/FuncBtn"));
        }
    }
}
