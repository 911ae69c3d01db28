using Packer.Sounds;

namespace Packer.Tests.Sounds;

public sealed class MusicTests
{
    /// <summary>In seconds. Notes that only pass each other rub nobody.</summary>
    const double Passing = .1;

    static readonly string recipes = Path.Combine(AppContext.BaseDirectory, "../../../../assets/sounds");

    /// <summary>Nothing sounds as sour, be it within a chord or between a tune and what goes with it.</summary>
    [Fact]
    public void No_notes_of_the_music_lie_a_minor_ninth_apart()
    {
        var faults = new RecipeFaults(new());
        var orchestra = Orchestra.Read(Line.ReadAll(Path.Combine(recipes, "instruments.txt")), faults);
        var pieces = Directory.GetFiles(recipes, "*.txt").Where(file => Path.GetFileName(file) is not ("instruments.txt" or "voices.txt"))
            .Select(file => RecipeReader.Read(Path.GetFileNameWithoutExtension(file), Line.ReadAll(file), orchestra, faults))
            .Where(recipe => recipe.IsMusic).ToArray();
        Assert.NotEmpty(pieces);
        Assert.Empty(
            from piece in pieces
            let notes = piece.Parts.Where(part => part.Instrument is not MovingAir).SelectMany(part => part.Notes).ToArray()
            from low in notes
            from high in notes
            where high.SlideTo - low.SlideTo == 13 && Math.Min(low.End, high.End) - Math.Max(low.Start, high.Start) > Passing
            select $"{piece.Name} after {Math.Max(low.Start, high.Start):F1} s");
        Assert.Equal(0, faults.Count);
    }
}
