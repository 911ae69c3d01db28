/*
 * Films a scene object with its own camera into a render texture, which a full-size RawImage child
 * displays. Setting Target, or Created, runs BuildContext; that first clears what was there
 * through ResetContext, then makes image and camera and takes the target in as a child. Drags and
 * the wheel, read by the base class, arrive in OnRotating, OnScaling and OnTurning and change the
 * target's transform. After a picture the camera raises Finished, and Capture then switches camera
 * and target off if the image is static.
 */
using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>Shows an object of the world in the interface, by a camera of its own, and lets the player turn and scale it.</summary>
public sealed class ObjectImage : SmartUIBehaviour
{
    /// <summary>How near and how far the camera sees, in units of the canvas.</summary>
    const float NearDistance = .01f, FarDistance = 1000;

    SceneObject? target;
    Camera? camera;
    bool isStatic, _isCaptured;

    /// <summary>The object; another one before it is destroyed.</summary>
    public SceneObject? Target
    {
        get => target;
        set
        {
            // The comparison lets the current target be set again: it is not destroyed, only the
            // context around it is built anew.
            if (target != value && target.IsAlive())
                target.DestroyNow();
            target = value;
            BuildContext();
        }
    }

    /// <summary>Counts from the next target on.</summary>
    public int Layer { get; set; }

    public bool EnableHorizontalRotation { get; set; }
    public bool EnableVerticalRotation { get; set; }

    /// <summary>Degrees for each unit that the pointer goes.</summary>
    public float RotationSpeed { get; set; } = 1;

    public bool EnableScaling { get; set; }
    public float ScalingSpeed { get; set; } = 1;
    public float MinScale { get; set; } = .1f;
    public float MaxScale { get; set; } = 10;
    public bool EnableTurning { get; set; }
    public float TuringSpeed { get; set; } = 1;

    public Vector3 CameraPosition
    {
        get;
        set
        {
            // The value is kept here as well, since the camera may not exist yet and BuildContext
            // gives it to the next one.
            field = value;
            camera?.Transform.LocalPosition = value;
        }
    } = new(0, 0, -2);

    public Vector3 CameraRotation
    {
        get;
        set
        {
            field = value;
            camera?.Transform.LocalEulerAngles = value;
        }
    }

    /// <summary>The first picture stays, and costs nothing more.</summary>
    public bool IsStatic
    {
        get => isStatic;
        set
        {
            isStatic = value;
            Capture();
        }
    }

    protected override void Created()
    {
        // With no target set, an only child placed under this object beforehand is adopted.
        if (target == null && Transform.ChildCount == 1)
            target = Transform.GetChild(0).SceneObject;
        BuildContext();
    }

    protected override void Destroyed() => ResetContext();

    protected override void OnRotating(Vector3 rotation) =>
        Turn(new Vector3(EnableVerticalRotation ? rotation.X : 0, EnableHorizontalRotation ? rotation.Y : 0, rotation.Z) * RotationSpeed);

    protected override void OnScaling(float scale)
    {
        // Works on the present scale, so steps multiply: at speed 1, a scale of 8 times 1.5 would
        // be 12 and is held at the default MaxScale of 10.
        if (EnableScaling && target.IsAlive())
            target.Transform.LocalScale = (target.Transform.LocalScale * scale * ScalingSpeed).Clamp(MinScale, MaxScale);
    }

    protected override void OnTurning(Vector3 angle)
    {
        if (EnableTurning)
            Turn(angle * TuringSpeed);
    }

    /// <summary>Turns the target about the axes of the world, whichever way it faces.</summary>
    void Turn(Vector3 angles)
    {
        if (angles != default && target.IsAlive())
            target.Transform.Rotation = Angles.ToRotation(angles) * target.Transform.Rotation;
    }

    void BuildContext()
    {
        ResetContext();
        if (!target.IsAlive())
            return;
        var picture = new RenderTexture(nameof(ObjectImage), 1, 1, samples: 4);
        var image = new SceneObject("Image", Transform, hasRect: true);
        image.Transform.LocalScale = Vector3.One;
        ((RectTransform)image.Transform).SetFullSize();
        var shown = image.AddComponent<RawImage>();
        (shown.Texture, shown.RaycastTarget) = (picture, true);

        camera = new SceneObject("Camera", Transform).AddComponent<Camera>();
        camera.Transform.LocalPosition = CameraPosition;
        camera.Transform.LocalEulerAngles = CameraRotation;
        camera.ClearColor = Color.Clear;
        // A mask with one bit, so that the camera sees nothing but the target's layer: layer 5
        // gives 32. SetLayer below must use the same number.
        camera.Layers = 1u << Layer;
        camera.Target = picture;
        // The distances are in canvas units, so they follow the world scale: at .5 the camera sees
        // from .005 to 500.
        camera.Near = NearDistance * Transform.WorldScale.X;
        camera.Far = FarDistance * Transform.WorldScale.X;
        camera.Finished += Rendered;

        target.Transform.SetParent(Transform);
        target.Transform.LocalPosition = default;
        target.SetLayer(Layer);
    }

    void ResetContext()
    {
        _isCaptured = false;
        if (camera is { } old)
        {
            old.Finished -= Rendered;
            old.Target?.Dispose();
            camera = null;
        }
        // When the object itself is going, only the camera's handler and texture are released;
        // children and target are left alone.
        if (SceneObject.IsDestroyed)
            return;
        // Taken out first, or the loop below would destroy the target along with the image and the
        // camera.
        if (target.IsAlive())
            target.Transform.SetParent(null, keepWorld: true);
        // The array is a copy, because destroying a child changes the list being walked.
        foreach (var child in SceneObject.GetChildren().ToArray())
            child.DestroyNow();
    }

    void Rendered()
    {
        _isCaptured = true;
        Capture();
    }

    void Capture()
    {
        // A static image must keep its camera running until one picture is finished, or it would
        // stay empty.
        if (camera == null || isStatic && !_isCaptured)
            return;
        camera.SceneObject.IsActive = !isStatic;
        target?.IsActive = !isStatic;
    }
}
