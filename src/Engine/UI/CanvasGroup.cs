namespace Ginkgo;

/// <summary>Fades a subtree as a whole and can take it out of the pointer's reach.</summary>
public sealed class CanvasGroup : Component
{
    float alpha = 1;
    bool interactable = true;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Transform.Canvas?.MarkRedrawn();
        }
    }

    /// <summary>Controls below react to the pointer; switched off, they look disabled.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            if (HasObject)
                SceneObject.Broadcast<Control>(static control => control.ShowState());
        }
    }

    /// <summary>Graphics below catch the pointer.</summary>
    public bool BlocksRaycasts { get; set; } = true;

    public bool IgnoresParents { get; set; }
}
