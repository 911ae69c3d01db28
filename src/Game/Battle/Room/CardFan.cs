using System.Numerics;

namespace Game.Fight;

/// <summary>Cards in a figure's hand, opened to a fan: the first one stands in the middle, the others to both sides of it.</summary>
sealed class CardFan
{
    const float Turn = 10;
    const float Scale = 10;

    static readonly Vector3 step = new(.0005f, 0, .00005f);

    readonly Transform holder;

    /// <param name="mount">The node of the hand, made for a fan in this place.</param>
    public CardFan(Transform mount, Vector3 place, Vector3 angles)
    {
        holder = new SceneObject("Cards", mount).Transform;
        holder.LocalPosition = place;
        holder.LocalEulerAngles = angles;
        holder.LocalScale = new(Scale);
    }

    public Vector3 Place => holder.Position;

    public int Count { get; private set; }

    /// <summary>Shows so many cards from behind, for nobody sees what others hold.</summary>
    public void Show(int count)
    {
        Count = count;
        while (holder.ChildCount < count)
            Add(holder.ChildCount);
        for (var i = 0; i < holder.ChildCount; i++)
            holder.GetChild(i).SceneObject.IsActive = i < count;
    }

    /// <summary>Takes the backs of the set that is played with now.</summary>
    public void Refresh()
    {
        foreach (var card in holder.Children)
            TableCard.Paint(card, 1);
    }

    void Add(int number)
    {
        var way = number % 2 == 0 ? number / 2 : -(number / 2);
        var card = TableCard.Make(1, holder);
        (card.LocalPosition, card.LocalEulerAngles) = (step * way, new(0, 0, -Turn * way));
    }
}
