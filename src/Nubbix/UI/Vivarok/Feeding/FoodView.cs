using Nubbix.Game.Services.Foods;

namespace Nubbix.UI.Vivarok;

/// <summary>The picture of a food, with its shadow.</summary>
public class FoodView : DataBindingView
{
    private const float FadeTime = 0.1f;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly IFoodService _foodService = null!;
    [Inject] protected Tweens Tweens { get; private init; } = null!;

    public required FoodType FoodType { get; init; }

    /// <summary>Whether to show the food as an unmelted substance, still in its jelly.</summary>
    protected virtual bool IsSubstance => false;
    protected Image FoodImage { get; } = Picture();
    protected Image ShadowImage { get; } = Picture();

    protected static Image Picture() => new() { KeepsAspect = true };

    protected override void OnStart()
    {
        Node.Get<CanvasGroup>()!.Alpha = 0;
        Waits.Forget(Appear);
    }

    protected virtual void Show(Sprite food, Sprite shadow) => (FoodImage.Sprite, ShadowImage.Sprite) = (food, shadow);

    private async Task Appear()
    {
        var config = _foodService.GetFoodConfigByType(FoodType)!;
        var (picture, pictureShadow) = IsSubstance ? (config.SubstanceSprite, config.SubstanceShadowSprite) : (config.FoodSprite, config.FoodShadowSprite);
        var (food, shadow) = (_content.LoadAsync<Sprite>(picture), _content.LoadAsync<Sprite>(pictureShadow));
        Show(await Waits.Await(food), await Waits.Await(shadow));
        _ = Tweens.Fade(Node.Get<CanvasGroup>()!, 1, FadeTime);
    }
}
