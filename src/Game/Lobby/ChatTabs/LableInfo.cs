namespace Game.Hall;

/// <summary>One tab on the way to people, with the tabs below it and the number of things that wait there.</summary>
public sealed class LableInfo
{
    public LableType _type;
    public string _typeName = "";
    public SceneObject? _trans;
    public Action? _action;
    public bool _fixedSecLable;
    public LableInfo[] lableInfos = [];

    public int RedPoint
    {
        get;
        set
        {
            field = value;
            _trans?.SetActive("mark", value > 0);
            _trans?.SetText("mark/value", $"{value}");
        }
    }
}
