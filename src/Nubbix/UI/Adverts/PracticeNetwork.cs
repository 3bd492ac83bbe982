/*
 * Plays the part of an ad network using the friends' acts. Load waits and then marks a format as
 * ready or reports a simulated failure; Show uses up that readiness and either activates the
 * banner or queues a PracticeAdvert, whose events return through the local Report to Reported.
 * ActRotation picks the act from one stored counter: Next looks without advancing, Take advances.
 */
using System.Numerics;
using Nubbix.Services.Ads;

namespace Nubbix.UI.Adverts;

/// <summary>Cycles through the advert acts. Its position in the cycle is kept between sessions.</summary>
public sealed class ActRotation(Preferences preferences)
{
    private const string Key = "ADVERTS/ACT";

    /// <summary>
    /// The remainder keeps a stored index valid if the list of acts gets shorter, and Abs handles a
    /// negative one: with 4 acts, -1 gives act 1.
    /// </summary>
    public Act Next => Act.All[Math.Abs(preferences.GetInt(Key) % Act.All.Count)];

    public Act Take()
    {
        var act = Next;
        preferences.SetInt(Key, (preferences.GetInt(Key) + 1) % Act.All.Count);
        return act;
    }
}

/// <summary>Stand-in for a real ad network: shows the friends' acts as adverts, and can simulate failures from the debug menu.</summary>
public sealed class PracticeNetwork(
    ActRotation acts, [Inject(NavigatorId.RootAdverts)] QueueNavigator adverts, [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts,
    Scene scene, Waits waits, Log log) : IAdNetwork
{
    private const string Name = "Practice";
    private const double LoadTime = 0.5;
    private const int InterstitialSeconds = 5, VideoSeconds = 10;

    private readonly HashSet<AdFormat> _ready = [];
    private Color? _bannerColor;
    private Node? _banner;

    /// <summary>
    /// The empty handler lets the event be raised without a null check.
    /// </summary>
    public event Action<AdFormat, AdEventType, AdInfo?, AdError?> Reported = (_, _, _, _) => { };

    // Failure switches for the debug menu

    public bool NextLoadFails { get; set; }
    /// <summary>
    /// Works once: the next Show of a format other than a banner clears it.
    /// </summary>
    public bool NextDisplayFails { get; set; }
    /// <summary>
    /// Affects only IsReady; loads still complete and report as usual.
    /// </summary>
    public bool IsNeverReady { get; set; }

    public Task Initialize() => Task.CompletedTask;

    public void Load(AdFormat format, IReadOnlyList<string> keywords) => waits.Forget(async () =>
    {
        await waits.Delay(LoadTime);
        // Checked after the delay, so a switch set while the load is running still counts.
        if (NextLoadFails)
        {
            NextLoadFails = false;
            Reported(format, AdEventType.LoadFailed, null, Error(204));
            return;
        }
        _ready.Add(format);
        Reported(format, AdEventType.Loaded, Info(format, acts.Next), null);
    });

    public bool IsReady(AdFormat format) => !IsNeverReady && _ready.Contains(format);

    public void Show(AdFormat format)
    {
        // Readiness is spent even if the display then fails, so the format has to be loaded again.
        _ready.Remove(format);
        if (format == AdFormat.Banner)
        {
            // Shows nothing until CreateBanner has set a colour. The node is built once and reused
            // after HideBanner.
            if (_bannerColor is { } color)
                (_banner ??= scene.Root.Add(PracticeBanner.Template(color))).IsActive = true;
            return;
        }
        if (NextDisplayFails)
        {
            NextDisplayFails = false;
            Reported(format, AdEventType.DisplayFailed, Info(format, acts.Next), Error(-1));
            return;
        }
        // Taken only after the failure check, so a failed display doesn't use up an act.
        var (isVideo, act) = (format == AdFormat.Rewarded, acts.Take());
        var info = Info(format, act);
        log.Message($"Practice advert started: {act.Friend}");
        Reported(format, AdEventType.RevenuePaid, info, null);
        adverts.Enqueue<PracticeAdvert>(scope => scope.Value(
            new PracticeAdvertArgs(act, isVideo ? VideoSeconds : InterstitialSeconds, isVideo, Report)));

        // Captures format and info, so that all events of one advert carry the same details.
        void Report(AdEventType eventType)
        {
            if (eventType == AdEventType.Dismissed)
                log.Message("Practice advert ended");
            Reported(format, eventType, info, null);
        }
    }

    /// <summary>Uses only the background colour: the banner always fills the screen's width, and its content never changes.</summary>
    public void CreateBanner(Color background, bool isAdaptive, bool refreshesItself) => _bannerColor = background;

    /// <summary>
    /// Left, bottom, right and top edges: a 1080 by 1920 screen gives (0, 1830, 1080, 1920).
    /// </summary>
    public Vector4 GetBannerLayout() => new(0, Camera.Screen.Y - PracticeBanner.Height, Camera.Screen.X, Camera.Screen.Y);

    public void HideBanner() => _banner?.IsActive = false;
    public float GetBannerHeight() => PracticeBanner.Height;

    public void ShowDebugMenu() => alerts.Enqueue<AdvertDebugMenu>();

    private static AdInfo Info(AdFormat format, Act act) => new($"practice-{format}".ToLowerInvariant(), Name, act.Friend)
    {
        NetworkPlacement = $"{format}", RevenuePrecision = "exact", Waterfall = Waterfall("AdLoaded"),
    };

    private static AdError Error(int code) => new(code, "Simulated failure") { Waterfall = Waterfall("FailedToLoad") };

    private static AdWaterfall Waterfall(string loadState) => new("Default", new AdNetworkResponse(Name, loadState, (long)(LoadTime * 1000)));
}
