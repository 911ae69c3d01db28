namespace Packer.Sounds;

/// <summary>Turns notes into sound. Each family of instruments is one class; its settings make the instrument.</summary>
abstract class Instrument
{
    /// <summary>Plays a note as mono samples, beginning with its attack.</summary>
    public abstract float[] Play(Note note, Dice dice);

    /// <summary>Plays notes that hang together, see <see cref="Joins"/>.</summary>
    public virtual float[] Play(IReadOnlyList<Note> phrase, Dice dice) => Play(phrase[0], dice);

    /// <summary>Whether the next note is played without a new start, as in one breath.</summary>
    public virtual bool Joins(Note note, Note next) => false;
}
