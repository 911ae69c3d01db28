namespace Practice.Accounts;

/// <summary>The pets in a player's yard.</summary>
public sealed class HeldPets
{
    public long LastNumber { get; set; }
    public List<HeldPet> All { get; set; } = [];

    /// <summary>Every kind that has ever lived here.</summary>
    public SortedSet<int> Kinds { get; set; } = [];

    public HeldPet? Find(long id) => All.Find(pet => pet.Id == id);

    public HeldPet Add(HeldPet pet)
    {
        pet.Id = ++LastNumber;
        All.Add(pet);
        Kinds.Add(pet.Kind);
        return pet;
    }
}
