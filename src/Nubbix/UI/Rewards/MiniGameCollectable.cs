namespace Nubbix.UI.Rewards;

/// <summary>Reward card for a newly unlocked mini game, which the player reveals by opening a gift box.</summary>
public sealed class MiniGameCollectable(Gift game, string name) : BoxedCollectable(game)
{
    protected override string PresenterType => "mini_game";

    public override RectNode Template() => BuildBoxed(
        new RectNode("Picture", new Image { Picture = Gifts[0].View.Picture, KeepsAspect = true, Radius = 48 }),
        Title("reward/game", new { name }), "reward/great");

    protected override void OnStart() => Waits.Forget(async () =>
    {
        ShowButtons(false);
        await Unpack();
        _ = AnimateAppear();
        await Waits.Delay(0.4);
        ShowButtons(true);
    });
}
