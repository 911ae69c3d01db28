/*
 * Pairs each template name with the Make that builds the pet and the Move that poses it.
 */
namespace Packer.Figures.Pets;

/// <summary>All pets by the names of their templates.</summary>
public static class Menagerie
{
    /// <summary>
    /// Names are matched with case. A key repeated here would silently replace the earlier entry,
    /// and pets that don't mention SitsHigh take its default.
    /// </summary>
    public static readonly Dictionary<string, Pet> All = new()
    {
        ["Pet_Cat"] = new(Cat.Make, Cat.Move), ["Pet_Dog"] = new(Dog.Make, Dog.Move), ["Pet_Koi"] = new(Koi.Make, Koi.Move), ["Pet_Egret"] = new(Egret.Make, Egret.Move),
        ["Pet_Turtle"] = new(Turtle.Make, Turtle.Move), ["Pet_Firefly"] = new(Firefly.Make, Firefly.Move, SitsHigh: true), ["Pet_Squirrel"] = new(Squirrel.Make, Squirrel.Move, SitsHigh: true),
        ["Pet_Owl"] = new(Owl.Make, Owl.Move, SitsHigh: true), ["Pet_Gecko"] = new(Gecko.Make, Gecko.Move, SitsHigh: true), ["Pet_Lion"] = new(PaperLion.Make, PaperLion.Move),
        ["Pet_Teapot"] = new(Teapot.Make, Teapot.Move), ["Pet_Ginkgo"] = new(GinkgoSpirit.Make, GinkgoSpirit.Move, SitsHigh: true),
    };
}
