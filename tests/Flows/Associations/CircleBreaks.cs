namespace Flows;

/// <summary>The same life, but the line breaks in place of each answer: nothing is done or paid twice, and every button works.</summary>
public sealed class CircleBreaks : Circle
{
    protected override Task Ask(int request, string button) => player.Lose(request, button);
}
