using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Rewards;

/// <summary>A card of the reward screen: a gift in front of the background's bright circle, its name, and a collect button. Inactive until it is presented.</summary>
public abstract class CollectableObject(IReadOnlyList<Gift> gifts) : Component, ICanBePresented
{
    /// <summary>Height of the circle's centre above the screen's centre, in UI units.</summary>
    public const float GiftHeight = 230;

    /// <summary>Width and height of the gift's picture in UI units.</summary>
    public const float GiftSize = 370;

    protected const float ButtonHeight = -84;
    protected const float AppearTime = 0.5f;

    private const float TitleHeight = 10;
    private const float Sway = 1.3f;

    private readonly CanvasGroup _containerCanvasGroup = new();
    private readonly List<Button> _collectButtons = [];

    [Inject] private readonly IAnalyticsService _analyticsService = null!;

    [Inject] protected Tweens Tweens { get; private init; } = null!;

    /// <summary>The gift's picture.</summary>
    public RectNode Picture { get; private set; } = null!;

    /// <summary>Current height of the gift's circle above the screen's centre, in UI units.</summary>
    public float CircleHeight => GiftHeight + Card.AnchoredPosition.Y;

    public bool IsPresented { get; private set; }
    public IReadOnlyList<Gift> Gifts => gifts;

    /// <summary>The gift with its title and buttons.</summary>
    protected RectNode Card { get; private set; } = null!;

    /// <summary>The card's type name in analytics events.</summary>
    protected abstract string PresenterType { get; }

    public abstract RectNode Template();

    public void Present() => Node.IsActive = true;
    public void Hide() => Node.IsActive = false;

    /// <summary>Reports that a reward was collected.</summary>
    public static void Track(IAnalyticsService analytics, string presenterType, bool force) =>
        analytics.TrackEvent("presenter_screen", "collected", new Dictionary<string, object> { ["type"] = presenterType, ["by_close"] = force });

    public virtual void MarkAsPresented(bool force)
    {
        Track(_analyticsService, PresenterType, force);
        IsPresented = true;
        Hide();
    }

    protected static RectNode Title(string key, object? tokens = null)
    {
        var title = Caption.Template(key, new Label { Size = 62, Color = Color.White, Outline = Look.Level.Shade(2.6f), Fits = true }, tokens);
        (title.SizeDelta, title.AnchoredPosition) = (new Vector2(640, 100), new Vector2(0, TitleHeight));
        return title;
    }

    /// <summary>Creates the title: a single gift's name, or the localized text <paramref name="severalKey"/> with the count.</summary>
    protected RectNode CountedTitle(string severalKey, string name) =>
        Gifts.DistinctBy(gift => gift.View).Count() == 1 ? Title("reward/several", new { name, count = Gifts.Count }) : Title(severalKey, new { count = Gifts.Count });

    protected static RectNode Title(RewardView view) => Title(view.NameKey, view.Tokens);

    protected RectNode Build(RectNode picture, RectNode title, string buttonKey, params ReadOnlySpan<IPart> parts)
    {
        (Picture, picture.SizeDelta) = (picture, new Vector2(GiftSize));
        var collect = TextButton.Template("Collect", buttonKey, Look.Energy);
        collect.AnchoredPosition = new Vector2(0, ButtonHeight);
        collect.Add(new BackButton());
        _collectButtons.Add(collect.Get<Button>()!);
        // the gift is clickable too, as young players tap it first
        var touch = new Button();
        touch.Clicked += HandleGiftTouch;
        Card = new RectNode("Card", [_containerCanvasGroup,
            new RectNode("Circle", touch, picture) { AnchoredPosition = new Vector2(0, GiftHeight), SizeDelta = picture.SizeDelta }, title, collect, .. parts]).Stretch();
        return new RectNode(PresenterType, this, Card) { IsActive = false }.Stretch();
    }

    protected virtual void HandleGiftTouch() => _collectButtons[0].Click();

    protected void ShowButtons(bool areShown)
    {
        foreach (var button in _collectButtons)
            button.Node.IsActive = areShown;
    }

    /// <summary>Fades the card in, pops the gift up and starts its looping sway.</summary>
    protected Tween AnimateAppear()
    {
        StopTweens();
        Card.IsActive = true;
        (_containerCanvasGroup.Alpha, _containerCanvasGroup.IsInteractable) = (0, false);
        Tweens.Fade(_containerCanvasGroup, 1, AppearTime);
        Tweens.To(Picture, 0, 7, Sway, degrees => Picture.Angles = new Vector3(0, 0, degrees)).Ease(Ease.InOutSine).Loop(backAndForth: true);
        Tweens.To(Picture, -12, 14, Sway, height => Picture.AnchoredPosition = new Vector2(0, height)).Ease(Ease.InOutSine).Loop(backAndForth: true);
        Picture.Scale = Vector3.Zero;
        return Tweens.ScaleTo(Picture, 1, AppearTime).Ease(Ease.OutBack);
    }

    protected override void OnWake()
    {
        foreach (var button in _collectButtons)
            button.Clicked += () => MarkAsPresented(false);
    }

    protected override void OnEnable() => AnimateAppear();

    /// <summary>Ignores input until the card is half visible, as a click may have been meant for the previous card.</summary>
    protected override void OnUpdate() => _containerCanvasGroup.IsInteractable = _containerCanvasGroup.Alpha > 0.5f;

    protected override void OnDisable() => StopTweens();

    private void StopTweens()
    {
        Tweens.Kill(_containerCanvasGroup);
        Tweens.Kill(Picture);
    }
}
