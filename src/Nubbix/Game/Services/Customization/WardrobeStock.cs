using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Services.Customization.CustomizationAccessType;
using static Nubbix.Game.Services.Rarity.RarityType;

namespace Nubbix.Game.Services.Customization;

/// <summary>What the pet can wear, in the order in which it is shown. One thing more is one line here, and its recipe in the workshop.</summary>
public static class WardrobeStock
{
    private static readonly Color Cream = Color.Hex("FFF1DC"), Coral = Color.Hex("FF9A7A"), Blush = Color.Hex("FF8FA0"), Lemon = Color.Hex("FFD34A"), Candy = Color.Hex("FF9CC6");

    private static readonly Garment[] Garments =
    [
        new(Hat("straw"), Common, Free, "Straw Hat", "Straw"),
        new(Hat("party"), Common, Ads, "Party Hat", "Party"),
        new(Hat("crown"), Uncommon, Ads, "Crown", "Crown"),
        new(Hat("mushroom"), Uncommon, Ads, "Mushroom", "Mushroom"),
        new(Hat("cat"), Uncommon, Ads, "Sleeping Cat", "Cat"),
        new(Hat("cupcake"), Rare, LootBox, "Cupcake", "Cupcake"),
        new(Hat("paperboat"), Rare, LootBox, "Paper Boat", "Boat"),
        new(Hat("flowerpot"), Legendary, LootBox, "Flowerpot With a Lodger", "Flowerpot"),
        new(Hat("owl"), Legendary, LootBox, "Half an Owl Awake", "Owl"),
        new(Hat("saucer"), Legendary, LootBox, "Landing Place", "Saucer"),

        new(Brows("bushy"), Common, Free, "Bushy Brows", "Bushy"),
        new(Brows("croissant"), Common, Ads, "Croissants", "Croissants"),
        new(Brows("gull"), Uncommon, Ads, "Seagulls", "Gulls"),
        new(Brows("moon"), Uncommon, Ads, "Crescent Moons", "Moons"),
        new(Brows("caterpillar"), Rare, LootBox, "Caterpillars", "Crawlers"),
        new(Brows("comet"), Rare, LootBox, "Comets", "Comets"),

        new(Eyes("plum", Shader.Clay), Common, Free, "Plum Eyes", "Plum"),
        new(Eyes("honey", EyeShaders.Honey), Common, Free, "Honey Eyes", "Honey"),
        new(Eyes("daisy", EyeShaders.Daisy), Common, Ads, "Daisy Eyes", "Daisies"),
        new(Eyes("star", EyeShaders.Star), Uncommon, Ads, "Star Eyes", "Stars"),
        new(Eyes("moon", EyeShaders.Moon), Uncommon, Ads, "Moonlight Eyes", "Moonlight"),
        new(Eyes("doughnut", EyeShaders.Doughnut), Rare, LootBox, "Doughnut Eyes", "Doughnuts"),
        new(Eyes("porthole", EyeShaders.Porthole), Rare, LootBox, "Portholes", "Portholes"),
        new(Eyes("galaxy", EyeShaders.Galaxy), Legendary, LootBox, "Galaxies", "Galaxies"),

        new(Nose("snout"), Common, Free, "Snout", "Snout"),
        new(Nose("jambiscuit"), Common, Ads, "Jam Biscuit", "Biscuit"),
        new(Nose("starfish"), Uncommon, Ads, "Starfish", "Starfish"),
        new(Nose("planet"), Uncommon, Ads, "Planet With a Ring", "Planet"),
        new(Nose("snail"), Rare, LootBox, "Snail on Its Way", "Snail"),
        new(Nose("firefly"), Legendary, LootBox, "Firefly", "Firefly"),

        new(Chin("bow"), Common, Free, "Spotted Bow Tie", "Bow Tie"),
        new(Chin("grass"), Uncommon, Ads, "Beard of Grass", "Grass"),
        new(Chin("pretzel"), Uncommon, Ads, "Pretzel Tie", "Pretzel"),
        new(Chin("foam"), Rare, LootBox, "Beard of Foam", "Foam"),
        new(Chin("lantern"), Rare, LootBox, "Lantern", "Lantern"),
        new(Chin("satellite"), Legendary, LootBox, "Satellite Tie", "Satellite"),

        new(Teeth("nibblers"), Common, Free, "Lettuce Nibblers", "Nibblers"),
        new(Teeth("fangs"), Common, Ads, "Little Fangs", "Fangs"),
        new(Teeth("treasure"), Uncommon, Ads, "Gold Tooth", "Treasure"),
        new(Teeth("brace"), Uncommon, Ads, "Night Brace", "Brace"),
        new(Teeth("cookie"), Rare, LootBox, "Stolen Cookie", "Cookie"),
        new(Teeth("signals"), Legendary, LootBox, "Signal Lamps", "Signals"),

        new(Body("blue", "45B8F2", Cream, Coral, Blush, "2F74C4"), Common, Free, "Born Blue", "Blue"),
        new(Body("strawberry", "FF86A8", Color.Hex("FFF3E0"), Color.Hex("8FDC8A"), Color.Hex("FF5C7C"), "B8325C"), Common, Free, "Strawberry", "Strawberry"),
        new(Body("mint", "8FDDB0", Color.Hex("FFF6D8"), Color.Hex("FFC84F"), Color.Hex("FFA08C"), "2F8F68"), Common, Ads, "Mint", "Mint"),
        new(Body("sailor", "6CC7F5", Cream, Coral, Blush, "27407F", SkinPatterns.Sailor), Uncommon, Ads, "Striped Shirt", "Stripes"),
        new(Body("pyjamas", "B3A2F4", Cream, Lemon, Candy, "4A3FA0", SkinPatterns.Pyjamas), Uncommon, Ads, "Moon Pyjamas", "Pyjamas"),
        new(Body("melon", "7CCB5E", Color.Hex("FF5A66"), Color.Hex("FF8CC4"), Color.Hex("FF9CA6"), "1F6B3C", SkinPatterns.Melon), Rare, LootBox, "Watermelon", "Melon"),
        new(Body("iced", "FF9CC6", Cream, Color.Hex("FF4F62"), Color.Hex("FF6F9A"), "B04A78", SkinPatterns.Iced), Legendary, LootBox, "Iced Bun", "Iced Bun"),
        new(Body("night", "3B2F8F", Color.Hex("CFC4FF"), Lemon, Color.Hex("F07AC0"), "8C7BE8", SkinPatterns.Night), Legendary, LootBox, "Night Sky", "Night"),
    ];

    public static Wardrobe All { get; } = new(Garments,
    [
        Look("gardener", "flowerpot", "caterpillar", "daisy", "snail", "grass", "nibblers", "melon"),
        Look("captain", "paperboat", "gull", "porthole", "starfish", "foam", "treasure", "sailor"),
        Look("traveller", "saucer", "comet", "galaxy", "planet", "satellite", "signals", "night"),
        Look("pastrycook", "cupcake", "croissant", "doughnut", "jambiscuit", "pretzel", "cookie", "iced"),
        Look("nightwatch", "owl", "moon", "moon", "firefly", "lantern", "brace", "pyjamas"),
    ], new CustomizationProfile(Body: Find<BodyConfig>("body_blue"), Eyes: Find<EyesConfig>("plum_eyes")));

    private static HatConfig Hat(string name) => new($"{name}_hat") { PrefabReference = $"models/wardrobe/hats/{name}" };
    private static NoseConfig Nose(string name) => new($"{name}_nose") { PrefabReference = $"models/wardrobe/noses/{name}" };
    private static ChinConfig Chin(string name) => new($"{name}_chin") { PrefabReference = $"models/wardrobe/chins/{name}" };
    private static TeethConfig Teeth(string name) => new($"{name}_teeth") { TopJawReference = $"models/wardrobe/teeth/{name}" };
    private static EyesConfig Eyes(string name, Shader look) => new($"{name}_eyes") { Material = () => new Material(look) { Gloss = 0.9f } };

    private static BrowsConfig Brows(string name) => new($"{name}_brows")
    {
        LeftBrowReference = $"models/wardrobe/brows/{name}-left",
        RightBrowReference = $"models/wardrobe/brows/{name}-right",
    };

    private static BodyConfig Body(string name, string body, Color belly, Color tips, Color cheeks, string brows, Shader? pattern = null) => new($"body_{name}")
    {
        BodyMaterial = () => SkinMaterial.Create(Color.Hex(body), belly, tips, cheeks, pattern),
        BrowsMaterial = () => new Material(Shader.Clay) { Color = Color.Hex(brows) },
        AvatarBodyColor = Color.Hex(body),
    };

    private static ChestConfig Look(string name, string hat, string brows, string eyes, string nose, string chin, string teeth, string body) => new($"{name}_chest")
    {
        ChestProfile = new CustomizationProfile(Find<BodyConfig>($"body_{body}"), Find<BrowsConfig>($"{brows}_brows"), Find<ChinConfig>($"{chin}_chin"),
            Find<EyesConfig>($"{eyes}_eyes"), Find<HatConfig>($"{hat}_hat"), Find<NoseConfig>($"{nose}_nose"), Find<TeethConfig>($"{teeth}_teeth")),
    };

    private static T Find<T>(string id) where T : BaseCustomizationItemConfig => Garments.Select(garment => garment.Item).OfType<T>().Single(item => item.Id == id);
}
