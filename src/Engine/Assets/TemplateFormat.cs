/*
 * Writes the nodes of a template one after another and reads them back in the same order of
 * fields. Counts stand before nodes, components and members, so that Read can size its arrays at
 * once. ValueFormat takes care of the member values. No field is marked, so Write and Read must
 * change together.
 */
namespace Ginkgo;

/// <summary>How templates lie in archives.</summary>
public static class TemplateFormat
{
    public static byte[] Write(IReadOnlyList<TemplateNode> nodes)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);

        writer.Write7BitEncodedInt(nodes.Count);
        foreach (var node in nodes)
        {
            writer.Write(node.Name);
            // Moved up by one so that the root's -1 is stored as 0, in a single byte.
            writer.Write7BitEncodedInt(node.Parent + 1);
            writer.Write(node.IsHidden);
            writer.Write((byte)node.Layer);
            writer.Write7BitEncodedInt(node.Components.Count);
            foreach (var component in node.Components)
            {
                writer.Write(component.Class);
                writer.Write7BitEncodedInt(component.Members.Count);
                foreach (var member in component.Members)
                {
                    writer.Write(member.Name);
                    ValueFormat.Write(writer, member.Value);
                }
            }
        }
        return stream.ToArray();
    }

    public static TemplateNode[] Read(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        var nodes = new TemplateNode[reader.Read7BitEncodedInt()];
        for (var i = 0; i < nodes.Length; i++)
        {
            var name = reader.ReadString();
            var parent = reader.Read7BitEncodedInt() - 1;
            // Only the first node may lack a parent, and each other one must name an earlier node.
            // For node 2, parents 0 and 1 pass, while -1 and 2 throw. TemplateBuilder relies on
            // this to make the objects in one pass.
            if (parent >= i || parent < 0 != (i == 0))
                throw new InvalidDataException("a node comes before its parent");
            // The arguments are read from left to right, which has to match the order in Write.
            nodes[i] = new(name, parent, reader.ReadBoolean(), reader.ReadByte(), ReadComponents());
        }
        return nodes;

        TemplateComponent[] ReadComponents()
        {
            var components = new TemplateComponent[reader.Read7BitEncodedInt()];
            for (var i = 0; i < components.Length; i++)
            {
                var type = reader.ReadString();
                var members = new TemplateMember[reader.Read7BitEncodedInt()];
                for (var k = 0; k < members.Length; k++)
                    members[k] = new(reader.ReadString(), ValueFormat.Read(reader));
                components[i] = new(type, members);
            }
            return components;
        }
    }
}
