namespace Game;

/// <summary>Lets the camera on the same object look wider or closer.</summary>
public sealed class TweenCameraFieldView : FrameMovement
{
    Camera camera = null!;
    float startView, endView;

    public void Tween(float end, int fram, int waitFrame, Action? callback)
    {
        camera = GetComponent<Camera>()!;
        (startView, endView) = (camera.FieldOfView, end);
        Begin(fram, waitFrame, callback);
    }

    protected override void Show(float share) => camera.FieldOfView = float.Lerp(startView, endView, share);
}
