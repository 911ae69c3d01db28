using Practice.CardTable;
using Practice.Features;

namespace Practice.Hall;

/// <summary>Everything that the server can do, a class for each feature.</summary>
static class HallFeatures
{
    public static IFeature[] All() =>
    [
        new Heartbeat(),
        new Login(),
        new RoleCreation(),
        new ClientLog(),
        new Modules(),
        new Profile(),
        new TimedModes(),
        new Memberships(),
        new Purchases(),
        new Bag(),
        new Roles(),
        new Relief(),
        new Pets(),
        new CardTables(),
    ];
}
