namespace Game.Fight;

/// <summary>Keeps the card set of the game, one model for each card, for those who lay out whole models.</summary>
public sealed class MahJongModelFactor : IL_MonoBase
{
    SceneObject? mjTemplate;
    Material? mjTemplateMaterial;

    public static MahJongModelFactor Instance { get; private set; } = null!;

    SceneObject Set
    {
        get
        {
            if (!mjTemplate.IsAlive())
                UpdateMahJongSkin();
            return mjTemplate!;
        }
    }

    protected override void Created()
    {
        base.Created();
        Instance = this;
    }

    protected override void Destroyed() => mjTemplate?.Destroy();

    /// <summary>Takes the set that the present game is played with.</summary>
    public void UpdateMahJongSkin()
    {
        mjTemplate?.Destroy();
        mjTemplate = HostFurniture.Make(HostFurniture.CardSet, "mahjong_0")
            ?? throw new InvalidDataException("no archive holds a card set");
        mjTemplate.IsActive = false;
        mjTemplateMaterial = mjTemplate.Transform.GetChild(0).SceneObject.GetComponent<Renderer>()?.Material;
    }

    public SceneObject CreateMahJong(int id)
    {
        var card = Find(id).Clone();
        card.IsActive = true;
        return card;
    }

    public Mesh? GetMesh(int id) => Find(id).GetComponent<MeshFilter>()?.Mesh;

    /// <summary>How a card normally looks.</summary>
    public Material? GetMaterial() => Set.IsAlive() ? mjTemplateMaterial : null;

    SceneObject Find(int id) => Set.Find($"{id}") ?? throw new ArgumentOutOfRangeException(nameof(id), id, "the set has no such card");
}
