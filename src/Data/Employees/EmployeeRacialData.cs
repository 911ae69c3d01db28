namespace Game.Data;

/// <summary>A kind of employees.</summary>
public sealed class EmployeeRacialData
{
    public int racialType;
    public string nameJ = "";
    public string nameF = "";
    public string introduceJ = "";
    public string introduceF = "";
    public string icon = "";

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string introduce => TextLanguage.Choose(introduceJ, introduceF);

    public static List<EmployeeRacialData> Load() =>
    [
        Of(1, "都市", "tab_human"),
        Of(2, "奇幻", "tab_magic"),
        Of(3, "時空", "tab_future"),
        Of(4, "邪惡", "tab_evil"),
        Of(5, "英雄", "tab_hero"),
    ];

    static EmployeeRacialData Of(int racialType, string text, string icon) => new()
    {
        racialType = racialType, nameJ = text, nameF = text, introduceJ = text, introduceF = text, icon = icon,
    };
}
