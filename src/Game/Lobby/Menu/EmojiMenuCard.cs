/*
 * Shows emoji pictures in the cells below Emojis, drawn at the start and again whenever
 * RoleManager tells a change.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>表情包: faces that the player may use, unlocked ones first.</summary>
public sealed class EmojiMenuCard : MenuCard
{
    protected override string Screen => UIPath.UI_EmojiEditor;

    protected override void Created()
    {
        base.Created();
        RoleManager.Listen(this, RefreshAt);
    }

    protected override void Refresh()
    {
        var table = DataManager.Instance.RoleEmojiTable;
        IEnumerable<EmojiData> unlocked = RoleManager.UnlockedEmoji.Where(table.ContainsKey).Select(id => table[id]);
        // Union keeps the order and drops repeats, so a free face that is also unlocked stands
        // once, among the unlocked.
        var faces = unlocked.Union(table.Values.Where(row => row is { roleStar: 0, unlockMoney: 0, unlockJewel: 0 })).ToArray();
        FillCells("Emojis", faces, (face, cell) => cell.SetImage("Image", face.emoji));
    }
}
