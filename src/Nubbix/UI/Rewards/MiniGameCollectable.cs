using System.Numerics;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.Rewards;

/// <summary>A new game hides in a box. It is given with the next card, or at the end.</summary>
public sealed class MiniGameCollectable(MiniGameConfig game) : CollectableObject(0)
{
    private readonly ExplodableButton _explodableButton = new();
    private readonly RectNode _question = Title("reward/box");
    private RectNode _title = null!;

    protected override string PresenterType => "mini_game";

    public override RectNode Template()
    {
        var box = _explodableButton.Template();
        box.AnchoredPosition = new Vector2(0, GiftHeight);
        _title = Title(game.GameNameLocalizationKey);
        return Build(new RectNode("Picture", new Image { Picture = game.GameThumbnail, KeepsAspect = true, Radius = 48, IsTouchable = false }), _title, "reward/play", box, _question);
    }

    protected override void OnStart() => Waits.Forget(Unpack);

    private async Task Unpack()
    {
        Show(false);
        ShowButtons(false);
        _explodableButton.Activate();
        await _explodableButton.ClickAwaiter;
        Show(true);
        _ = AnimateAppear();
        await Waits.Delay(0.4);
        ShowButtons(true);
    }

    private void Show(bool isShown) => _question.IsActive = !(Picture.IsActive = _title.IsActive = isShown);
}
