using Game.Data;

namespace Game.Hall;

/// <summary>A nest in the loft with what it holds: nothing, an egg that needs its time, or one that is ripe.</summary>
public sealed class HatchNest(SceneObject widget)
{
    const int KnocksToBurst = 3;

    long end;

    public PetMessage.MsgPetEgg? Egg { get; private set; }

    public bool IsRipe { get; private set; }

    PetEgg Shell => widget.Find<PetEgg>("Place/Egg")!;

    public void Show(PetMessage.MsgPetEgg? egg)
    {
        (Egg, IsRipe) = (egg, false);
        Shell.SceneObject.IsActive = egg != null;
        widget.Find("Time")!.GetComponent<Countdown>()?.Destroy();
        widget.SetImage("Lamp", egg == null ? "pets/lamp-off" : "pets/lamp-on");
        ShowButtons();
        if (egg == null)
            return;
        Shell.Show(egg.Quality);
        end = ServerTimeManager.GetServerUnixTime() + egg.LeftTime;
        Countdown.Start(widget.Find("Time")!, end, ShowTime, Ripen);
    }

    /// <summary>Shows a knock from inside; the last one breaks the shell.</summary>
    public void Knock(int number)
    {
        if (number < KnocksToBurst)
            Shell.Crack();
        else
            Shell.Burst(ViewPetTenGetPanel.GetEffect(Egg!.Quality));
    }

    void Ripen()
    {
        IsRipe = true;
        Shell.Open();
        ShowButtons();
    }

    void ShowButtons()
    {
        widget.SetActive("Add", Egg == null);
        widget.SetActive("Time", Egg != null && !IsRipe);
        widget.SetActive("Broke", IsRipe);
    }

    void ShowTime(long seconds)
    {
        widget.SetPlainText("Time/Value", Tool.TimeToString(seconds));
        DrawButtons.ShowPrice(widget.Find("Time/Accelerate")!, [Reward.Jewels(PriceOfSpeed)]);
    }

    /// <summary>What it takes to have the egg ripe at once.</summary>
    public int PriceOfSpeed => PetPrice.OfHurry(end - ServerTimeManager.GetServerUnixTime());
}
