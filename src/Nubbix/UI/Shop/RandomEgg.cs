/*
 * Builds the card for the free eggs and keeps it in step with RandomEggs. Template creates the
 * nodes that OnWake and Show use, so it must run first. OnWake binds Left to the story text and
 * RestEnd to Show, which switches between the button and the countdown. OnUpdate ticks the timer
 * that Show hands to _time.
 */
using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.UI.Shop;

/// <summary>Shop card that gives a few eggs a day, each for watching a video advert. When none are left it shows a countdown.</summary>
public sealed class RandomEgg : ShopSection
{
    public const string SectionId = "RandomEgg";

    private readonly TimerDisplayer _time = new() { TimerFormat = TimerDisplayerFormat.WithHours };

    [Inject] private readonly RandomEggs _eggs = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private RectNode _button = null!, _terms = null!, _again = null!;

    public override string Id => SectionId;

    public override RectNode Template()
    {
        (_button, _terms) = (Pay("shop/video", Look.Mood, Take), Terms("shop/no-money"));
        var card = Card(164, "eggs/allreward", "shop/egg", "shop/egg-left", _button, _terms);
        // lower the egg, so that it stays inside the card while it bobs
        ((RectNode)card.Find("eggs/allreward")!).In(-248, -10);
        _again = card.Add(new RectNode("Again",
            Terms("shop/again").Sized(200, 36).In(0, 22),
            new RectNode("Time", new Label { Size = 36, Color = Look.Ink }, _time).Sized(200, 50).In(0, -16)).In(232, 0));
        return card;
    }

    protected override void OnWake()
    {
        var egg = Node.Find("eggs/allreward")!;
        // The egg rises 16 units from the place it has now, so Template must have lowered it
        // already. The tilt below has the same duration and easing, which keeps both movements in
        // step.
        _tweens.MoveTo(egg, egg.Position + new Vector3(0, 16, 0), 1).Ease(Ease.InOutSine).Loop(backAndForth: true);
        _tweens.To(egg, 3, -7, 1, degrees => egg.Angles = new Vector3(0, 0, degrees)).Ease(Ease.InOutSine).Loop(backAndForth: true);
        BindData(() => _eggs.Left, left => Node.Find("Story")!.Get<PTextLocalization>()!.Tokens = new { count = left });
        BindData(() => _eggs.RestEnd, Show);
    }

    /// <summary>
    /// There is no timer until Show has received an end time, hence the null check.
    /// </summary>
    protected override void OnUpdate() => _time.Timer?.Tick();

    private async Task Take()
    {
        // Gifts are shown only if an egg was really taken. The button stays disabled until they
        // are done, since Pay awaits this task.
        if (await _eggs.Take())
            await _gifts.Show();
    }

    private void Show(DateTimeOffset? restEnd)
    {
        // A null end means that eggs are available: the button and its terms show, and no timer is
        // started.
        var areThereAny = restEnd is null;
        (_button.IsActive, _terms.IsActive, _again.IsActive) = (areThereAny, areThereAny, !areThereAny);
        if (restEnd is not { } end)
            return;
        var timer = new Timer(Clock, end);
        timer.Start();
        _time.SetTimer(timer);
    }
}
