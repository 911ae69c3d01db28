using System.Numerics;
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.General;

/// <summary>The pet beside a figure. Large ones stand on the floor, small ones sit on a shoulder.</summary>
sealed class FigurePet
{
    const string Floor = "GD_Pet_Floor";

    SceneObject? m_Pet;
    PetData? _petData;

    public SceneObject? Model => m_Pet;
    public Animator? PetAnim { get; set; }

    /// <summary>The pet's place, if that is on the floor.</summary>
    public Transform? OnFloor => m_Pet?.Transform is { Parent.Name: Floor } place ? place : null;

    /// <summary>Sets a pet beside its owner; the one that is already there stays as it is.</summary>
    /// <param name="ispaiju">At the card table, where it has another place.</param>
    public void Place(PetData petData, SceneObject owner, bool ispaiju, int layer)
    {
        if (petData.model == "" || petData.model == _petData?.model)
            return;
        _petData = petData;
        var pet = AssetManage.Instance.LoadSceneObject(petData.model);
        m_Pet?.Destroy();
        m_Pet = pet;
        if (pet == null)
        {
            Log.Error("物体 " + petData.model + " 不存在");
            return;
        }
        Outfit.Lighten(pet);
        PetAnim = pet.GetComponentBelow<Animator>();
        pet.Transform.SetParent(owner.Transform.FindDescendant(petData.path.Split('/')[^1]) ?? owner.Transform.FindDescendant(Floor));
        pet.Transform.LocalPosition = ReadPlace(ispaiju ? petData.paijuPos : petData.pos);
        pet.Transform.LocalScale = new(petData.scale);
        pet.Transform.LocalRotation = Quaternion.Identity;
        pet.SetLayer(layer);
        PetAnim?.Play("Show");
    }

    static Vector3 ReadPlace(string text)
    {
        if (text == "")
            return Vector3.Zero;
        var parts = JArray.Parse(text);
        return new(parts[0].Value<float>(), parts[1].Value<float>(), parts[2].Value<float>());
    }

    /// <summary>The next pet is placed anew, even if it is the same.</summary>
    public void Forget() => _petData = null;

    public void Destroy()
    {
        m_Pet?.Destroy();
        m_Pet = null;
        _petData = null;
        PetAnim = null;
    }

    /// <summary>The pet's skill has fired: it flies to the table.</summary>
    /// <param name="weizi">The owner's seat, counted from the player's: 0 is the next one.</param>
    public void Fly(SceneObject owner, int weizi)
    {
        if (m_Pet.IsAlive())
            m_Pet.GetOrAddComponent<PetFlight>().Fly(owner.Transform, weizi, _petData?.skillAnim is null or "" ? 1 : 2);
    }
}
