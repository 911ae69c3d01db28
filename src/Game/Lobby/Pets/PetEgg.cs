namespace Game.Hall;

/// <summary>An egg that somebody is in: it drops down, trembles, cracks in three steps, and bursts.</summary>
public sealed class PetEgg : Component
{
    const int Opened = 3;

    string shell = "";
    int step;

    /// <summary>Shows the whole egg of a rank.</summary>
    public void Show(int quality)
    {
        shell = DataManager.Instance.PetQualityTable[quality].mat;
        SceneObject.IsActive = true;
        IL_UIBase.SetImage(SceneObject, "Body/Egg", shell);
        IL_UIBase.SetImage(SceneObject, "Shell/Egg", shell);
        IL_UIBase.SetImage(SceneObject, "Glow", $"eggs/glow-{quality}");
        foreach (var part in (string[])["Glow", "Shell", "Body/Crack"])
            IL_UIBase.SetActive(SceneObject, part, false);
        IL_UIBase.SetActive(SceneObject, "Body", true);
        step = 0;
    }

    /// <summary>Lets the egg drop from above. The light behind it says whether it is worth watching.</summary>
    public void Fall(bool isFine)
    {
        IL_UIBase.SetImage(SceneObject, "Trail", isFine ? "eggs/ray-3" : "eggs/ray-2");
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
            IL_UIBase.SetActive(SceneObject, part, false);
        IL_UIBase.SetActive(SceneObject, "Shell", true);
        AssetManage.Instance.LoadSceneObject(light, Transform.Find("Out"));
        AssetManage.Instance.LoadSceneObject("DANKE", Transform.Find("Out"));
    }

    void ShowStep()
    {
        IL_UIBase.SetActive(SceneObject, "Glow", true);
        IL_UIBase.SetActive(SceneObject, "Body/Crack", step < Opened);
        IL_UIBase.SetImage(SceneObject, "Body/Crack", $"eggs/crack-{step}");
        IL_UIBase.SetImage(SceneObject, "Body/Egg", step < Opened ? shell : $"{shell}-open");
    }
}
