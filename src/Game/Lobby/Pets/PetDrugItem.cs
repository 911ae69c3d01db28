using System.Collections;

namespace Game.Hall;

/// <summary>A flask over the pot: it hops now and then, and pours itself in when it has to.</summary>
public sealed class PetDrugItem : Component
{
    const float FirstTry = 3, NextTry = 2, Rest = 5;
    const int HopsOfTen = 2;

    Routine? hopping;

    SkeletonImage Icon => SceneObject.Find<SkeletonImage>("Icon")!;

    /// <summary>Stands there with this potion.</summary>
    public void Fill(string potion)
    {
        SceneObject.SetImage("Icon/Flask", potion);
        OnLoop();
        hopping = StartRoutine(Jump());
    }

    /// <summary>Stops hopping.</summary>
    public void OnLoop()
    {
        hopping?.Stop();
        Icon.Play("loop", loops: true);
    }

    public void Pour()
    {
        hopping?.Stop();
        Icon.Play("pour", loops: false);
    }

    IEnumerator Jump()
    {
        var wait = FirstTry;
        while (true)
        {
            yield return Wait.Seconds(wait);
            var hops = Random.Shared.Next(10) < HopsOfTen;
            if (hops)
            {
                Icon.Play("jump", loops: false);
                Icon.Queue("loop", loops: true);
            }
            wait = hops ? Rest : NextTry;
        }
    }
}
