using System.Numerics;

namespace Nubbix.UI.MiniGames.StuffNinja;

/// <summary>The slicing game's instruction card, which waits for the player's tap.</summary>
public sealed class Intro : Component
{
    private const float MoveTime = 0.3f, SlideDistance = 100;

    /// <summary>Seconds between the card's exit and the first throw, for the gong and the pet's greeting.</summary>
    private const double StartDelay = 2.7;

    [Inject] private readonly Tweens _tweens = null!;

    private readonly AudioSource _appearance = new() { Sound = "sounds/ninja/card" }, _gong = new() { Sound = "sounds/ninja/gong" };
    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private RectNode _card = null!;
    private readonly InvokableEvent _onBegin = new();
    private TaskCompletionSource _tap = new();

    /// <summary>Raised when the player taps the card and the gong sounds.</summary>
    public Event OnBegin => _onBegin;

    public static RectNode Template()
    {
        var intro = new Intro();
        var title = Caption.Template("ninja/title", new Label { Size = 52, Color = Look.Ink });
        (title.SizeDelta, title.AnchoredPosition) = (new Vector2(520, 70), new Vector2(0, 170));
        var story = Caption.Template("ninja/story", new Label { Size = 32, Color = Look.Ink, Wraps = true });
        (story.SizeDelta, story.AnchoredPosition) = (new Vector2(460, 90), new Vector2(0, -70));
        var start = TextButton.Template("Start", "ninja/start", Look.Energy);
        start.AnchoredPosition = new Vector2(0, -170);
        // a tap anywhere on the card acts like the Start button
        var card = new Button();
        card.Clicked += intro.Begin;
        start.Get<Button>()!.Clicked += intro.Begin;
        intro._card = new RectNode("Card", intro._group, card, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 48 },
            title, Example("donut", "check", Look.Energy, -115), Example("burr", "close", Look.Alarm, 115), story, start)
            { SizeDelta = new Vector2(580, 500), IsActive = false };
        return new RectNode("Intro", new Canvas { Order = CanvasOrder.Play }, intro, intro._card);
    }

    /// <summary>Shows the card. The task ends when the round can start.</summary>
    public async Task Present()
    {
        (_card.IsActive, _card.AnchoredPosition, _group.IsInteractable) = (true, new Vector2(0, -SlideDistance), true);
        _appearance.Play();
        _ = _tweens.MoveTo(_card, Vector2.Zero, MoveTime);
        await _tweens.Fade(_group, 1, MoveTime);
        _tap = new();
        await Waits.Await(_tap.Task);

        _group.IsInteractable = false;
        _gong.Play();
        _onBegin.Invoke();
        _ = _tweens.MoveTo(_card, new Vector2(0, SlideDistance), MoveTime);
        await _tweens.Fade(_group, 0, MoveTime);
        _card.IsActive = false;
        await Waits.Delay(StartDelay);
    }

    private void Begin() => _tap.TrySetResult();

    protected override void OnWake()
    {
        Node.Add(_appearance);
        Node.Add(_gong);
    }

    private static RectNode Example(string thing, string sign, Color color, float x)
    {
        var example = Thing.Template(thing, 140);
        example.AnchoredPosition = new Vector2(x, 55);
        var mark = Icon.Template(sign, color, 56);
        mark.AnchoredPosition = new Vector2(58, -48);
        example.Add(mark);
        return example;
    }
}
