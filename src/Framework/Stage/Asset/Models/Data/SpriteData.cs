using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>A sprite of an atlas.</summary>
public class SpriteData : ITable<SpriteData>
{
    public SpriteData() { }

    /// <summary>A copy of its own, which can be changed even if the other was read from a file.</summary>
    public SpriteData(SpriteData source) => Name = source.Name;

    public static TableSerializer<SpriteData> Serializer { get; } = new(table => new Read(table),
        Field.Of((SpriteData data) => data.Name));

    public virtual string? Name { get; set; }

    sealed class Read(TableView table) : SpriteData
    {
        public override string? Name { get => table.Text(0); set => throw new NotMutableException(); }
    }
}
