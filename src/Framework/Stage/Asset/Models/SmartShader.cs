/*
 * Wraps a ShaderProgram as a SmartObject and adds no members of its own.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(ShaderProgram))]
public sealed class SmartShader(ShaderProgram @object, Dispatcher dispatcher) : SmartObject<ShaderProgram>(@object, dispatcher);
