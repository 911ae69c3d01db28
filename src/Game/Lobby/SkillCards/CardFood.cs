using Game.Data;

namespace Game.Hall;

/// <summary>Something that a skill card can be fed: another card, or a single piece of a thing.</summary>
/// <param name="CardId">0 for things.</param>
/// <param name="Piece">Which of the things that are alike.</param>
/// <param name="Worth">The experience that it brings.</param>
public sealed record CardFood(long CardId, int ItemId, int Piece, int Quality, long Worth)
{
    public GameItemData Item => CardId != 0 && SkillCardManager.GetSkilCard(CardId) is { } card
        ? ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card.TemplateId, 0, card.Lv, 0)!
        : ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, ItemId, 0, 0, 0)!;
}
