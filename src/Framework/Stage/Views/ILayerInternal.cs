namespace Quorvel.Stage.Core.Views;

interface ILayerInternal
{
    /// <summary>Its place among the layers.</summary>
    void SetIndex(int index);
}
