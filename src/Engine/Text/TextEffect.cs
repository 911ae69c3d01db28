namespace Ginkgo;

/// <summary>An effect of a text that can be switched off, and keeps its settings until it is switched on again.</summary>
public abstract class TextEffect<T>(T settings) where T : struct
{
    T kept = settings;

    /// <summary>What the text shows now; none while the effect is off.</summary>
    protected abstract T? Shown { get; set; }

    protected bool IsUsed
    {
        get => Shown is not null;
        set
        {
            if (value)
                Shown ??= kept;
            else
                (kept, Shown) = (Settings, null);
        }
    }

    protected T Settings
    {
        get => Shown ?? kept;
        set
        {
            if (IsUsed)
                Shown = value;
            else
                kept = value;
        }
    }
}
