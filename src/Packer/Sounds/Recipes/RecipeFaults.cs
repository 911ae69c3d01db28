namespace Packer.Sounds;

/// <summary>What is wrong with one recipe. Reading goes on after each fault, so that one run names them all.</summary>
sealed class RecipeFaults(FaultList all)
{
    public int Count { get; private set; }

    public void Add(Line line, string sentence)
    {
        all.Add(line.File, line.Number, sentence);
        Count++;
    }

    public void Try(Line line, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException fault)
        {
            Add(line, fault.Message);
        }
    }
}
