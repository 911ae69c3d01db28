using System.Collections;
using Game.Data;

namespace Game.Fight;

/// <summary>Shows in the result what the pet that went along has learned. What a grown one can't use goes to the purse.</summary>
sealed class PetRow(SceneObject row, PetGrowth growth)
{
    /// <summary>Steps in which the bar of a level fills.</summary>
    const int Steps = 20;

    /// <summary>Lets the pet grow, in the player's own record too.</summary>
    public void Show(PetMessage.MsgPet pet, long earned)
    {
        var way = growth.Way(pet.Level, pet.Exp, earned).ToList();
        var kind = DataManager.Instance.PetTable.GetValueOrDefault(pet.TId);
        row.SetImage("Item/Icon", kind?.icon ?? "");
        row.SetImage("Item/Ground", $"q_bg_{kind?.quality + 1}");
        row.SetImage("Item/Frame", $"q_normal_{kind?.quality + 1}");
        row.SetText("Lv", $"Lv.{pet.Level}");
        row.SetActive("LvUp", way.Count > 1);
        row.SetText("LvUp", $"+{way.Count - 1}");
        row.SetText("Exp/ExpAdd", $"+{Tool.NumberToUint(earned)}");
        var (level, exp, left) = growth.Learn(pet.Level, pet.Exp, earned);
        if (growth.IsGrown(pet.Level))
            ShowGrown(left);
        else
            FrameSequence.Play(row, Grow(way, left));
        (pet.Level, pet.Exp) = (level, exp);
    }

    IEnumerator Grow(IReadOnlyList<(int Level, long From, long To)> way, long left)
    {
        var bar = row.Find<Slider>("Slider")!;
        foreach (var (level, from, to) in way)
        {
            row.SetText("Lv", $"Lv.{level}");
            if (growth.IsGrown(level))
            {
                ShowGrown(left);
                yield break;
            }
            foreach (var share in FrameSequence.Shares(Steps))
            {
                bar.Value = growth.Share(level, from + (long)((to - from) * (double)share));
                yield return null;
            }
        }
    }

    void ShowGrown(long left)
    {
        row.Find<Slider>("Slider")!.Value = 1;
        row.SetActive("Slider/Max", true);
        row.SetActive("LvUp", false);
        row.SetActive("Exp", false);
        row.SetActive("ItemArray", left > 0);
        row.SetText("ItemArray/Item/Number", $"+{Tool.NumberToUint(left)}");
    }
}
