using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>A wardrobe item with its rarity, access type and display names.</summary>
public sealed record Garment(BaseCustomizationItemConfig Item, RarityType Rarity, CustomizationAccessType Access, string FullName, string ShortName)
{
    /// <summary>Returns a copy with each word of the full name capitalised.</summary>
    public Garment ValidateNames() => this with { FullName = Capitalise(FullName) };

    public Garment ValidateShortNames() => this with { ShortName = Capitalise(ShortName) };

    private static string Capitalise(string name) => string.Join(' ', name.Split(' ').Select(word => word == "" ? word : char.ToUpperInvariant(word[0]) + word[1..]));
}

/// <summary>The catalogue of all wardrobe items and looks, with the default outfit.</summary>
public sealed record Wardrobe(IReadOnlyList<Garment> Garments, IReadOnlyList<ChestConfig> Looks, CustomizationProfile Default)
{
    public CustomizationsItemsSetConfig Items { get; } = new([.. Garments.Select(garment => garment.Item)]);
    public CustomizationsChestsSetConfig Chests { get; } = new(Looks);

    /// <summary>Creates a new table of each item's access type on every call, because access types can change at run time.</summary>
    public CustomizationItemsAccessSetConfig CreateAccessSet() =>
        new(Garments.Select(garment => new CustomizationItemAccessConfig(garment.Item.Id, garment.Access)));
}
