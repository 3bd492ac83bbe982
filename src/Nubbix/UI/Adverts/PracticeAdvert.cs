/*
 * Plays one placeholder advert as a screen of a queue navigator. Template resolves the args and
 * Build assembles the stage, clock and buttons; OnAppear fades the screen in and opens the
 * curtain, while OnStart reports Displayed and starts the countdown in Run. When the countdown
 * ends, a video reports its reward and closes, and an interstitial swaps the clock for the close
 * button. Both buttons and the end of a video go through Close, which only asks the navigator;
 * OnDisappear then reports Dismissed and plays the exit.
 */
using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Ads;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Adverts;

/// <summary>Parameters of one practice advert: the act, its duration, whether it is a rewarded video, and the callback for ad events.</summary>
public sealed record PracticeAdvertArgs(Act Act, int Seconds, bool IsVideo, Action<AdEventType> Report);

/// <summary>
/// A placeholder advert in which a friend performs. An interstitial shows a close button when its countdown ends. A rewarded video
/// can be left at any time without the reward; at its end it grants the reward and closes itself.
/// </summary>
public sealed class PracticeAdvert(PracticeAdvertArgs args) : QueueScreen
{
    public const string Sound = "advertVol";

    private const float CurtainTime = 0.5f, FadeTime = 0.25f;

    private static readonly Vector2 RingPlace = new(-70, -70), RingSize = new(92);

    private static readonly AnimationClip<Joint> Clapping = new("Clapping", 1, (pose, t) => pose[Joint.LeftArm] = pose[Joint.RightArm] = 150 + 12 * Wave(t, 1)) { Loops = true };

    private static readonly AnimationClip<Dial> Watching = new("Watching", 4, (pose, t) =>
    {
        pose[Dial.FeelersUp] = 0.8f;
        pose[Dial.LeanLeft] = 0.2f * Wave(t, 2);
    }) { Loops = true };

    private readonly CanvasGroup _group = new();
    /// <summary>
    /// Starts at 0 because the stage stays hidden until the curtain is half open; MoveCurtain
    /// drives it from then on.
    /// </summary>
    private readonly CanvasGroup _stageGroup = new() { Alpha = 0 };
    private readonly Image _curtain = Theatre.Picture(Camera.Screen, isOpen: true, boards: 800, tie: 700);
    private readonly SceneCameraDisabler _cameraDisabler = new() { Enabled = false };
    /// <summary>
    /// Kept in a field because Stage puts it on the artist's node and Run later calls it for the
    /// bow.
    /// </summary>
    private readonly Performer _performer = new(args.Act);
    private readonly RoundGauge _ring = new(80, Look.Level) { HasAlarm = false };
    private readonly Label _count = new() { Text = $"{args.Seconds}", Size = 40, Color = Look.Ink };
    /// <summary>
    /// The clock and the cross are filled in by Build, which Template calls right after the
    /// constructor.
    /// </summary>
    private RectNode _clock = null!;
    private RectNode _cross = null!;

    [Inject] private readonly AppEvents _app = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject(NavigatorId.RootLoader)] private readonly QueueNavigator _loaders = null!;

    /// <summary>
    /// The scope must hold a PracticeAdvertArgs; PracticeNetwork.Show supplies it when it queues
    /// the advert.
    /// </summary>
    public static RectNode Template(Container scope) => new PracticeAdvert(scope.Resolve<PracticeAdvertArgs>()).Build();

    private RectNode Build()
    {
        var title = Caption.Template(args.Act.TitleKey, new Label { Size = 58, Color = Color.White, Outline = Look.Level.Shade(2.6f), Fits = true });
        (title.Anchor, title.AnchoredPosition, title.SizeDelta) = (new Vector2(0.5f, 1), new Vector2(0, -182), new Vector2(660, 90));
        _clock = new RectNode("Clock", Look.Sheet(46), _ring.Template(), new RectNode("Count", _count))
            { Anchor = Vector2.One, AnchoredPosition = RingPlace, SizeDelta = RingSize };
        // The cross sits in the same place as the clock and starts hidden. Run swaps the two when
        // an interstitial's countdown ends; for a video the cross stays hidden, and the notice's
        // stop button is the one to use.
        _cross = RoundButton.Template("Close", "close", new BackButton(), new ComponentScaleAnimation());
        (_cross.Anchor, _cross.AnchoredPosition, _cross.IsActive) = (Vector2.One, RingPlace, false);
        _cross.Get<Button>()!.Clicked += Close;

        return new RectNode("Advert", this, _group,
            new RectNode("Curtain", _curtain).Stretch(),
            new RectNode("Show", _stageGroup, new Tableau(Camera.Screen, [.. Stage()]) { Middle = new Vector2(0, 8.5f), PixelsPerUnit = 1 }.Template(), title).Stretch(),
            Notice(), _clock, _cross, _cameraDisabler).Stretch();
    }

    public override void OnAppear(Action? onComplete)
    {
        _group.Alpha = 0;
        // Completion follows the 0.25 s fade, not the curtain, which takes 0.5 s and is still
        // opening at that point.
        _tweens.Fade(_group, 1, FadeTime).OnDone(() => onComplete?.Invoke());
        MoveCurtain(0, 1);
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        _cameraDisabler.Enabled = true;
    }

    public override void OnDisappear(Action? onComplete)
    {
        // The cameras come back first, because the scene becomes visible again as the advert fades
        // out.
        _cameraDisabler.Enabled = false;
        // disable the advert's buttons, but keep blocking clicks to the screen below while the curtain still covers it
        _group.IsInteractable = false;
        args.Report(AdEventType.Dismissed);
        MoveCurtain(1, 0);
        // The fade waits until the curtain has closed, so the screen is gone 0.5 + 0.25 = 0.75 s
        // after Dismissed was reported.
        _tweens.Sequence(_group).Wait(CurtainTime).Append(_tweens.Fade(_group, 0, FadeTime)).OnDone(() => onComplete?.Invoke());
    }

    protected override void OnStart()
    {
        args.Report(AdEventType.Displayed);
        Waits.Forget(Run());
    }

    /// <summary>Runs the countdown, which pauses while the window has no focus or a loading screen covers the advert.</summary>
    private async Task Run()
    {
        var left = (float)args.Seconds;
        // With zero seconds the loop is skipped, so the division by args.Seconds below never sees
        // a zero.
        while (left > 0)
        {
            await Waits.NextFrame();
            if (!_app.HasFocus || _loaders.Current is not null)
                continue;
            // Only unpaused frames reach this line. With 5 seconds in total and 4.2 left, the ring
            // shows 0.84 and the label, rounded up, shows 5; the last step may go below zero,
            // hence the clamps.
            left -= Clock.Delta;
            _ring.Show(Math.Max(0, left / args.Seconds));
            _count.Text = $"{MathF.Ceiling(Math.Max(0, left)):0}";
        }
        // The player may have left during the countdown; without this check a stopped video would
        // still grant its reward.
        if (!IsOpen)
            return;
        if (args.IsVideo)
        {
            // Reported before Close, so that the reward arrives ahead of the Dismissed event from
            // OnDisappear.
            args.Report(AdEventType.RewardReceived);
            Close();
            return;
        }
        _performer.TakeABow();
        (_clock.IsActive, _cross.IsActive) = (false, true);
    }

    private void Close() => Navigator.CreateCloseRequest(this);

    private void MoveCurtain(float from, float to)
    {
        // Stops a curtain that is still moving, otherwise two tweens would write the same values.
        _tweens.Kill(_curtain);
        _tweens.To(_curtain, from, to, CurtainTime, open =>
        {
            _curtain.Material!.Set("Open", open);
            // The stage appears only in the second half of the opening: its alpha is 0 up to open
            // = 0.5, 0.5 at 0.75 and 1 at 1.
            _stageGroup.Alpha = Math.Clamp(2 * open - 1, 0, 1);
        });
    }

    private IEnumerable<Node> Stage()
    {
        yield return new Node("Artist", new Friend(args.Act.Friend), new FriendVoice { Bus = Sound }, _performer) { Position = new Vector3(0, 5.15f, 0), Scale = new Vector3(1.95f) };
        // Spreads the props evenly over one cycle: three props get 0, 0.33 and 0.67. The cast
        // matters, since integer division would give them all 0.
        for (var i = 0; i < args.Act.Props.Count; i++)
            yield return new Node("Food", new Prop($"foods/{args.Act.Props[i]}"), new Juggled((float)i / args.Act.Props.Count)) { Scale = new Vector3(0.6f) };
        yield return new Node("Pet", new StagePet(Watching)) { Position = new Vector3(0, -3.1f, 6), Angles = new Vector3(0, 180, 0) };
        // the performer isn't also in the audience
        var friends = new[] { "Orange", "Cube", "Peppy" }.Where(name => name != args.Act.Friend).ToArray();
        yield return Spectator(friends[0], 3.5f);
        yield return Spectator(friends[1], -3.45f);
    }

    private static Node Spectator(string name, float x) =>
        new(name, new Friend(name), new Clapper()) { Position = new Vector3(x, -0.5f, 6), Angles = new Vector3(0, 180, 0), Scale = new Vector3(1.12f) };

    /// <summary>Builds the "practice advert" notice. For a rewarded video it adds a stop button and a warning that stopping forfeits the reward.</summary>
    private RectNode Notice()
    {
        var line = Caption.Template("advert/title", new Label { Size = 30, Color = Look.Ink, Fits = true });
        (line.Anchor, line.AnchoredPosition, line.SizeDelta) = (new Vector2(0.5f, 0), new Vector2(0, 36), new Vector2(600, 56));
        var notice = new RectNode("Notice", Look.Sheet(34), line)
            { Anchor = new Vector2(0.5f, 0), Pivot = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 32), SizeDelta = new Vector2(640, args.IsVideo ? 164 : 68) };
        if (!args.IsVideo)
            return notice;
        var text = Caption.Template("advert/stop-story", new Label { Size = 28, Font = Font.Body, Color = Look.Ink, Align = Align.Left, Fits = true });
        (text.AnchoredPosition, text.SizeDelta) = (new Vector2(150, 28), new Vector2(290, 60));
        var stop = TextButton.Template("Stop", "advert/stop", Look.Mood);
        (stop.AnchoredPosition, stop.SizeDelta) = (new Vector2(-156, 30), new Vector2(290, 76));
        stop.Get<Button>()!.Clicked += Close;
        notice.Add(text);
        notice.Add(stop);
        return notice;
    }

    /// <summary>
    /// Needs a Friend on the same node, whose animator it starts on the looping clap.
    /// </summary>
    private sealed class Clapper : Component
    {
        protected override void OnStart() => Node.Get<Friend>()!.Animator.Actions.Play(Clapping, 0);
    }
}
