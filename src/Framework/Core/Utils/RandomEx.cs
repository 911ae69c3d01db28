namespace Quorvel.Core.Utils;

public static class RandomEx
{
    /// <summary>A text whose characters are drawn one by one from the places of the charset.</summary>
    public static string NextString(this System.Random random, int length, string charset) =>
        string.Create(length, (random, charset), static (text, from) =>
        {
            foreach (ref var character in text)
                character = from.charset[from.random.Next(from.charset.Length)];
        });
}
