namespace Quorvel.Stage.Core.Tweens;

/// <summary>How a movement gathers and loses speed.</summary>
public interface IEasing
{
    /// <summary>The share of the way that is done after a share of the time.</summary>
    float Process(float x);
}
