namespace Game;

/// <summary>Puts the children of one layer of the interface behind one another, and each layer before the one below it.</summary>
public sealed class Layout : IL_MonoBase
{
    const float BetweenChildren = 150;
    const float BetweenLayers = 500;

    int layoutIndex = -1;

    /// <summary>The last digit of the object's name says which layer it is.</summary>
    protected override void Started()
    {
        DestroyOnLoadScene = false;
        if (char.IsAsciiDigit(Name.LastOrDefault()))
            layoutIndex = Name[^1] - '1';
    }

    protected override void EachFrame()
    {
        foreach (var (index, child) in Transform.Children.ToArray().Index())
            child.LocalPosition = child.LocalPosition with { Z = -BetweenChildren * index - BetweenLayers * layoutIndex };
    }
}
