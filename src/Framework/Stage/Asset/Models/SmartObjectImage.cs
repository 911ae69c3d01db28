/*
 * Chooses the scene object that an object image shows, and the position and rotation of its
 * camera, from any thread by way of the main thread.
 */
using System.Numerics;
using Quorvel.Core.Threading;
using Quorvel.Stage.Core.UIComponent;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(ObjectImage))]
public class SmartObjectImage(ObjectImage @object, Dispatcher dispatcher) : SmartComponent<ObjectImage>(@object, dispatcher)
{
    /// <summary>
    /// Reading gives null if there is no target, but setting needs a handle.
    /// </summary>
    public SmartSceneObject? Target
    {
        get => Ensure(() => Object.Target).ToSmart();
        set => Ensure(() => Object.Target = value!.Object);
    }

    public Vector3 CameraPosition { get => Ensure(() => Object.CameraPosition); set => Ensure(() => Object.CameraPosition = value); }

    public Vector3 CameraRotation { get => Ensure(() => Object.CameraRotation); set => Ensure(() => Object.CameraRotation = value); }
}
