/*
 * Checks by reflection that managers leave nothing of a player in their static fields. One test
 * compares the manager classes of the game's assembly with the components on the running scene
 * object. The other lets Fill put something into the static fields, calls LocalPlayerData.Reset
 * and names the fields that IsFilled still finds occupied. Any makes the values that Fill puts in.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Game;

namespace GameTests;

/// <summary>Whoever logs in next must find nothing of the player before them.</summary>
public sealed class ForgettingTests
{
    /// <summary>These managers keep nothing of a player but what is under way, which ends.</summary>
    static readonly Type[] others =
        [typeof(ServerTimeManager), typeof(ScreenManager), typeof(PendingWatch), typeof(StoreManager), typeof(Moments)];

    /// <summary>This field belongs to the line.</summary>
    const string OfTheLine = "isNetBroken";

    /// <summary>
    /// Found by type, so a new manager is tested without being listed here.
    /// </summary>
    static IEnumerable<Type> Managers =>
        typeof(ManagerBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ManagerBase)) && !type.IsAbstract);

    [Fact]
    public void Each_manager_runs() => HeadlessGame.RunAtLogin(_ =>
    {
        var running = Main.Instance.SceneObject.GetComponents<ManagerBase>().Select(manager => manager.GetType());
        Assert.Empty(Managers.Except(running).Select(type => $"{type.Name} is missing in HotMain"));
        return Task.CompletedTask;
    });

    /// <summary>Puts something into everything that a manager can keep.</summary>
    [Fact]
    public void Each_manager_forgets_whatever_it_has_kept() => HeadlessGame.RunAtLogin(_ =>
    {
        const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Fill changes the fields while it filters. ToArray makes that happen once, before the
        // reset; a lazy query would fill them again when the assertion reads it.
        var kept = Managers.Except(others).SelectMany(type => type.GetFields(Statics))
            .Where(field => !field.IsLiteral && field.Name != OfTheLine && !field.FieldType.IsSubclassOf(typeof(Delegate)))
            .Where(Fill).ToArray();
        // Without this the test would pass if no field could be filled at all.
        Assert.NotEmpty(kept);

        LocalPlayerData.Reset();

        Assert.Empty(kept.Where(IsFilled).Select(field => $"{field.DeclaringType!.Name}.{field.Name}"));
        return Task.CompletedTask;
    });

    /// <summary>False for what nobody can change, such as arrays of numbers.</summary>
    static bool Fill(FieldInfo field)
    {
        var type = field.FieldType;
        var dictionary = type.GetInterfaces()
            .FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IDictionary<,>));
        // Collections are filled through their contents, so readonly fields count as well; a field
        // that is null has nothing to add to and isn't kept.
        if (dictionary != null && field.GetValue(null) is IDictionary table)
            table[Any(dictionary.GenericTypeArguments[0])!] = Any(dictionary.GenericTypeArguments[1]);
        else if (field.GetValue(null) is IList { IsFixedSize: false } list)
            list.Add(Any(type.GenericTypeArguments[0]));
        else if (!field.IsInitOnly && (type == typeof(bool) || type.IsAssignableTo(typeof(Google.Protobuf.IMessage))))
            field.SetValue(null, type == typeof(bool) ? true : Any(type));
        else
            return false;
        return true;
    }

    /// <summary>
    /// A table whose values are all empty collections counts as empty, so a reset may keep the
    /// keys: { 1: [] } is empty, { 1: [0] } is not. The table's arm must precede the one for
    /// collections, as a table is a collection too.
    /// </summary>
    static bool IsFilled(FieldInfo field) => field.GetValue(null) switch
    {
        null or false => false,
        IDictionary table => table.Values.Cast<object?>().Any(value => value is not ICollection { Count: 0 }),
        ICollection collection => collection.Count > 0,
        _ => true,
    };

    /// <summary>
    /// Types without a public parameterless constructor come out zeroed, so int gives 0. A list
    /// gets one element, or IsFilled would take a table that holds it for empty.
    /// </summary>
    static object? Any(Type type)
    {
        if (type == typeof(string))
            return "G12345678";
        if (type.IsInterface)
            return null;
        var made = type.GetConstructor([]) != null ? Activator.CreateInstance(type) : RuntimeHelpers.GetUninitializedObject(type);
        if (made is IList { IsFixedSize: false } list)
            list.Add(Any(type.GenericTypeArguments[0]));
        return made;
    }
}
