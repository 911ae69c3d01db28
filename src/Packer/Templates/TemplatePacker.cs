/*
 * Reads the template files of a folder once, when it is constructed, and then packs either those
 * of the boot feature or all the others. Templates are kept by name, and the folder of each gives
 * the first part of its path. Pack hands them one by one to a shared TreeBuilder and on to
 * TemplateCompiler, and does so only while its result is enumerated, so faults in them turn up
 * then.
 */
namespace Packer;

/// <summary>Packs the templates of assets/templates, one XML file each, in the folders of their features.</summary>
public sealed class TemplatePacker
{
    /// <summary>The feature whose templates show before any download.</summary>
    const string BootFeature = "boot";

    readonly StyleSheet styles;
    readonly Dictionary<string, Pattern> templates = [];

    /// <summary>The folder of each template.</summary>
    readonly Dictionary<string, string> features = [];

    public TemplatePacker(string folder, StyleSheet styles, FaultList faults)
    {
        this.styles = styles;
        // Files are parsed in parallel but taken in ordinal order, so the same files give the same
        // order on every machine.
        var files = Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        foreach (var (file, root) in files.AsParallel().AsOrdered().Select(file => (file, Source.Read(file, faults))))
        {
            // Source.Read has already noted the fault.
            if (root == null)
                continue;
            var names = $"{root.Attribute("name")?.Value} {root.Attribute("also")?.Value}"
                .Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (names.Length == 0)
                faults.Add(root, "a template needs a name");
            foreach (var name in names)
            {
                features[name] = Path.GetRelativePath(folder, Path.GetDirectoryName(file)!).Replace('\\', '/');
                if (!templates.TryAdd(name, new(name, root)))
                    faults.Add(root, $"there is already a template \"{name}\"");
            }
        }
    }

    public IEnumerable<string> Paths => templates.Keys.Select(PathOf);

    public IEnumerable<PackedAsset> Pack(ValueReader reader, PictureTable pictures, bool isForBoot)
    {
        var builder = new TreeBuilder(styles.Controls, templates, styles, reader.Faults);
        // The first comparison gives a bool, which is compared with isForBoot. The folder must be
        // exactly "boot": "boot/intro" counts as not for boot.
        return templates.Values.Where(template => features[template.Name] == BootFeature == isForBoot)
            .SelectMany(template => TemplateCompiler.Compile(PathOf(template.Name), builder.Build(template), reader, pictures));
    }

    string PathOf(string template) => $"{features[template]}/{template}";
}
