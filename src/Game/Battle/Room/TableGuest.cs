using System.Numerics;
using Game.General;
using Quorvel.Core.Tasks;

namespace Game.Fight;

/// <summary>Somebody who sits at the table: their figure, and the cards in both of its hands.</summary>
public sealed class TableGuest : IDisposable
{
    const string Arms = "Bip001_ctrl/Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1";

    /// <summary>After a play: by then the hand has laid the cards down.</summary>
    public const float PlayTime = .7f;

    /// <summary>After the dealing: by then the hand has reached the cards.</summary>
    public const float TakeTime = .55f;

    readonly ModelContainer figure;
    readonly CardFan held, played;
    readonly Transform head;
    Ginkgo.Timer? laying;

    public TableGuest(MsgDataMessage.MsgPlayerInfo player, Transform place)
    {
        var container = AssetManage.Instance.LoadSceneObject("RoleContainer")
            ?? throw new InvalidDataException("no archive holds a place for a figure");
        container.Name = player.PlayerId;
        container.Transform.Find("RoleTrans")!.LocalScale = new(1.4f);
        figure = new(container, Vector3.Zero, isNeedCamera: false) { IsFar = true };
        container.Transform.SetParent(place);
        figure.ChangeRole(player.CreateRoleId, sit: true);
        figure.Role!.Transform.LocalScale = new(.2f);
        Dress(player);
        head = Body.FindDescendant("Bip001 Head")!;
        held = new(Hand("L"), new(-.1f, -.013f, .004f), new(-61, 107, -36));
        played = new(Hand("R"), new(-.069f, -.003f, .002f), new(-141.73f, 546.438f, -72.20099f));
    }

    public ModelContainer Figure => figure;

    /// <summary>Where others see the guest's eyes.</summary>
    public Vector3 Face => head.Position + head.Up * (.08f * head.WorldScale.Y);

    /// <summary>Where the guest's own cards are.</summary>
    public Vector3 Cards => held.Place;

    /// <summary>Turns eyes and head to something; null leaves them to what the guest does.</summary>
    public void LookAt(Func<Vector3>? place) => figure.Role!.GetComponent<Attention>()?.Target = place;

    /// <summary>How many cards are in the left hand.</summary>
    public int Held => held.Count;

    Transform Body => figure.Role!.Transform;

    public void Act(AnimType clip, bool isStayStandby = true) => figure.RoleAnim!.RandomPlay(clip, isStayStandby).Begin();

    public void Hold(int cards) => held.Show(cards);

    public void TakeUp(int cards)
    {
        Act(AnimType.Sit_TakeCard);
        Body.After(TakeTime, () => held.Show(cards));
    }

    /// <summary>Takes the backs of the cards that the game is played with.</summary>
    public void TakeSet()
    {
        held.Refresh();
        played.Refresh();
    }

    /// <summary>Where the cards are that the guest is about to lay down.</summary>
    public Vector3 PlayingHand => played.Place;

    /// <summary>Takes some cards from the left hand into the right one, until they lie on the table.</summary>
    public void Play(int cards, int left)
    {
        held.Show(left);
        played.Show(cards);
        laying?.Cancel();
        laying = Body.After(PlayTime, () => played.Show(0));
    }

    public void Dispose() => figure.Dispose();

    /// <summary>A guest whose looks can't be read sits there in the clothes that everybody has.</summary>
    void Dress(MsgDataMessage.MsgPlayerInfo player)
    {
        try
        {
            Dress(player.CreateRoleModelData, ClothDataConvert.ConvertTo(player.CreateRoleClothing));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            Dress("", null);
        }
        if (player.PetFightTId != 0 && DataManager.Instance.PetTable.TryGetValue((int)player.PetFightTId, out var pet))
            figure.SetPetModel(pet, ispaiju: true, ModelContainer.FigureLayer);
    }

    void Dress(string shape, ClothMsg[]? clothes)
    {
        figure.RefreshModelData(shape);
        figure.RefreshClothData(shape, clothes, ModelContainer.FigureLayer);
    }

    Transform Hand(string side) =>
        Body.Find($"{Arms}/Bip001 {side} Clavicle/Bip001 {side} UpperArm/Bip001 {side} Forearm/Bip001 {side} Hand/Bip001 {side} Hand_ctrl/GD_Hand_{side}")!;
}
