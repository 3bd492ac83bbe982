using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Tasks;

/// <summary>Builds a task's thumbnail, on a background coloured by the task's kind.</summary>
public sealed class GameTaskPreviews(IFoodService foods, IWashingService washing, MiniGameConfigsSet games, ICustomizationService customization)
{
    private static readonly Color Table = Color.Hex("FFD0C2"), Bath = Color.Hex("BFE8FB"), Wardrobe = Color.Hex("DDD2FB");

    public RectNode Of(GameTask task, float size) => task switch
    {
        IMiniGameTask { MiniGameType: var type } =>
            new RectNode("Preview", new Image { Picture = games.TryGetConfigById(type, out var game) ? game.GameSquare : null, Radius = size * 0.22f }) { SizeDelta = new Vector2(size) },
        IFoodTask { FoodType: var type } => On(Table, Picture(PictureOf(type), size), size),
        MeltMultipleSubstancesTask => On(Table, Picture(foods.GetFoodConfigByType(FoodType.Burger)!.SubstanceSprite, size), size),
        ISoapTask { SoapType: var type } => On(Bath, Picture(washing.GetSoapConfigByType(type)!.SoapSprite, size), size),
        TalkToBuddyMultipleTimesTask => Sign("sound-on", Look.Mood, size),
        IPropertyTask { Property: var property } when Need.Of(property) is var need => Sign(need.Icon, need.Color, size),
        ICustomizationTask { ItemId: var id } when customization.ActualItemsSetConfig.TryGetItemById(id, out var item) => On(Wardrobe, Picture(item.PreviewSpriteReference, size), size),
        _ => On(Wardrobe, Picture(LootBoxConfigSet.All.LootBoxConfigs[0].LootBoxSprite, size), size),
    };

    /// <summary>Returns the food's picture, or that of its substance if the player has none and must melt it first.</summary>
    private string PictureOf(FoodType type) =>
        foods.GetFoodConfigByType(type) is var food && foods.GetFoodRecordByType(type).Count > 0 ? food!.FoodSprite : food!.SubstanceSprite;

    private static RectNode Picture(string name, float size) => new("Picture", new Image { Picture = name, KeepsAspect = true }) { SizeDelta = new Vector2(size * 0.84f) };

    private static RectNode Sign(string icon, Color color, float size) => On(Color.Lerp(color, Look.Panel, 0.65f), Icon.Template(icon, color, size * 0.66f), size);

    private static RectNode On(Color ground, RectNode picture, float size) =>
        new("Preview", new Image { Color = ground, Radius = size * 0.22f }, picture) { SizeDelta = new Vector2(size) };
}
