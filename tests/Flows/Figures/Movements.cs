/*
 * Shows one frozen figure for each animation clip. PeopleSheet asks for places 0 to 51 and Show
 * takes the clip of that number, so a list longer than 52 needs a larger grid.
 */
using System.Numerics;
using Game.General;
using Ginkgo;
using static Game.Data.Gender;

namespace Flows;

/// <summary>Everything that people can do, each clip in its middle: women first, then men.</summary>
public sealed class Movements() : PeopleSheet(columns: 13, rows: 4)
{
    const string Colors = """{"Color_Hair":"3A2831FF"}""";

    static readonly (int Sex, string Clip)[] clips =
        [.. new[] { Woman, Man }.SelectMany(sex => RoleAnimControll.AllNames(sex).Select(clip => (sex, clip)))];

    protected override void Show(int number, Vector3 place)
    {
        // Places past the last clip stay empty.
        if (number >= clips.Length)
            return;
        var figure = Bring(clips[number].Sex, place);
        figure.RefreshModelData(Colors);
        figure.RefreshClothData(Colors, null, ModelContainer.FigureLayer);
        figure.Role!.Transform.LocalEulerAngles = new(0, -20, 0);
        var animator = figure.Role.GetComponent<Animator>()!;
        animator.Play(clips[number].Clip, .5f);
        // Speed 0 holds the pose that Play has just set, halfway through the clip.
        animator.Speed = 0;
    }
}
