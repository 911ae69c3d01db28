namespace Packer.Figures.Pets;

/// <summary>A kind of pet: how it is made, and what it does while it waits.</summary>
/// <param name="SitsHigh">On its owner's shoulder, where it throws no shadow.</param>
public sealed record Pet(Func<float, Creature> Make, Action<Gait> Move, bool SitsHigh = false);
