namespace Game;

/// <summary>A button of a pop-up: its label, and the name of the picture that says what kind of button it is.</summary>
public sealed class BtnInfo
{
    public string tagStr { get; set; } = "";

    /// <summary>One of <see cref="PWTool.Btn_Lv"/> and its kin. The label's colours go with it.</summary>
    public string btColorStr { get; set; } = PWTool.Btn_Lv;

    /// <summary>Runs before the pop-up closes.</summary>
    public Action? func { get; set; }
}
