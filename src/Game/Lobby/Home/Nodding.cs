namespace Game.Hall;

/// <summary>The little nod with which things of the lobby answer a press.</summary>
static class Nodding
{
    const float Down = .93f, Time = .04f;

    public static void Nod(this Transform target) => target.ScaleTo(Down, Time).Then(target.ScaleTo(1, Time));
}
