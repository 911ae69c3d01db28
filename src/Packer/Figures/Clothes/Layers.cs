namespace Packer.Figures.Clothes;

/// <summary>What is worn over what. Shirts are tucked in, jackets and tunics hang over trousers and skirts.</summary>
static class Layers
{
    public const int Shoes = 1, Shirt = 2, Bottom = 3, Top = 4, Gown = 5, Coat = 6, Around = 7, Small = 8;
}
