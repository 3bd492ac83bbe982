/*
 * Warns of a coming interstitial and lets the caller wait for the warning to end. AdAnnouncer
 * queues the alert and returns its task; the countdown starts when the alert becomes active, and
 * the task completes after the alert has closed. The friend shown comes from ActRotation.Next,
 * which doesn't advance, so the next act taken is the one announced.
 */
using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Adverts;

/// <summary>Counts down to an interstitial advert and announces the friend who performs in it, then closes itself.</summary>
public sealed class PreInterAlert : DefaultModal
{
    private const string CountdownTemplate = "{0}...";

    private static readonly Vector2 Size = new(560, 700), Stage = new(500, 400), StagePlace = new(0, 20);

    private static readonly AnimationClip<Joint> Peeping = new("Peeping", 4, (pose, _) =>
    {
        (pose[Joint.Lean], pose[Joint.RightArm]) = (-10, 120);
        (pose[Joint.Absent], pose[Joint.Wide]) = (1, 0.5f);
    }) { Loops = true };

    /// <summary>
    /// Completed by either CountDown or OnDestroy, whichever comes first; TrySetResult makes the
    /// second call harmless.
    /// </summary>
    private readonly TaskCompletionSource _countdown = new();
    private readonly Label _countdownText = new() { Size = 84, Color = Color.White, Outline = Look.Level.Shade(2.4f) };

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;

    public Task CountdownAwaiter => _countdown.Task;

    private int Duration => (int)_remoteConfig.GetValue("rewardForInterAlertDuration").LongValue;

    public static RectNode Template(Container scope)
    {
        var act = scope.Resolve<ActRotation>().Next;
        var alert = new PreInterAlert();
        var friend = new Tableau(Stage, new Node("Artist", new Friend(act.Friend), new Peeper()) { Position = new Vector3(0.55f, 0, 0), Scale = new Vector3(1.42f) })
            { Middle = new Vector2(0, 2.6f), Span = 4.9f, Radius = 40 }.Template();
        friend.AnchoredPosition = StagePlace;
        var count = new RectNode("Count", new Surface { Color = Look.Level, Radius = 62 }, new RectNode("Text", alert._countdownText) { AnchoredPosition = new Vector2(0, 4) })
            { SizeDelta = new Vector2(188, 124), AnchoredPosition = new Vector2(0, -190) };
        // The friend is placed between two curtain pictures, so the second one partly covers it.
        var node = alert.Build("advert/soon-title", Size, hasCross: false, Curtain(0), friend, Curtain(262), count, BodyText("advert/soon", new Vector2(500, 60), -298));
        // The name goes to the first localized text in the tree, so another one placed earlier
        // would receive it instead.
        node.GetInChildren<PTextLocalization>(withInactive: true).First().Tokens = new { name = scope.Resolve<Localization>().Get(act.NameKey) };
        return node;

        static RectNode Curtain(float from) => new("Curtain", Theatre.Picture(Stage, isOpen: false, radius: 40, from: from)) { SizeDelta = Stage, AnchoredPosition = StagePlace };
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        Waits.Forget(CountDown());
    }

    /// <summary>
    /// Fills in the starting number before the countdown begins.
    /// </summary>
    protected override void OnWake() => Show(Duration);

    /// <summary>Completes the countdown task even if the alert is destroyed early.</summary>
    protected override void OnDestroy() => _countdown.TrySetResult();

    private async Task CountDown()
    {
        // A duration of 3 shows 3, 2 and 1 for a second each, never 0. A duration of 0 or less
        // closes the alert at once.
        for (var left = Duration; left > 0; left--)
        {
            Show(left);
            await Waits.Delay(1);
        }
        // Waits for the closing to finish, so that whoever awaits the task doesn't continue over
        // an open alert.
        await Navigator.CreateCloseRequest(this);
        _countdown.TrySetResult();
    }

    private void Show(int seconds) => _countdownText.Text = string.Format(CountdownTemplate, seconds);

    private sealed class Peeper : Component
    {
        protected override void OnStart() => Node.Get<Friend>()!.Animator.Actions.Play(Peeping, 0);
    }
}

public sealed class AdAnnouncer([Inject(NavigatorId.RootAlerts)] QueueNavigator alerts) : IAdAnnouncer
{
    public Task Announce() => alerts.Enqueue<PreInterAlert>().CountdownAwaiter;
}
