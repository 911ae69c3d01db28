using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>The sliders that shape a figure's face and body. Their changes take effect at once; nothing runs each frame.</summary>
public sealed class AvatarController : Component
{
    readonly List<Controller> controllers = [];
    SceneObject? avatar;
    bool isEnabled = true;

    public TransformManager Manager { get; } = new("_ctrl");

    /// <summary>The figure. Its bones are taken to rest in the pose that they have when it is set.</summary>
    [NotCopied]
    public SceneObject? Avatar
    {
        get => avatar;
        set
        {
            if (avatar == value)
                return;
            avatar = value;
            Manager.Root = value?.Transform;
        }
    }

    [NotCopied]
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            foreach (var controller in controllers.Where(controller => controller.IsEnabled))
                Manager.Update(controller.BoneControllers, UpdateHints.ToggledEnable);
        }
    }

    public IReadOnlyList<Controller> Controllers => [.. controllers];

    public Controller GetController(string name) =>
        controllers.Find(controller => controller.Name == name) ?? throw new InvalidOperationException($"{Name} has no slider \"{name}\"");

    public Controller AddController()
    {
        var controller = new Controller(this, $"Controller {controllers.Count + 1}");
        controllers.Add(controller);
        return controller;
    }

    public void Remove(Controller controller)
    {
        controller.IsEnabled = false;
        controllers.Remove(controller);
    }

    public void SetToDefault() => controllers.ForEach(controller => controller.SetToDefault());
}
