namespace Packer.Figures.Pets;

/// <summary>A kind of pet: how it is made, and what it does while it waits.</summary>
public sealed record Pet(Func<Creature> Make, Action<Gait> Move);
