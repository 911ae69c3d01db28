/*
 * Converts points between screen and world and sets the camera's target texture, all through the
 * inherited Ensure.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Camera))]
public sealed class SmartCamera(Camera @object, Dispatcher dispatcher) : SmartComponent<Camera>(@object, dispatcher)
{
    public Vector3 WorldToScreenPoint(Vector3 position) => Ensure(() => Object.ToScreen(position));

    /// <summary>
    /// ToWorld takes Z apart from the point: (10, 20, 5) is passed as (10, 20) and 5.
    /// </summary>
    public Vector3 ScreenToWorldPoint(Vector3 position) => Ensure(() => Object.ToWorld(new(position.X, position.Y), position.Z));

    public RenderTexture? TargetTexture { get => Ensure(() => Object.Target); set => Ensure(() => Object.Target = value); }
}
