using System.Collections;

namespace Game.Hall;

/// <summary>The eggs that a flute has called: they drop into the loft, burst from left to right, and their light tells who comes.</summary>
public sealed class ViewPetTenGetPanel : PopWindowBase
{
    const int Many = 10, Fine = 3, Rare = 4;
    const float TimeToFall = 1, Pace = .2f, TimeToShine = 2, TimeOfWhite = 1;
    const float FirstCracks = .4f, LastCrack = .6f;

    /// <summary>From one egg on the floor to the next; they lie behind and before in turns.</summary>
    const float Step = 118;

    readonly List<PetEgg> eggs = [];
    IReadOnlyList<PetMessage.MsgPet> pets = [];
    bool isInit, isOver;

    /// <summary>The light out of an egg, by the rank of the pet in it.</summary>
    public static string GetEffect(int quality) => quality switch
    {
        1 => "EggHUN_Green",
        2 => "EggHUN_Blue",
        3 => "EggHUN_Purple",
        4 => "EggHUN_Orange",
        _ => "EggHUN_Red",
    };

    /// <summary>Shows ten pets, or as many as have come: more of them lie in smaller eggs.</summary>
    public void ShowTenGet(IReadOnlyList<PetMessage.MsgPet> pets)
    {
        var floor = SceneObject.Find("Room/Ten")!;
        floor.Transform.LocalScale = new(Math.Min(1, Many / (float)pets.Count));
        for (var place = 0; place < pets.Count; place++)
        {
            var egg = (RectTransform?)floor.Transform.FindChild($"Pos{place}") ?? Add(floor, place);
            egg.AnchoredPosition = egg.AnchoredPosition with { X = (place - (pets.Count - 1) / 2f) * Step };
        }
        Begin(pets, "Room/Ten", Enumerable.Range(0, pets.Count).Select(place => $"Room/Ten/Pos{place}/Egg"));
    }

    /// <summary>Shows a single pet, in a nest.</summary>
    public void ShowOneGet(IReadOnlyList<PetMessage.MsgPet> pets) => Begin(pets, "Room/One", ["Room/One/Place/Egg"]);

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
        RegistButtonSound("FastBtn", "Close");
        RegistButtonAction("FastBtn", ShowPanel);
    }

    static RectTransform Add(SceneObject floor, int place)
    {
        var egg = floor.Find($"Pos{place - 2}")!.Clone(floor.Transform);
        egg.Name = $"Pos{place}";
        if (place % 2 == 0)
            egg.Transform.SetAsFirstSibling();
        return (RectTransform)egg.Transform;
    }

    void Begin(IReadOnlyList<PetMessage.MsgPet> pets, string group, IEnumerable<string> places)
    {
        this.pets = pets;
        SetActive(SceneObject, group, true);
        eggs.AddRange(places.Select(place => SceneObject.Find<PetEgg>(place)!));
        StartILRoutine(ShowView());
    }

    IEnumerator ShowView()
    {
        isInit = true;
        foreach (var (egg, pet) in eggs.Zip(pets))
        {
            egg.Show(pet.Quality);
            egg.Fall(isFine: pet.Quality >= Fine);
        }
        yield return Wait.Seconds(TimeToFall);
        foreach (var (egg, pet) in eggs.Zip(pets))
        {
            Globle.AudioManager.PlaySound("baolie");
            StartILRoutine(PlayEffect(egg, pet));
            yield return Wait.Seconds(Pace);
        }
        yield return Wait.Seconds(TimeToShine);
        AssetManage.Instance.LoadSceneObject("BaiGuang_Shilian", Transform);
        Globle.AudioManager.PlaySound("baiguang");
        yield return Wait.Seconds(TimeOfWhite);
        ShowPanel();
    }

    /// <summary>Three cracks, then the burst. Rare ones step forward.</summary>
    static IEnumerator PlayEffect(PetEgg egg, PetMessage.MsgPet pet)
    {
        egg.Crack();
        yield return Wait.Seconds(FirstCracks);
        egg.Crack();
        yield return Wait.Seconds(FirstCracks);
        egg.Crack();
        yield return Wait.Seconds(LastCrack);
        egg.Burst(GetEffect(pet.Quality));
        if (pet.Quality < Rare)
            yield break;
        egg.Transform.Parent!.SetAsLastSibling();
        egg.Transform.ScaleTo(1.25f, .5f).Eased(Easing.OutCubic);
    }

    /// <summary>Goes on to the pets themselves, at the end of the show or when the player has seen enough.</summary>
    void ShowPanel()
    {
        if (!isInit || isOver)
            return;
        isOver = true;
        StopRoutines();
        SetActive(SceneObject, "Room", false);
        ScreenManager.Instance.CreateMenu<ViewPetGetPanel>(UIPath.UI_PetGet)
            ?.ShowPanel(pets, Close, showOnce: true, ViewPetSummonPanel.instance?.Count ?? 0, isFirst: false);
    }
}
