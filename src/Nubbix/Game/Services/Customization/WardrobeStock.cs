/*
 * Builds the wardrobe catalogue once, when the class is initialised, and shares it through All.
 * One factory method per slot turns a short name or a paint into an item config whose id and asset
 * references follow a fixed pattern. The looks and the default outfit then pick their items out of
 * the finished garment array by rebuilding those ids. The id patterns in the factories and in Look
 * must therefore stay the same, and a look can use only garments that are listed.
 */
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Services.Customization.CustomizationAccessType;
using static Nubbix.Game.Services.Rarity.RarityType;

namespace Nubbix.Game.Services.Customization;

/// <summary>All wardrobe items, in display order. To add one, add a line here and a recipe in the Workshop.</summary>
public static class WardrobeStock
{
    /// <summary>
    /// Must stay above All: static initialisers run in textual order, and Find reads this array
    /// while All is being built. Ids have to be unique, because the id index in
    /// CustomizationsItemsSetConfig keeps just the first of two equal ones, and Find throws if it
    /// is asked for an id that two items of its type share.
    /// </summary>
    private static readonly Garment[] Garments =
    [
        new(Hat("straw"), Common, Free, "Straw Hat", "Straw"),
        new(Hat("party"), Common, Ads, "Party Hat", "Party"),
        new(Hat("crown"), Uncommon, Ads, "Crown", "Crown"),
        new(Hat("mushroom"), Uncommon, Ads, "Mushroom", "Mushroom"),
        new(Hat("cat"), Uncommon, Ads, "Sleeping Cat", "Cat"),
        new(Hat("cupcake"), Rare, LootBox, "Cupcake", "Cupcake"),
        new(Hat("paperboat"), Rare, LootBox, "Paper Boat", "Boat"),
        new(Hat("flowerpot"), Legendary, LootBox, "Flowerpot with a lodger", "Flowerpot"),
        new(Hat("owl"), Legendary, LootBox, "Half an Owl Awake", "Owl"),
        new(Hat("saucer"), Legendary, LootBox, "Landing Place", "Saucer"),

        new(Brows("bushy"), Common, Free, "Bushy Brows", "Bushy"),
        new(Brows("croissant"), Common, Ads, "Croissants", "Croissants"),
        new(Brows("gull"), Uncommon, Ads, "Seagulls", "Gulls"),
        new(Brows("moon"), Uncommon, Ads, "Crescent Moons", "Moons"),
        new(Brows("caterpillar"), Rare, LootBox, "Caterpillars", "Crawlers"),
        new(Brows("comet"), Rare, LootBox, "Comets", "Comets"),

        new(Eyes(EyePaint.Plum), Common, Free, "Plum Eyes", "Plum"),
        new(Eyes(EyePaint.Honey), Common, Free, "Honey Eyes", "Honey"),
        new(Eyes(EyePaint.Daisy), Common, Ads, "Daisy Eyes", "Daisies"),
        new(Eyes(EyePaint.Star), Uncommon, Ads, "Star Eyes", "Stars"),
        new(Eyes(EyePaint.Moon), Uncommon, Ads, "Moonlight Eyes", "Moonlight"),
        new(Eyes(EyePaint.Doughnut), Rare, LootBox, "Doughnut Eyes", "Doughnuts"),
        new(Eyes(EyePaint.Porthole), Rare, LootBox, "Portholes", "Portholes"),
        new(Eyes(EyePaint.Galaxy), Legendary, LootBox, "Galaxies", "Galaxies"),

        new(Nose("snout"), Common, Free, "Snout", "Snout"),
        new(Nose("jambiscuit"), Common, Ads, "Jam Biscuit", "Biscuit"),
        new(Nose("starfish"), Uncommon, Ads, "Starfish", "Starfish"),
        new(Nose("planet"), Uncommon, Ads, "Planet with a ring", "Planet"),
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

        new(Body(SkinPaint.Blue), Common, Free, "Born Blue", "Blue"),
        new(Body(SkinPaint.Strawberry), Common, Free, "Strawberry", "Strawberry"),
        new(Body(SkinPaint.Mint), Common, Ads, "Mint", "Mint"),
        new(Body(SkinPaint.Sailor), Uncommon, Ads, "Striped Shirt", "Stripes"),
        new(Body(SkinPaint.Pyjamas), Uncommon, Ads, "Moon Pyjamas", "Pyjamas"),
        new(Body(SkinPaint.Melon), Rare, LootBox, "Watermelon", "Melon"),
        new(Body(SkinPaint.Iced), Legendary, LootBox, "Iced Bun", "Iced Bun"),
        new(Body(SkinPaint.Night), Legendary, LootBox, "Night Sky", "Night"),
    ];

    /// <summary>
    /// Look arguments run name, card colour, hat, brows, eyes, nose, chin, teeth, body. In
    /// "nightwatch" the first "moon" therefore means moon_brows and the second moon_eyes. The
    /// default outfit names a body and eyes only.
    /// </summary>
    public static Wardrobe All { get; } = new(Garments,
    [
        Look("gardener", "D3F5C4", "flowerpot", "caterpillar", "daisy", "snail", "grass", "nibblers", "melon"),
        Look("captain", "BFEBFF", "paperboat", "gull", "porthole", "starfish", "foam", "treasure", "sailor"),
        Look("traveller", "E2D4FF", "saucer", "comet", "galaxy", "planet", "satellite", "signals", "night"),
        Look("pastrycook", "FFD9E8", "cupcake", "croissant", "doughnut", "jambiscuit", "pretzel", "cookie", "iced"),
        Look("nightwatch", "FFEDB0", "owl", "moon", "moon", "firefly", "lantern", "brace", "pyjamas"),
    ], new CustomizationProfile(Body: Find<BodyConfig>("body_blue"), Eyes: Find<EyesConfig>("plum_eyes")));

    /// <summary>
    /// The name feeds both the id and the model path: "straw" gives the id straw_hat and the path
    /// models/wardrobe/hats/straw. Renaming it changes both, and breaks any look that still uses
    /// the old name.
    /// </summary>
    private static HatConfig Hat(string name) => new($"{name}_hat") { PrefabReference = $"models/wardrobe/hats/{name}" };
    private static NoseConfig Nose(string name) => new($"{name}_nose") { PrefabReference = $"models/wardrobe/noses/{name}" };
    private static ChinConfig Chin(string name) => new($"{name}_chin") { PrefabReference = $"models/wardrobe/chins/{name}" };
    private static TeethConfig Teeth(string name) => new($"{name}_teeth") { TopJawReference = $"models/wardrobe/teeth/{name}" };
    /// <summary>
    /// The id comes from the paint's Name, which has to match the word used in Look, such as
    /// "daisy" for daisy_eyes.
    /// </summary>
    private static EyesConfig Eyes(EyePaint paint) => new($"{paint.Name}_eyes") { Material = EyeMaterial.For(paint) };

    /// <summary>
    /// Brows need one model per side, so "gull" refers to both gull-left and gull-right.
    /// </summary>
    private static BrowsConfig Brows(string name) => new($"{name}_brows")
    {
        LeftBrowReference = $"models/wardrobe/brows/{name}-left",
        RightBrowReference = $"models/wardrobe/brows/{name}-right",
    };

    /// <summary>
    /// The id puts the slot first, body_blue and not blue_body, and Look follows the same order.
    /// The two materials are delegates, so SkinMaterial isn't called while the catalogue is built,
    /// only when they are invoked; the avatar colour is computed at once.
    /// </summary>
    private static BodyConfig Body(SkinPaint paint) => new($"body_{paint.Name}")
    {
        BodyMaterial = () => SkinMaterial.Create(paint),
        BrowsMaterial = () => SkinMaterial.CreateBrows(paint),
        AvatarBodyColor = Color.Hex(paint.Body),
    };

    /// <summary>
    /// Takes bare names and adds each slot's affix, so "melon" becomes body_melon and "snail"
    /// becomes snail_nose. The profile's constructor expects body, brows, chin, eyes, hat, nose,
    /// teeth, a different order from these parameters.
    /// </summary>
    private static ChestConfig Look(string name, string color, string hat, string brows, string eyes, string nose, string chin, string teeth, string body) => new($"{name}_chest")
    {
        CardColor = Color.Hex(color),
        ChestProfile = new CustomizationProfile(Find<BodyConfig>($"body_{body}"), Find<BrowsConfig>($"{brows}_brows"), Find<ChinConfig>($"{chin}_chin"),
            Find<EyesConfig>($"{eyes}_eyes"), Find<HatConfig>($"{hat}_hat"), Find<NoseConfig>($"{nose}_nose"), Find<TeethConfig>($"{teeth}_teeth")),
    };

    /// <summary>
    /// Single throws unless exactly one item of type T has the id. A mistyped name in a look thus
    /// makes the initialisation of the class fail, instead of leaving a slot empty.
    /// </summary>
    private static T Find<T>(string id) where T : BaseCustomizationItemConfig => Garments.Select(garment => garment.Item).OfType<T>().Single(item => item.Id == id);
}
