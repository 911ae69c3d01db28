using Ginkgo;
using Quorvel.Core.Tasks;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>A handle on a button, which from then on takes no second press for half a second after each.</summary>
[SmartObject(typeof(Button))]
public class SmartButton : SmartComponent<Button>
{
    static readonly TimeSpan rest = TimeSpan.FromMilliseconds(500);

    bool isSetMeanwhile;

    public SmartButton(Button @object, Dispatcher dispatcher) : base(@object, dispatcher) => @object.OnClick.Add(Guard);

    public new delegate SmartButton Factory(Button @object);

    public ClickEvent OnClick { get => Ensure(() => Object.OnClick); set => Ensure(() => Object.OnClick = value); }

    public bool Interactable
    {
        get => Ensure(() => Object.Interactable);
        set => Ensure(() =>
        {
            isSetMeanwhile = true;
            Object.Interactable = value;
        });
    }

    public bool enabled { get => Ensure(() => Object.Enabled); set => Ensure(() => Object.Enabled = value); }

    public Transition Transition { set => Ensure(() => Object.Transition = value); }

    void Guard()
    {
        Object.Interactable = isSetMeanwhile = false;
        Scene.Current.Input.Selected = Object.SceneObject;
        EnableButtonAfterDelay().Begin();
    }

    /// <summary>Whoever has switched the button on or off since then knows better.</summary>
    async Task EnableButtonAfterDelay()
    {
        await Task.Delay(rest, Application.Clock);
        if (!isSetMeanwhile && !Object.IsDestroyed)
            Object.Interactable = true;
    }
}
