namespace Practice.Hall;

/// <summary>Everything that the server can do: each <see cref="IFeature"/> of this program, by its name.</summary>
/// <remarks>No feature depends on another one's place. One that does has to say so here.</remarks>
static class HallFeatures
{
    public static IEnumerable<IFeature> All() =>
        from type in typeof(IFeature).Assembly.GetTypes()
        where type.IsAssignableTo(typeof(IFeature)) && type.IsClass && !type.IsAbstract
        orderby type.Name
        select (IFeature)Activator.CreateInstance(type, nonPublic: true)!;
}
