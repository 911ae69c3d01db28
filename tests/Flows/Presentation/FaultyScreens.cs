/*
 * Checks that WindowTour reports faults, by giving it one window with a single known fault at a
 * time. Play points the template UIJJJ at each nested class in turn, lets a new tour open and
 * close it, and demands exactly one report that holds the expected words. The nested classes stand
 * for a misspelt button path, a missing object, an event still listened to and a task whose
 * failure is lost.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>The tour through the windows names what is wrong with them: here one is made wrong on purpose in several ways.</summary>
public sealed class FaultyScreens : Flow
{
    const string Window = "UIJJJ";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        ComponentType.Register(typeof(Flow).Assembly);
        player.Provoke($"template \"{Window}\"");
        await Expect<Misspelled>("Panel/Clsoe");
        await Expect<Lost>("Panel/Gone");
        await Expect<Listening>("it still listens to PlayerManager.OnDataEvent");
        await Expect<Losing>("nobody awaits a task that has failed: System.FormatException: lost");

        async Task Expect<T>(string named)
        {
            // The tour opens windows by template name, so the class is swapped in the template
            // itself, where the next call overwrites it.
            ArchiveTable.Find<Template>(Window)!.Source.GetComponent<UIBase>()!.ILClassName = typeof(T).FullName!;
            var faults = await new WindowTour(player).Visit([Window]);
            Flow.Expect(faults is [var fault] && fault.StartsWith($"{Window}: ") && fault.Contains(named),
                $"\"{named}\" is all that is named:\n{string.Join('\n', faults)}");
        }
    }

    sealed class Misspelled : PopWindowBase
    {
        protected override void Started()
        {
            base.Started();
            RegistButtonAction("Panel/Clsoe", Close);
        }
    }

    sealed class Lost : PopWindowBase
    {
        protected override void Started()
        {
            base.Started();
            SetActive(SceneObject, "Panel/Gone", true);
        }
    }

    sealed class Listening : PopWindowBase
    {
        protected override void Created()
        {
            base.Created();
            // Nothing here takes the handler off again, so it turns up when the tour compares the
            // listeners from before and after.
            PlayerManager.OnDataEvent += OnChange;
        }

        void OnChange(DataEvent change, object? news) => SetActive(SceneObject, "Panel", true);
    }

    sealed class Losing : PopWindowBase
    {
        protected override void Started()
        {
            base.Started();
            var loading = Load();
            SetActive(SceneObject, "Panel", !loading.IsFaulted);
        }

        static async Task Load()
        {
            // Yielding first lets Started go on before the throw. Asking for IsFaulted doesn't
            // observe the exception, so it surfaces only once the task is collected.
            await Task.Yield();
            throw new FormatException("lost");
        }
    }
}
