using System.Numerics;

namespace Nubbix.UI;

/// <summary>
/// The tutorial hand, which repeats a gesture. Any touch hides it until the player has been idle for a while.
/// With hint priority it pauses for HintPause seconds after each HintTime seconds in view, so that other hints and the suggestions in the pet's bubble get their turn.
/// </summary>
public sealed class HelpingHand : Component
{
    /// <summary>Prefix of the log line that lists the gesture's points, in screen coordinates (720 × 1280 UI units).</summary>
    public const string Sign = "A hand shows ";

    /// <summary>Seconds in which the hand appears and disappears.</summary>
    public const float FadeTime = 0.2f;

    private const float Size = 130, PressedScale = 0.8f, HintTime = 12, HintPause = 30;
    private const float PressTime = 0.2f, TapPause = 0.4f, DragTime = 0.7f, SwipeTime = 0.3f, RubTime = 2.4f, EightTime = 10, EightReach = 110;

    /// <summary>Offset of the fingertip from the picture's centre, as a fraction of its size.</summary>
    private static readonly Vector2 Fingertip = new(-0.13f, 0.42f);

    private readonly CanvasGroup _presence = new() { Alpha = 0, BlocksPointer = false };
    private readonly CanvasGroup _stroke = new();
    private readonly RectNode _picture = Thing.Template("hand", Size);
    private readonly RectNode _eight = new("Eight", new Image { Picture = "pictures/things/eight" }) { SizeDelta = new Vector2(2.3f * EightReach), IsActive = false };
    private readonly RectNode _finger;
    private readonly float _idleSeconds;
    private readonly PromptPriority _priority;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Input _input = null!;
    [Inject] private readonly Attention _attention = null!;
    [Inject] private readonly Log _log = null!;

    private Gesture? _gesture;
    private bool _hasTarget;
    private float _way;
    private float _rub;
    private float _idleSecondsLeft;
    private float _hintTime;
    private double _pauseEnd;
    private float _forcedSecondsLeft;

    private HelpingHand(float idleSeconds, PromptPriority priority) => (_idleSeconds, _priority, _finger) = (idleSeconds, priority, new RectNode("Finger", _stroke, _picture) { SizeDelta = Vector2.Zero });

    /// <summary>True while the hand has a target and no higher priority hides it. It may still be hidden by a touch, or be waiting to appear.</summary>
    public bool IsDue { get; private set; }

    /// <summary>True while the hand is visible.</summary>
    public bool IsShown { get; private set; }

    public RectNode Finger => _finger;

    /// <summary>Turns the hand upside down, for a target with too little room below it.</summary>
    public bool PointsDown { set => _finger.Angles = new Vector3(0, 0, value ? 180 : 0); }

    /// <summary>False while the parent screen is fading, as its elements aren't in their final positions yet.</summary>
    private bool IsScreenFadedIn => Node.Parent?.GetInParents<CanvasGroup>() is null or { Alpha: 1 };

    /// <summary>Builds a hand whose node stretches over its parent (a screen or a scene root). After a touch it reappears when the player has been idle for idleSeconds.</summary>
    public static RectNode Template(float idleSeconds = 3, PromptPriority priority = PromptPriority.Lesson)
    {
        var hand = new HelpingHand(idleSeconds, priority);
        return new RectNode("Helping hand", new Canvas { Order = CanvasOrder.HelpingHand }, hand, hand._presence, hand._eight, hand._finger).Stretch();
    }

    // Positions are screen coordinates, polled every frame: the hand follows a moving target and hides while a position is null.
    // "delay" is the time in seconds from the call until the hand appears.

    public void Tap(Func<Vector2?> place, float delay = 0) => Show(new(place, place, 0), delay);

    /// <summary>Like Tap, but the delay begins whenever the target appears.</summary>
    public void TapOnAppearance(Func<Vector2?> place, float delay) => Show(new(place, place, 0) { AppearanceDelay = delay });

    public void Drag(Func<Vector2?> from, Func<Vector2?> to, float delay = 0) => Show(new(from, to, DragTime), delay);
    public void Swipe(Func<Vector2?> from, Func<Vector2?> to) => Show(new(from, to, SwipeTime));

    /// <summary>Drags from one point to another and circles there; reach is the radius in UI units.</summary>
    public void Rub(Func<Vector2?> from, Func<Vector2?> around, Vector2 reach, float delay = 0) => Show(new(from, around, DragTime, reach), delay);

    /// <summary>Traces a horizontal figure eight, and shows a picture of the figure behind the hand.</summary>
    public void DrawEight(Func<Vector2?> around) => Show(new(around, around, 0, new Vector2(EightReach), IsEight: true));

    /// <summary>Shows the current gesture once in full, even while the player touches the screen.</summary>
    public void ForceGesture() => _forcedSecondsLeft = _gesture!.Duration;

    /// <summary>Clears the gesture, which hides the hand.</summary>
    public void Leave() => _gesture = null;

    protected override void OnUpdate()
    {
        var hadTarget = _hasTarget;
        _hasTarget = _gesture?.From() is not null;
        if (_hasTarget && !hadTarget && _gesture!.AppearanceDelay is { } delay)
            _idleSecondsLeft = delay;

        if (_input.Pointers.Count == 0)
            _idleSecondsLeft -= Clock.Delta;
        else if (_input.Pointers.Any(pointer => pointer.Phase == PointerPhase.Down))
            _idleSecondsLeft = _idleSeconds;

        if (Clock.Time >= _pauseEnd && IsScreenFadedIn && IsOnScreen(_gesture?.From()) && _gesture!.To() is not null)
        {
            _attention.Call(this, _priority);
            IsDue = _attention.IsTurnOf(this, _priority);
            Appear(IsDue && (_forcedSecondsLeft > 0 || _idleSecondsLeft <= 0 && _input.Pointers.Count == 0));
            if (IsShown)
                _forcedSecondsLeft -= Clock.Delta;
            _finger.AnchoredPosition = _gesture.At(_way, _rub) - Rect.MiddleOnScreen;
            _eight.AnchoredPosition = _gesture.From()!.Value - Rect.MiddleOnScreen;
            if (IsShown && _priority == PromptPriority.Hint && (_hintTime += Clock.Delta) > HintTime)
                (_hintTime, _pauseEnd) = (0, Clock.Time + HintPause);
        }
        else
        {
            _attention.Rest(this);
            IsDue = false;
            Appear(false);
        }
    }

    /// <summary>Hides the hand at once, so that it isn't seen for a moment when its screen returns.</summary>
    protected override void OnDisable()
    {
        _attention.Rest(this);
        IsDue = IsShown = false;
        _tweens.Kill(_presence);
        _tweens.Kill(_finger);
        _presence.Alpha = 0;
    }

    /// <summary>False for a target that is missing or off screen, such as on a shelf that is still sliding in.</summary>
    private static bool IsOnScreen(Vector2? place) => place is { } point && Vector2.Clamp(point, Vector2.Zero, Camera.Screen) == point;

    private void Show(Gesture gesture, float delay = 0)
    {
        (_gesture, _hasTarget) = (gesture, false);
        _eight.IsActive = gesture.IsEight;
        (_idleSecondsLeft, _forcedSecondsLeft) = (delay, 0);
        // hide first, so that the new gesture plays from its start
        Appear(false);
    }

    private void Appear(bool isShown)
    {
        if (isShown == IsShown)
            return;
        IsShown = isShown;
        _tweens.Kill(_presence);
        _tweens.Kill(_finger);
        _tweens.Fade(_presence, isShown ? 1 : 0, FadeTime);
        if (!isShown)
            return;
        ReachFrom(_gesture!.At(0, 0).X < Camera.Screen.X - Size ? 1 : -1);
        Move(_gesture.Seconds);
        _log.Message($"{Sign}{string.Join(' ', _gesture.Path.Select(point => $"{point.X:0},{point.Y:0}"))}");
    }

    /// <summary>Mirrors the hand if side is -1, which keeps it on screen near the right edge.</summary>
    private void ReachFrom(int side)
    {
        var mirror = new Vector2(side, 1);
        (_picture.Scale, _picture.AnchoredPosition) = (new Vector3(mirror, 1), -Fingertip * Size * mirror);
    }

    private void Move(float seconds)
    {
        (_way, _rub, _finger.Scale, _stroke.Alpha) = (0, 0, Vector3.One, 1);
        var move = _tweens.Sequence(_finger).Append(_tweens.ScaleTo(_finger, PressedScale, PressTime));
        if (seconds > 0)
            move.Append(_tweens.To(_finger, 0, 1, seconds, way => _way = way).Ease(Ease.InOutSine));
        if (_gesture!.Reach != Vector2.Zero)
            move.Append(_tweens.To(_finger, 0, 1, _gesture.IsEight ? EightTime : RubTime, rub => _rub = rub));
        move.Append(_tweens.ScaleTo(_finger, 1, PressTime));
        if (seconds > 0)
            move.Append(_tweens.Fade(_stroke, 0, FadeTime)).Call(() => _way = 0).Append(_tweens.Fade(_stroke, 1, FadeTime));
        move.Wait(TapPause).Loop();
    }

    private sealed record Gesture(Func<Vector2?> From, Func<Vector2?> To, float Seconds, Vector2 Reach = default, bool IsEight = false)
    {
        private const int RubTurns = 3, PointsOfTurn = 8;

        /// <summary>Seconds from the appearance of the target to that of the hand; null if the hand doesn't wait for each appearance.</summary>
        public float? AppearanceDelay { get; init; }

        /// <summary>Seconds from the press to the release. Not valid for a figure eight, which takes longer.</summary>
        public float Duration => 2 * PressTime + Seconds + (Reach == Vector2.Zero ? 0 : RubTime);

        /// <summary>The points that a pointer must pass to perform the gesture.</summary>
        public IEnumerable<Vector2> Path
        {
            get
            {
                yield return At(0, 0);
                if (Seconds > 0)
                    yield return At(1, 0);
                for (var point = 1; Reach != Vector2.Zero && point <= RubTurns * PointsOfTurn; point++)
                    yield return At(1, point / (float)(RubTurns * PointsOfTurn));
            }
        }

        /// <summary>
        /// Returns the fingertip's position. way is the progress (0 to 1) from From to To; rub is the progress (0 to 1) of the rubbing motion, a spiral out and
        /// back in or a figure eight.
        /// </summary>
        public Vector2 At(float way, float rub)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * RubTurns * rub);
            var figure = IsEight ? new Vector2(cos, sin * cos) : MathF.Sin(MathF.PI * rub) * new Vector2(sin, cos);
            return Vector2.Lerp(From()!.Value, To()!.Value, way) + figure * Reach;
        }
    }
}
