using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Game;
using Ginkgo;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Practice.Accounts;

namespace GameTests;

/// <summary>Rules of the house that no compiler checks.</summary>
public sealed partial class SourceTests
{
    /// <summary>The first folder that fits decides; two classes of one name have a last part of their own.</summary>
    static readonly (string Folder, string Namespace)[] namespaces =
    [
        ("src/Game/Lobby/Rankings/RankingData.cs", "Game.MainPage"),
        ("src/Rules/", "Game.Fight"),
        ("src/Data/", "Game.Data"),
        ("src/Game/Lobby/", "Game.Hall"),
        ("src/Game/Battle/", "Game.Fight"),
        ("src/Game/Presentation/Figures/", "Game.General"),
        ("src/Game/Presentation/Sound/", "Game.Globle"),
        ("src/Game/Shell/Versions/", "Quorvel"),
        ("src/Game/", "Game"),
        ("src/Desktop/", "Desktop"),
    ];

    static readonly string house = FindHouse();

    [Fact]
    public void Sources_keep_the_rules_of_the_house()
    {
        var files = Directory.EnumerateFiles(Path.Combine(house, "src"), "*.cs", SearchOption.AllDirectories)
            .Select(path => (Name: Path.GetRelativePath(house, path).Replace('\\', '/'), Text: File.ReadAllText(path)))
            .Where(file => namespaces.Any(rule => file.Name.StartsWith(rule.Folder)))
            .ToArray();
        var twins = files.GroupBy(file => Path.GetFileName(file.Name)).Where(same => same.Count() > 1).Select(same => same.Key).ToHashSet();
        Assert.NotEmpty(files);
        Assert.Empty(files.SelectMany(file => Faults(file.Name, file.Text, twins.Contains(Path.GetFileName(file.Name)))));
    }

    /// <summary>Nor of the card table. Only HotMain, which puts the program together, may know everything.</summary>
    [Fact]
    public void What_many_screens_share_knows_nothing_of_the_lobby()
    {
        string[] above = ["src/Game/Lobby", "src/Game/Battle"], below = ["src/Game/Shell", "src/Game/Presentation"];
        var screens = above.SelectMany(SourcesIn).Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var sources = below.SelectMany(SourcesIn).Where(path => !path.EndsWith("HotMain.cs"));
        Assert.Empty(sources.SelectMany(path => ScreensIn(path).Select(screen => $"{Path.GetFileName(path)} knows {screen}")));

        IEnumerable<string> ScreensIn(string path) =>
            Word().Matches(WordsOfPeople().Replace(File.ReadAllText(path), ""))
                .Select(word => word.Value).Where(screens.Contains).Distinct();
    }

    [Fact]
    public void Each_window_that_code_opens_has_a_template()
    {
        Gallery.OpenArchives();
        var names = SourcesIn("src/Game").Where(path => !path.EndsWith("UIPath.cs"))
            .SelectMany(path => OpenedWindow().Matches(File.ReadAllText(path)))
            .Select(match => match.Groups["name"].Success
                ? match.Groups["name"].Value
                : $"{typeof(UIPath).GetField(match.Groups["path"].Value)!.GetValue(null)}")
            .Distinct().ToArray();
        Assert.NotEmpty(names);
        string[] missing = [.. names.Where(name => ArchiveTable.Find<Template>(name) == null)];
        Assert.Empty(missing);
    }

    /// <summary>Else a window that is open at the moment would go on showing what was.</summary>
    [Fact]
    public void What_the_clock_changes_is_asked_for_again()
    {
        // Games that are over don't change any more.
        string[] past = ["GetPaiJuLogResp_1401", "GetPaiJuAllInfoResp_1402"];
        var calls = SourcesIn("src/Game").SelectMany(path => ReceiveCall().Matches(File.ReadAllText(path)))
            .ToLookup(call => call.Groups["answer"].Value, call => call.Groups["ask"].Success);
        var forgotten = typeof(PlayerMessage.MsgPlayer).Assembly.GetTypes()
            .Where(type => Answer().IsMatch(type.Name) && !past.Contains(type.Name))
            .Where(type => calls.Contains(type.Name) && !calls[type.Name].Contains(true))
            .Where(type => NamesMoment(((IMessage)Activator.CreateInstance(type)!).Descriptor)).Select(type => type.Name);
        Assert.NotEmpty(calls);
        Assert.Empty(forgotten);
    }

    /// <summary>Accounts are read by the names of classes and members.</summary>
    [Fact]
    public void What_accounts_hold_keeps_its_names()
    {
        var rows = File.ReadLines(Path.Combine(house, "tests/Game.Tests/StoredAccounts.tsv")).Skip(1).Select(row => row.Split('\t'));
        var examples = rows.ToDictionary(row => row[0], row => row[1]);
        var kept = SourcesIn("src/Practice").SelectMany(path => KeptClass().Matches(File.ReadAllText(path)))
            .Select(match => match.Groups["name"].Value).Distinct();
        Assert.Equal(kept.Order(), examples.Keys.Order());
        var classes = typeof(StateKeeper).Assembly.GetTypes().ToLookup(type => type.Name);
        var writing = new JsonSerializerOptions { IgnoreReadOnlyProperties = true };
        Assert.All(examples, example =>
        {
            var type = Assert.Single(classes[example.Key]);
            var read = JsonSerializer.SerializeToNode(JsonSerializer.Deserialize(example.Value, type), type, writing);
            Assert.True(JsonNode.DeepEquals(JsonNode.Parse(example.Value), read), $"It is read as {read!.ToJsonString()}");
        });
    }

    /// <summary>In another time zone the same day has another midnight, and what is given once a day would come again.</summary>
    [Fact]
    public void Kept_midnights_are_compared_by_StandsFor() =>
        Assert.Empty(SourcesIn("src/Practice").Where(path => EqualMidnight().IsMatch(File.ReadAllText(path))).Select(Path.GetFileName));

    [Fact]
    public void No_task_loses_its_failure() =>
        Assert.Empty(SourcesIn("src").SelectMany(path =>
            DroppedCall().Matches(File.ReadAllText(path))
                .Select(call => $"{Path.GetFileName(path)}: begin \"{call.Value.Trim()}\" with Begin()")));

    [Fact]
    public void Chains_have_braces_on_all_branches_or_on_none() =>
        Assert.Empty(SourcesIn("src").SelectMany(path =>
            HalfBracedChain().Matches(File.ReadAllText(path)).Select(chain => $"{Path.GetFileName(path)}: {chain.Value.Trim()}")));

    static IEnumerable<string> SourcesIn(string folder) =>
        Directory.EnumerateFiles(Path.Combine(house, folder), "*.cs", SearchOption.AllDirectories);

    static bool NamesMoment(MessageDescriptor message) => message.Fields.InDeclarationOrder().Any(field =>
        field.Name is "startTime" or "endTime" or "nextTime" or "surplusTime"
            or "lastRecoverTime" or "freeTimeInterval" or "freeCountCountdown"
        || field.FieldType == FieldType.Message && NamesMoment(field.MessageType));

    static IEnumerable<string> Faults(string name, string text, bool hasTwin)
    {
        var wanted = namespaces.First(rule => name.StartsWith(rule.Folder)).Namespace;
        var given = NamespaceLine().Match(text).Groups[1].Value;
        if (given != "" && given != wanted && !(hasTwin && given.StartsWith("Game.")))
            yield return $"{name}: its folder belongs to the namespace {wanted}";
        if (LateEnd().Match(text) is { Success: true } late)
            yield return $"{name}: \"{late.Groups[1].Value}\" belongs into AtEnd, right below its +=";
        foreach (Match wait in Delay().Matches(text))
            yield return $"{name}: \"{wait.Value}\" doesn't follow the game's clock";
    }

    static string FindHouse()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Ginkgo.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("the tests run outside the project");
        return folder;
    }

    [GeneratedRegex(@"[!=]= hall\.(Today|Monday)\b|hall\.(Today|Monday) [!=]= ")]
    private static partial Regex EqualMidnight();

    /// <summary>A question is what follows the handler, behind the first comma that stands in no bracket.</summary>
    [GeneratedRegex(@"Receive<[\w.]*?(?<answer>\w+)>\((?>(?:[^()[\]{},]|(?<open>[([{])|(?<-open>[)\]}])|(?(open),|(?!)))*)(?<ask>,)?")]
    private static partial Regex ReceiveCall();

    [GeneratedRegex("^([Gg]et|Verify|act).*Resp_")]
    private static partial Regex Answer();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"//.*|""[^""\n]*""")]
    private static partial Regex WordsOfPeople();

    /// <summary>Named where it is opened, or by a name of UIPath, wherever that stands. Scenes have no template.</summary>
    [GeneratedRegex(@"(?:CreateMenu|LoadSceneObject)(?:<[\w.]+>)?\(""(?<name>\w+)""|UIPath\.(?<path>(?!Scene_)\w+)")]
    private static partial Regex OpenedWindow();

    [GeneratedRegex(@"\b(State|TodayAndBefore)<([A-Z]\w+\.)*(?<name>[A-Z]\w+)>")]
    private static partial Regex KeptClass();

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex NamespaceLine();

    [GeneratedRegex(@"(?:^|=>|[{;)]|\belse)\s*_ = (?:await )?[\w.!?<>]+\(.*", RegexOptions.Multiline)]
    private static partial Regex DroppedCall();

    /// <summary>An "else" behind a brace, and none opens below it; or the other way round.</summary>
    [GeneratedRegex(@"^(?<at> *)(?>(?<brace>})?).*\n\k<at>else\b(?=(?>.*(?:\n\k<at> .*)*)(?(brace)(?!\s*{)|\s*{))", RegexOptions.Multiline)]
    private static partial Regex HalfBracedChain();

    [GeneratedRegex(@"void Destroyed\(\)[^}]*?(\S+ -= [A-Z]\w*);")]
    private static partial Regex LateEnd();

    [GeneratedRegex(@"Task\.Delay\((?!Timeout\.Infinite)(?![^;]*(?:Clock|clock))[^;]*;")]
    private static partial Regex Delay();
}
