/*
 * Wraps a Texture2D; the generic base gives Object that type without a cast.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Texture2D))]
public sealed class SmartTexture2D(Texture2D @object, Dispatcher dispatcher) : SmartTexture<Texture2D>(@object, dispatcher);
