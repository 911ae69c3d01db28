/*
 * Shows the player's gold and pet coins, and one pet or an egg. Refresh chooses the pet when pets
 * or player change, and SetSeen learns whether the card is in view. Both end in ShowFigure, which
 * decides from the fields pet and isSeen alone, so either call may come first.
 */
namespace Game.Hall;

/// <summary>寵物: the pet that comes along, or the finest; an egg for whoever has none.</summary>
public sealed class PetMenuCard : MenuCard
{
    PetFigure? figure;
    PetMessage.MsgPet? pet;
    bool isSeen;

    public override int Module => 33;
    protected override string Screen => UIPath.UI_Pet;

    protected override void Created()
    {
        base.Created();
        PetManager.Listen(this, RefreshAt);
        PlayerManager.Listen(this, RefreshAt);
    }

    public override void SetSeen(bool isSeen)
    {
        // The menu calls this on every slip of the row, so a value that hasn't changed must not
        // touch the figure.
        if (this.isSeen == isSeen)
            return;
        this.isSeen = isSeen;
        ShowFigure();
    }

    protected override void Refresh()
    {
        var player = LocalPlayerData.player;
        SceneObject.SetPlainText("Gold/Value", Tool.NumberToUint(player?.Money ?? 0));
        SceneObject.SetPlainText("PetCoin/Value", Tool.NumberToUint(player?.PetCoin ?? 0));
        var pets = PetManager.GetPetList().OrderByDescending(pet => pet.Quality).ToArray();
        // Without a match for PetFightId the first of the sorted pets is taken, which has the
        // highest Quality; null remains only when there are no pets.
        pet = Array.Find(pets, pet => pet.Id == player?.PetFightId) ?? pets.FirstOrDefault();
        SceneObject.SetActive("PetInfo", pet != null);
        SceneObject.SetActive("PetEgg", pet == null);
        if (pet != null)
        {
            var growth = PetManager.GrowthOf(pet);
            SceneObject.SetText("PetInfo/Name", DataManager.Instance.PetTable[pet.TId].name);
            SceneObject.SetText("PetInfo/Lv", $"Lv.<color=#33f844><size=20>{pet.Level}</size></color>/{growth.TopLevel}");
            SceneObject.Find<Slider>("PetInfo/Slider")!.Value = growth.Share(pet.Level, pet.Exp);
        }
        ShowFigure();
    }

    /// <summary>The figure has a camera of its own, which works only while somebody sees it.</summary>
    void ShowFigure()
    {
        if (!isSeen || pet == null)
        {
            figure?.SceneObject.Destroy();
            // A field that still held the destroyed figure would keep the ??= below from making a
            // new one.
            figure = null;
            return;
        }
        figure ??= MenuFigure.Make<PetFigure>(SceneObject.Find("PetInfo/Place")!);
        figure.Show(DataManager.Instance.PetTable[pet.TId]);
    }
}
