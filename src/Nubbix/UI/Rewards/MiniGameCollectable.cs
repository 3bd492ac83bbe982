using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.Rewards;

/// <summary>A new game hides in a box. It is given with the next card, or at the end.</summary>
public sealed class MiniGameCollectable(MiniGameConfig game) : BoxedCollectable(0)
{
    protected override string PresenterType => "mini_game";

    public override RectNode Template() => BuildBoxed(
        new RectNode("Picture", new Image { Picture = game.GameThumbnail, KeepsAspect = true, Radius = 48 }), game.GameNameLocalizationKey, "reward/great");

    protected override void OnStart() => Waits.Forget(async () =>
    {
        await Unpack();
        ShowButtons(true);
    });
}
