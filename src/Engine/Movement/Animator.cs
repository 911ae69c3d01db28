namespace Ginkgo;

/// <summary>Plays clips one at a time and leads softly from one to the next.</summary>
public sealed class Animator : ClipPlayer
{
    ClipPose? current;
    string? trigger;
    double time;
    float fadeLength, fadeDone;

    /// <summary>The clip that plays by itself, from its start, each time the object is shown.</summary>
    public string Opening { get; set; } = "";

    /// <summary>The clip that follows by itself on every other one that has come to its end.</summary>
    public string Idle { get; set; } = "";

    public AnimatorState State =>
        current == null ? default : new(current.Clip.Name, current.Clip.Length, (float)(time / current.Clip.Length));

    /// <summary>Plays a clip at once, from its start or from a share of its length on; false if there is none of this name.</summary>
    public bool Play(string name, float share = 0) => CrossFade(name, 0, share);

    /// <summary>Leads from the present pose into a clip, for a share of the length of what plays now.</summary>
    public bool CrossFade(string name, float fade, float share = 0)
    {
        if (Find(name) is not { } clip)
            return false;
        (fadeLength, fadeDone) = (current == null ? 0 : fade * current.Clip.Length, 0);
        current = Lay(clip);
        time = share * clip.Length;
        if (fadeLength > 0)
            current.Remember();
        Evaluate();
        return true;
    }

    /// <summary>Plays the clip of this name in the next frame, unless the trigger is reset before.</summary>
    public void SetTrigger(string name) => trigger = name;

    public void ResetTrigger(string name)
    {
        if (trigger == name)
            trigger = null;
    }

    public override void Evaluate()
    {
        if (current == null)
            return;
        var share = fadeDone < fadeLength ? fadeDone / fadeLength : 1;
        current.Show(current.Clip.Within(time), share * share * (3 - 2 * share));
    }

    protected internal override void Advance(float seconds)
    {
        if (trigger is { } name)
        {
            trigger = null;
            Play(name);
            return;
        }
        time += seconds * Speed;
        fadeDone += seconds * Speed;
        if (Idle != "" && current is { Clip.Loops: false } && time >= current.Clip.Length)
            CrossFade(Idle, .25f / current.Clip.Length);
        else
            Evaluate();
    }

    protected internal override void Shown()
    {
        base.Shown();
        if (Opening != "")
            Play(Opening);
    }
}
