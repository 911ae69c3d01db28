using System.Numerics;

namespace Game.Fight;

/// <summary>
/// Where somebody at the table looks: soon at whoever's turn it has become, for a while; else at their own cards now and then.
/// Never restless: in a quick game heads rest between two looks, and then turn to whoever has to play by that time.
/// So the player, who takes longest, is looked at in nearly every turn.
/// </summary>
/// <param name="self">The guest's own number.</param>
/// <param name="faceOf">Tells where somebody's face is.</param>
public sealed class Glances(TableGuest guest, string self, Func<string, Func<Vector3>?> faceOf)
{
    /// <summary>Seconds from one look to the next, at least.</summary>
    const float Calm = 4;

    string turn = "";
    double since = double.MinValue;
    Ginkgo.Timer? next, away;

    Transform Body => guest.Figure.Role!.Transform;

    /// <summary>It is this player's turn now; nobody's between two games.</summary>
    public void Follow(string player)
    {
        turn = player;
        if (turn == self)
            guest.LookAt(null);
        if (turn != "")
        {
            Plan((float)Math.Max(0, since + Calm - Scene.Current.Time.Now) + Between(.15f, .8f),
                turn == self ? () => guest.Cards : faceOf(turn));
        }
        else if (next == null)
        {
            Plan(Between(2, 6), null);
        }
    }

    void Plan(float seconds, Func<Vector3>? place)
    {
        next?.Cancel();
        next = Body.After(seconds, () => Look(place ?? (guest.Held > 0 && Random.Shared.Next(3) > 0 ? () => guest.Cards : faceOf(turn))));
    }

    void Look(Func<Vector3>? place)
    {
        guest.LookAt(place);
        since = Scene.Current.Time.Now;
        away?.Cancel();
        away = Body.After(Between(1.4f, 2.8f), () => guest.LookAt(null));
        Plan(Between(5, 10), null);
    }

    static float Between(float least, float most) => least + (most - least) * Random.Shared.NextSingle();
}
