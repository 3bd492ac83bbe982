using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// <summary>The bubble beside the pet's head that suggests an activity. A tap opens that activity.</summary>
public sealed class InfoBubblePanel : Component
{
    private const float AppearTime = 0.35f, DisappearTime = 0.2f, BreathTime = 0.55f;
    private const float Largest = 1.05f, Smallest = 0.95f;

    private static readonly Vector2 Size = new(148, 128);

    private readonly Image _picture = new() { KeepsAspect = true };
    private readonly Image _framedPicture = new() { Radius = 28 };
    private readonly Surface _badge = new() { Radius = 28, LipHeight = 0, HasShine = false };
    private readonly Image _badgeIcon = new() { KeepsAspect = true };
    private readonly CanvasGroup _canvasGroup = new() { Alpha = 0 };
    private readonly RectNode _body = new("Body", new Button(), new ButtonSound()) { SizeDelta = Size, Pivot = new Vector2(0.2f, -0.2f) };

    [Inject] private readonly BubbleTriggerHandler _trigger = null!;
    [Inject] private readonly BubbleContentProvider _contents = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Attention _attention = null!;
    [Inject] private readonly Random _random = null!;
    [Inject] private readonly Log _log = null!;

    private BubbleContent? _current;
    private GameActivityType _activity, _shownActivity;
    private bool _isHiding;

    /// <summary>The middle of the bubble on the screen, or null while it is hidden.</summary>
    public Vector2? Place => _body.IsActiveInTree && _trigger.Activity == _activity ? _body.MiddleOnScreen : null;

    /// <summary>Shows a random activity until it is tapped or the suggested activity changes.</summary>
    public async Task ShowRandomBubble()
    {
        var activities = Enum.GetValues<GameActivityType>();
        if (Choose(activities[_random.Next(activities.Length)]) is { } content)
            Show(await _content.LoadAsync<Sprite>(content.Picture), content.IsFramed);
    }

    public RectNode Template()
    {
        var tail = Icon.Template("bubble-tail", Look.Panel, 44);
        (tail.Anchor, tail.AnchoredPosition) = (Vector2.Zero, new Vector2(36, -8));
        var frame = new RectNode("Framed picture", _framedPicture).Stretch(left: 10, right: 10, bottom: 10, top: 10);
        _body.Add(_canvasGroup);
        _body.Add(tail);
        _body.Add(new RectNode("Face", new Surface { Color = Look.Panel, Radius = 40, LipHeight = 0, HasShine = false }) { SizeDelta = Size });
        _body.Add(new RectNode("Picture", _picture) { SizeDelta = new Vector2(96) });
        _body.Add(frame);
        _body.Add(new RectNode("Need", _badge, new RectNode("Icon", _badgeIcon) { SizeDelta = new Vector2(38) })
            { Anchor = new Vector2(1, 0), AnchoredPosition = new Vector2(-14, 16), SizeDelta = new Vector2(56) });
        return new RectNode("Bubble", this, _body) { AnchoredPosition = new Vector2(176, 140), SizeDelta = Vector2.Zero };
    }

    protected override void OnWake()
    {
        (_body.IsActive, _body.Scale) = (false, Vector3.Zero);
        _body.Get<Button>()!.Clicked += HandleBubbleClick;
        Waits.Forget(Speak);
    }

    protected override void OnDestroy() => _attention.Rest(this);

    private void HandleBubbleClick()
    {
        // ignore taps on a bubble that is outdated or already hiding
        if (_trigger.Activity != _activity || _isHiding)
            return;
        _trigger.BubbleClicked();
        _current?.HandleContentClick();
        Track("pressed");
        // a bubble from ShowRandomBubble belongs to no suggested activity, so no change of activity will hide it
        if (_activity == GameActivityType.None)
            Waits.Forget(Hide);
    }

    /// <summary>
    /// Loops forever, replacing the bubble whenever the suggested activity changes or the content is outdated. A covered bubble stays as it is until the player returns.
    /// </summary>
    private async Task Speak()
    {
        GameActivityType? request = null;
        while (true)
        {
            await Waits.Until(() => !_trigger.IsCovered && (_trigger.Request != request || _body.IsActive && _current is not null && _current.IsOutdated()));
            if (_body.IsActive)
                await Hide();
            request = _trigger.Request;
            _activity = request ?? GameActivityType.None;
            if (request is null)
                continue;
            // a suggestion that fails is logged and doesn't end the loop
            var suggestion = Suggest(_activity);
            Waits.Forget(suggestion);
            await Task.WhenAny(suggestion);
        }
    }

    private async Task Suggest(GameActivityType activity)
    {
        if (Choose(activity) is not { } content)
            return;
        var picture = await _content.LoadAsync<Sprite>(content.Picture);
        // the activity may have changed while the picture loaded
        if (_trigger.Request != activity)
            return;
        Show(picture, content.IsFramed);
        Track("show");
    }

    private BubbleContent? Choose(GameActivityType activity)
    {
        (_current, _shownActivity) = (_contents.GetContent(activity), activity);
        if (_current is null)
            _log.Warning("No content found for specified enum!");
        else
            Mark(_current.Need);
        return _current;
    }

    /// <summary>Shows the need's gauge icon as a badge, as an item's picture alone may not make the need clear.</summary>
    private void Mark(Need? need)
    {
        _badge.Node.IsActive = need is not null;
        if (need is not null)
            (_badge.Color, _badgeIcon.Sprite) = (need.Color, _content.Load<Sprite>($"pictures/icons/{need.Icon}"));
    }

    private void Show(Sprite picture, bool isFramed)
    {
        (_picture.Sprite, _framedPicture.Sprite) = (picture, picture);
        (_picture.Node.IsActive, _framedPicture.Node.IsActive) = (!isFramed, isFramed);
        _body.IsActive = true;
        _attention.Call(this, _trigger.Priority);
        _tweens.Kill(_body);
        _tweens.Fade(_canvasGroup, 1, AppearTime);
        _tweens.ScaleTo(_body, Largest, AppearTime).Ease(Ease.OutBack)
            .OnDone(() => _tweens.Sequence(_body).Append(_tweens.ScaleTo(_body, Smallest, BreathTime).Ease(Ease.InOutSine)).Loop(backAndForth: true));
    }

    private async Task Hide()
    {
        _isHiding = true;
        _tweens.Kill(_body);
        await _tweens.ScaleTo(_body, 0, DisappearTime).Ease(Ease.InBack);
        (_body.IsActive, _isHiding) = (false, false);
        _attention.Rest(this);
    }

    private void Track(string action) => _analytics.TrackEvent("requirement_bubble", action, new() { ["bubble_type"] = $"{_shownActivity}" });
}

public static class RequirementsBubbleInstaller
{
    public static RectNode Install(Container container)
    {
        container.Single<BubbleContentProvider>();
        container.Single<BubbleTriggerHandler>();
        var bubble = new InfoBubblePanel();
        container.Value(bubble);
        return bubble.Template();
    }
}
