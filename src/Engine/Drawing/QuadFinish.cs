namespace Ginkgo;

/// <summary>What a quad asks of the shader beside its coloured picture; each does all that the ones before it do.</summary>
enum QuadFinish { Plain, Toned, Shaped }
