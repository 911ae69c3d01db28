using System.Xml;
using System.Xml.Linq;

namespace Packer;

/// <summary>Reads XML files so that every fault in them can name its line.</summary>
public static class Source
{
    public static XElement? Read(string file, FaultList faults)
    {
        try
        {
            var document = XDocument.Load(file, LoadOptions.SetLineInfo);
            document.AddAnnotation(file);
            return document.Root;
        }
        catch (XmlException exception)
        {
            faults.Add(file, exception.LineNumber, exception.Message);
            return null;
        }
    }

    /// <summary>Notes a fault at an element or attribute of such a file.</summary>
    public static void Add(this FaultList faults, XObject place, string sentence) =>
        faults.Add(place.Document!.Annotation<string>()!, ((IXmlLineInfo)place).LineNumber, sentence);
}
