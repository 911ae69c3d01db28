using System.Diagnostics;
using Game;
using Ginkgo;
using static Game.Data.Gender;

namespace Benchmarks;

/// <summary>
/// What figures cost the processor where it does a graphics card's work: in full quality, and in the thrifty way for such players.
/// It counts processor time, so that it can be read on a busy machine, too.
/// </summary>
static class FigureCosts
{
    const int Frames = 40;

    public static void Compare()
    {
        Console.WriteLine($"{"",-12} full quality   thrifty   share");
        Compare("table", () => new FigureFrames { Moves = true });
        foreach (var (name, screen) in new[] { ("lobby", "UIMainInterface"), ("dressing", "UIFabriMain"), ("yard", "UIPetPanel") })
            Compare(name, () => new Screen(screen));
    }

    static void Compare(string name, Func<WindowFrames> make)
    {
        var full = Measure(make(), isThrifty: false);
        var thrifty = Measure(make(), isThrifty: true);
        Console.WriteLine(FormattableString.Invariant($"{name,-12} {full,9:f0} ms {thrifty,6:f0} ms {thrifty / full,7:f2}"));
    }

    /// <summary>The median of a frame's processor time in milliseconds.</summary>
    static double Measure(WindowFrames window, bool isThrifty)
    {
        window.IsThrifty = isThrifty;
        window.Open();
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var before = Process.GetCurrentProcess().TotalProcessorTime;
            window.Draw();
            times[i] = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalMilliseconds;
        }
        window.Close();
        return times.Order().ElementAt(Frames / 2);
    }

    /// <summary>A screen in which a single figure or pet moves.</summary>
    sealed class Screen(string template) : ScreenFrames
    {
        protected override void OpenScreen()
        {
            var figure = new PlayerMessage.MsgRole { Id = Woman, LastTime = -1 };
            LocalPlayerData.player = new()
            {
                Id = "own", Name = "銀杏茶客", Lv = 21, Money = 12_860_000, CreateRoleId = Woman, MsgRole = figure, Ioc = "2", PetFightTId = 1,
            };
            RoleManager.myRoleList[2] = figure;
            var screen = AssetManage.Instance.LoadSceneObject(template)!;
            if (screen.Find("Panel/RolePanel/Role/RoleImage") is { } yard)
                ShowPet(screen.Find("Panel")!, yard.GetComponent<PetFigure>()!);
        }

        /// <summary>The yard hides what tells of the chosen pet from players without any.</summary>
        void ShowPet(SceneObject panel, PetFigure pet)
        {
            Move();
            foreach (var part in panel.Transform.Children)
                part.SceneObject.IsActive = part.Name != "HintText";
            pet.Show(DataManager.Instance.PetTable.Values.First());
        }
    }
}
