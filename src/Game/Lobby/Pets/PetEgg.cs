namespace Game.Hall;

/// <summary>An egg that somebody is in: it drops down, trembles, cracks in three steps, and bursts.</summary>
public sealed class PetEgg : Component
{
    const int Opened = 3, Finest = 5;

    string shell = "";
    int step;

    /// <summary>
    /// Shows the whole egg of a rank; one that only a newer server knows looks like the finest.
    /// Another house may have shells that aren't painted here.
    /// </summary>
    public void Show(int quality)
    {
        var rank = Math.Clamp(quality, 1, Finest);
        shell = DataManager.Instance.PetQualityTable.GetValueOrDefault(quality)?.mat ?? "";
        if (AssetManage.Instance.GetSprite(shell) == null)
            shell = $"pets/egg-{rank}";
        SceneObject.IsActive = true;
        SceneObject.SetImage("Body/Egg", shell);
        SceneObject.SetImage("Shell/Egg", shell);
        SceneObject.SetImage("Glow", $"eggs/glow-{rank}");
        foreach (var part in (string[])["Glow", "Shell", "Body/Crack"])
            SceneObject.SetActive(part, false);
        SceneObject.SetActive("Body", true);
        step = 0;
    }

    /// <summary>Lets the egg drop from above. The light behind it says whether it is worth watching.</summary>
    public void Fall(bool isFine)
    {
        SceneObject.SetImage("Trail", isFine ? "eggs/ray-3" : "eggs/ray-2");
        GetComponent<Animator>()!.Play("Fall");
    }

    /// <summary>Shows that somebody looks out, at once.</summary>
    public void Open()
    {
        step = Opened;
        ShowStep();
    }

    /// <summary>The next crack.</summary>
    public void Crack()
    {
        step = Math.Min(step + 1, Opened);
        ShowStep();
        GetComponent<Animator>()!.Play("Shake");
    }

    /// <summary>Only the lower shell is left, and the light.</summary>
    /// <param name="light">The template of the light.</param>
    public void Burst(string light)
    {
        foreach (var part in (string[])["Glow", "Body"])
            SceneObject.SetActive(part, false);
        SceneObject.SetActive("Shell", true);
        AssetManage.Instance.LoadSceneObject(light, Transform.Find("Out"));
        AssetManage.Instance.LoadSceneObject("DANKE", Transform.Find("Out"));
    }

    void ShowStep()
    {
        SceneObject.SetActive("Glow", true);
        SceneObject.SetActive("Body/Crack", step < Opened);
        SceneObject.SetImage("Body/Crack", $"eggs/crack-{step}");
        SceneObject.SetImage("Body/Egg", step < Opened ? shell : $"{shell}-open");
    }
}
