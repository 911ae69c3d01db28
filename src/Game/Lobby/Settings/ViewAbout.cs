namespace Game.Hall;

/// <summary>Says what this house is, which version runs, and where to write to.</summary>
public sealed class ViewAbout : PopWindowBase
{
    public override bool NeedEffectBG => false;

    protected override void Created()
    {
        base.Created();
        SetPlainText("Panel/Version", $"版本 {Application.Version}");
        SetPlainText("Panel/Mail", Config.SupportMail);
    }
}
