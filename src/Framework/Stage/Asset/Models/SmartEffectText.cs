/*
 * Pairs EffectText with a handle class of its own; its members come from SmartText<EffectText>.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(EffectText))]
public class SmartEffectText(EffectText @object, Dispatcher dispatcher) : SmartText<EffectText>(@object, dispatcher)
{
    public new delegate SmartEffectText Factory(EffectText @object);
}
