using System.Collections;

namespace Game.Hall;

/// <summary>A card out of the case, made from the template of this name. It shows its back until it is turned over.</summary>
public static class DrawnCard
{
    /// <summary>The qualities from which on a draw is celebrated, on the cards and around them.</summary>
    public const int Fine = 4, Rare = 5;

    const float HalfTurn = .15f, SettlingTime = .14f, Near = 1.09f;

    static readonly string[] shownByTurning = ["Face", "Flash", "Ring", "Gleam", "Burst", "Stars"];

    /// <summary>Lays the card face down.</summary>
    /// <param name="isBest">The best of a draw glows before it turns.</param>
    public static void Lay(SceneObject card, GameItemData item, bool isBest)
    {
        VisitCard.Show(card.Find("Face")!, item);
        foreach (var part in shownByTurning)
            card.SetActive(part, false);
        card.SetActive("Back", true);
        card.SetActive("Glow", isBest && item.m_Quality >= Fine);
    }

    /// <summary>It grows narrow, and wide again with its other side. Fine ones send out a ring, rare ones keep their light.</summary>
    public static IEnumerator TurnOver(SceneObject card, int quality)
    {
        Globle.AudioManager.PlaySound("fanka");
        var scale = card.Transform.LocalScale;
        card.Transform.ScaleTo(scale with { X = 0 }, HalfTurn).Eased(Easing.Linear);
        yield return Wait.Seconds(HalfTurn);
        card.SetActive("Back", false);
        card.SetActive("Glow", false);
        card.SetActive("Face", true);
        card.SetActive("Flash", true);
        card.SetActive("Ring", quality >= Fine);
        card.SetActive("Gleam", quality >= Fine);
        card.SetActive("Burst", quality >= Rare);
        card.SetActive("Stars", quality >= Rare);
        card.Transform.ScaleTo(scale * Near, HalfTurn).Eased(Easing.OutCubic).Then(card.Transform.ScaleTo(scale, SettlingTime));
    }
}
