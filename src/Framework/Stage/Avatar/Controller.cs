/*
 * Holds a slider's value and the bindings through which it shapes bones. A change is stored first
 * and then passed to the avatar's manager with the bindings concerned, because their entries read
 * the value and the switches back from here. Mode follows the value to either end and can also
 * drive it there.
 */
using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>A slider from 0 to 100 that shapes some bones.</summary>
public sealed class Controller(AvatarController avatarController, string name)
{
    readonly List<TransformController> boneControllers = [];
    bool isEnabled = true;
    float value = 50;
    Mode mode = Mode.View;

    public AvatarController AvatarController => avatarController;
    public string Name { get; set; } = name;
    public float DefaultValue { get; set; } = 50;
    /// <summary>
    /// A copy, so bindings may be removed while a caller loops over it.
    /// </summary>
    public IReadOnlyList<TransformController> BoneControllers => [.. boneControllers];

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            avatarController.Manager.Update(boneControllers, UpdateHints.ToggledEnable);
        }
    }

    /// <summary>
    /// Callers keep to the range, as nothing is clamped: an entry from 0 to 2 gives 3 at a value of
    /// 150.
    /// </summary>
    public float Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            this.value = value;
            // Only the exact ends count: 99.9 is still View.
            mode = value switch { 100 => Mode.Max, 0 => Mode.Min, _ => Mode.View };
            avatarController.Manager.Update(boneControllers, UpdateHints.UpdatedChange);
        }
    }

    public Mode Mode
    {
        get => mode;
        set
        {
            if (mode == value)
                return;
            // Checked before anything changes, so a bad value leaves the slider as it was.
            if (!Enum.IsDefined(value))
                throw new ArgumentOutOfRangeException(nameof(value), value, null);
            // View leaves the value where it is.
            if (value != Mode.View)
                Value = value == Mode.Min ? 0 : 100;
            // Needed even after Value has set the mode: with the value at 0 and the mode at View,
            // setting Min finds the value unchanged, and the setter of Value returns early.
            mode = value;
        }
    }

    /// <summary>Binds the slider to a bone; the new binding changes nothing until its entries are switched on.</summary>
    public TransformController Add(Transform bone)
    {
        // The manager supplies the handler for this bone, and the handler makes the binding.
        var made = avatarController.Manager.Get(bone).CreateTransformController(this);
        boneControllers.Add(made);
        return made;
    }

    public void Remove(TransformController boneController)
    {
        // Switched off while its handler still has it, since an entry of a binding that is off
        // counts as no change.
        boneController.IsEnabled = false;
        boneController.Handler.RemoveTransformController(boneController);
        boneControllers.Remove(boneController);
    }

    /// <summary>
    /// Makes the present value the default; SetToDefault goes the other way and updates the bones
    /// through Value.
    /// </summary>
    public void SetDefault() => DefaultValue = Value;

    public void SetToDefault() => Value = DefaultValue;
}
