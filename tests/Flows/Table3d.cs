/*
 * Builds a card table directly from the archives, without a login or a running game. Play loads
 * the table and, for each of three places, a chair, a dressed figure through Seat and the played
 * cards through Lay. Seat gives the figure its hand through Hold, and both Hold and Lay get their
 * cards from Card. Everything is hung below named nodes of the loaded objects, so the paths must
 * match the archives.
 */
using System.Numerics;
using Game;
using Game.General;
using Ginkgo;

namespace Flows;

/// <summary>Three guests at the card table, with cards in their hands and before them, as the player sees them.</summary>
public sealed class Table3d : Flow
{
    /// <summary>
    /// One row for each seat, in the order of the seats. Clothes holds the ids to put on, and
    /// Played the numbers of the card materials that lie on the table.
    /// </summary>
    static readonly (int Sex, string Hair, string Skin, AnimType Clip, int[] Clothes, int[] Played)[] guests =
    [
        (1, "3A2831FF", "FFECDDFF", AnimType.Sit_Standby_Card, [1011, 1102, 1212, 1316, 1403, 1515], [8, 21]),
        (1, "9A9694FF", "F8DEBDFF", AnimType.Sit_Standby_Card, [1014, 1611, 1211, 1413, 1512], [3, 16, 29, 5, 18]),
        (2, "2C2230FF", "FFECDDFF", AnimType.Sit_Standby_Card, [2011, 2611, 2212, 2415], [11]),
    ];

    public override async Task Play(Player player)
    {
        Game.Gallery.OpenArchives();
        var assets = AssetManage.Instance;
        var table = assets.LoadSceneObject("CardTable")!.Transform;
        // The nodes are named from 1 to 3, while the array starts at 0, hence the i - 1.
        for (var i = 1; i <= 3; i++)
        {
            var chair = assets.LoadSceneObject("Chair_01")!;
            chair.Transform.SetParent(table.Find($"Sofa/Sofa{i}"), keepWorld: false);
            var seat = table.Find($"Player/{i}")!;
            Seat(guests[i - 1], seat.Find("Role")!, i);
            Lay(guests[i - 1].Played, seat.Find("Remove")!);
        }
        var mount = assets.LoadSceneObject("DaPaiJieMian")!;
        mount.Transform.Find("Camera")!.LocalPosition = new(-.4f, 34.75f, -71.1f);
        await player.Wait(1.2f);
    }

    static void Seat((int Sex, string Hair, string Skin, AnimType Clip, int[] Clothes, int[] Played) guest, Transform place, int number)
    {
        var container = AssetManage.Instance.LoadSceneObject("RoleContainer")!;
        container.Transform.Find("RoleTrans")!.LocalScale = new(1.4f);
        var figure = new ModelContainer(container, default, isNeedCamera: false) { IsFar = true };
        container.Transform.SetParent(place, keepWorld: false);
        // Comes before anything that touches Role or RoleAnim, as the code takes both for present
        // from here on.
        figure.ChangeRole(guest.Sex, sit: true);
        figure.Role!.Transform.LocalScale = new(.2f);
        // With two dollar signs only double braces insert a value, so the single ones remain as
        // JSON.
        var data = $$"""{ "Color_Hair":"{{guest.Hair}}", "Color_Body":"{{guest.Skin}}" }""";
        figure.RefreshModelData(data);
        figure.RefreshClothData(data, [.. guest.Clothes.Select(id => new ClothMsg(0, id))], ModelContainer.FigureLayer);
        _ = figure.RoleAnim!.RandomPlay(guest.Clip, isStayStandby: true);
        // The first seat holds 13 cards, the others 5.
        Hold(figure.Role, number == 1 ? 13 : 5);
    }

    /// <summary>A fan of cards in the left hand, as the game puts it there.</summary>
    static void Hold(SceneObject figure, int count)
    {
        const string Hand = "Bip001_ctrl/Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 L Clavicle/Bip001 L UpperArm/Bip001 L Forearm/Bip001 L Hand/Bip001 L Hand_ctrl/GD_Hand_L";
        var cards = new SceneObject("Cards").Transform;
        cards.SetParent(figure.Transform.Find(Hand), keepWorld: false);
        (cards.LocalPosition, cards.LocalEulerAngles, cards.LocalScale) = (new(-.1f, -.013f, .004f), new(-61, 107, -36), new(10));
        for (var i = 0; i < count; i++)
        {
            // Cards go by turns to both sides of the middle. Five cards get the steps 0, 0, 1, -1,
            // 2, and so the angles 0, 0, -10, 10, -20.
            var step = i % 2 == 0 ? i / 2 : -(i / 2);
            var card = Card(1, cards);
            card.LocalPosition = new Vector3(.0005f, 0, .00005f) * step;
            card.LocalEulerAngles = new(0, 0, -10 * step);
        }
    }

    static void Lay(int[] cards, Transform place)
    {
        for (var i = 0; i < cards.Length; i++)
        {
            var card = Card(cards[i], place);
            // Centres the row on the place: five cards lie at .01, .005, 0, -.005 and -.01, a
            // single one at 0. The 2f keeps halves, so two cards lie at .0025 and -.0025.
            card.LocalPosition = new(.005f * ((cards.Length - 1) / 2f - i), 0, 0);
            card.LocalEulerAngles = new(0, -1, 0);
        }
    }

    /// <summary>
    /// Hangs a new card below the place, without keeping its world position, so callers set
    /// position and angles afterwards. The id must have a material card_{id} in the archives.
    /// </summary>
    static Transform Card(int id, Transform place)
    {
        var card = AssetManage.Instance.LoadSceneObject("KaPai")!;
        card.GetComponent<MeshRenderer>()!.SharedMaterials = [ArchiveTable.Find<Material>($"card_{id}")!];
        card.Transform.SetParent(place, keepWorld: false);
        return card.Transform;
    }
}
