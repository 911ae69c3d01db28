using System.Collections;
namespace Game.Fight;

/// <summary>Writes by how much the base score has grown, one digit after the other.</summary>
sealed class Multiplier(SceneObject item)
{
    const float TimeBetweenDigits = .2f;

    public IEnumerator Show(double value)
    {
        var row = item.Transform.Parent!;
        foreach (var digit in row.Children.ToArray().Skip(1))
            digit.SceneObject.Destroy();
        foreach (var character in value.ToString(value >= 10 ? "0" : "0.0"))
        {
            var digit = item.Clone(row);
            digit.SetText("", $"{character}");
            digit.IsActive = true;
            yield return Wait.Seconds(TimeBetweenDigits);
        }
    }
}
