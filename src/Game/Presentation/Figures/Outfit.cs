namespace Game.General;

/// <summary>All that a figure wears, body included, fitted over each other.</summary>
sealed class Outfit : IDisposable
{
    const string Far = "_far";

    readonly Layering layering = new();
    readonly List<Piece> pieces = [];

    /// <summary>A surface with the mesh that it had before anything was worn over it.</summary>
    sealed record Piece(SceneObject Owner, SkinnedMeshRenderer Surface, int Layer, Mesh Whole);

    /// <summary>The mesh for near or for far views.</summary>
    public static Mesh? Find(string name, bool isFar) =>
        (isFar ? ArchiveTable.Find<Mesh>(name + Far) : null) ?? ArchiveTable.Find<Mesh>(name);

    /// <summary>Gives a pet fewer corners where the processor draws them.</summary>
    public static void Lighten(SceneObject pet)
    {
        if (Device.IsThrifty)
            pet.GetComponentsBelow<SkinnedMeshRenderer>().ForEach(surface => surface.Mesh = Find(surface.Mesh!.Name, isFar: true));
    }

    public void SetBody(SkinnedMeshRenderer body)
    {
        pieces.Clear();
        if (body.Mesh != null)
            pieces.Add(new(body.SceneObject, body, -1, body.Mesh));
    }

    public void Add(SceneObject cloth, bool isFar)
    {
        var layer = cloth.GetComponent<Garment>()?.Layer ?? 0;
        foreach (var surface in cloth.GetComponentsBelow<SkinnedMeshRenderer>(withHidden: true))
        {
            if (surface.Mesh is { } mesh)
                pieces.Add(new(cloth, surface, layer, surface.Mesh = isFar ? Find(mesh.Name, isFar)! : mesh));
        }
    }

    public void Remove(SceneObject cloth)
    {
        foreach (var piece in pieces.Where(piece => piece.Owner == cloth))
            Release(piece);
        pieces.RemoveAll(piece => piece.Owner == cloth);
    }

    public void Fit()
    {
        int[] replaced = [.. pieces.SelectMany(piece => piece.Owner.GetComponent<Garment>()?.Replaces ?? [])];
        foreach (var piece in pieces.Where(piece => piece.Layer > 0))
            piece.Surface.Enabled = !replaced.Contains(piece.Layer);
        var fromSkin = pieces.Where(piece => !replaced.Contains(piece.Layer)).OrderBy(piece => piece.Layer).ToArray();
        var fitted = layering.Fit([.. fromSkin.Select(piece => piece.Whole)]);
        for (var i = 0; i < fitted.Length; i++)
        {
            Release(fromSkin[i]);
            fromSkin[i].Surface.Mesh = fitted[i];
        }
    }

    /// <summary>Fitted meshes belong to this figure alone.</summary>
    static void Release(Piece piece)
    {
        if (piece.Surface.Mesh != piece.Whole)
            piece.Surface.Mesh?.Release();
    }

    public void Dispose()
    {
        pieces.ForEach(Release);
        pieces.Clear();
    }
}
