using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.UI.EggRoom;

/// <summary>Offers a random egg for watching a video advert. When no more eggs are on offer, it shows the time until the next one.</summary>
public sealed class EggsOfferButton : BaseEggsRoomButton
{
    private static readonly Vector2 EggPlace = new(0, 15);

    private readonly Button _button = new();
    private readonly RectNode _shines = Shines.Template(148).In(EggPlace.X, EggPlace.Y);
    private readonly RectNode _egg = new("Egg", new Image { Picture = "pictures/eggs/allreward", KeepsAspect = true }) { SizeDelta = new Vector2(92) };
    private readonly RectNode _invitation = Caption.Template("eggs/more", new Label { Size = 26, Color = Look.Ink, Fits = true });
    private readonly TimerDisplayer _timerDisplayer = new() { TimerFormat = TimerDisplayerFormat.WithHours };

    private readonly RectNode _videoMark = VideoMark.Template();

    [Inject] private readonly RandomEggs _randomEggs = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template()
    {
        (_invitation.SizeDelta, _invitation.AnchoredPosition) = (new Vector2(108, 34), new Vector2(0, -50));
        return Template(new RectNode("Offer", _button, new ButtonSound(), new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 38 },
            _shines, _egg, _invitation, _videoMark,
            new RectNode("Timer", new Label { Size = 24, Color = Look.Ink }, _timerDisplayer) { AnchoredPosition = new Vector2(0, -50) })
            { Anchor = new Vector2(0, 1), AnchoredPosition = new Vector2(88, -224), SizeDelta = new Vector2(128, 150) });
    }

    protected override void OnStart()
    {
        base.OnStart();
        BindData(() => _randomEggs.RestEnd, CheckRandomEggAvailability);
    }

    protected override void OnUpdate() => _timerDisplayer.Timer?.Tick();

    protected override void HandlePress() => Waits.Forget(Take);

    private async Task Take()
    {
        if (await _randomEggs.Take())
            await _gifts.Show();
    }

    private void CheckRandomEggAvailability(DateTimeOffset? restEnd)
    {
        var areThereAny = restEnd is null;
        _button.IsInteractable = _invitation.IsActive = _videoMark.IsActive = _shines.IsActive = areThereAny;
        _timerDisplayer.Node.IsActive = !areThereAny;
        Sway(areThereAny);
        if (restEnd is not { } end)
            return;
        var timer = new Timer(Clock, end);
        timer.Start();
        _timerDisplayer.SetTimer(timer);
    }

    private void Sway(bool isSwaying)
    {
        _tweens.Kill(_egg);
        (_egg.AnchoredPosition, _egg.Angles) = (EggPlace, Vector3.Zero);
        if (!isSwaying)
            return;
        _tweens.To(_egg, 0, 6, 1, height => _egg.AnchoredPosition = EggPlace + new Vector2(0, height)).Ease(Ease.InOutSine).Loop(backAndForth: true);
        _tweens.To(_egg, 2, -6, 1, degrees => _egg.Angles = new Vector3(0, 0, degrees)).Ease(Ease.InOutSine).Loop(backAndForth: true);
    }
}
