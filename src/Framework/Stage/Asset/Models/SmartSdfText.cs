using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>The same for words that stand in the world.</summary>
[SmartObject(typeof(SdfText))]
public class SmartSdfText(SdfText @object, Dispatcher dispatcher) : SmartSdfTextUI(@object, dispatcher);
