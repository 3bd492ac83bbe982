using System.Numerics;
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
    protected Image FoodImage { get; } = Picture();
    protected Image ShadowImage { get; } = Picture();
    protected Sprite FoodSprite { get; private set; } = null!;

    protected static Image Picture() => new() { IsTouchable = false, KeepsAspect = true };

    protected override void OnStart()
    {
        var config = _foodService.GetFoodConfigByType(FoodType)!;
        ShadowImage.Sprite = _content.Load<Sprite>(config.FoodShadowSprite);
        FoodImage.Sprite = FoodSprite = _content.Load<Sprite>(config.FoodSprite);
        var group = Node.Get<CanvasGroup>()!;
        group.Alpha = 0;
        Tweens.Fade(group, 1, FadeTime);
    }
}
