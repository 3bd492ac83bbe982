using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>Counts down, in the label on its node, the time that the pet must sleep to refill its energy.</summary>
public sealed class EnergyRefillTimer : Component
{
    private const float Unknown = 10800;

    private float _timeToRefill;
    private int _shown = -1;

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IPropertiesService _properties = null!;
    [Inject] private readonly Localization _texts = null!;

    /// <summary>Seconds of sleep to regain the missing energy (0 to 1). impact is the gain in percent per second; drainMinutes is the time to drain from full to empty.</summary>
    public static float TimeToRefill(float missing, float impact, long drainMinutes)
    {
        var seconds = MathF.Abs(missing / (impact / 100 - 1f / (drainMinutes * 60)));
        return float.IsFinite(seconds) ? seconds : Unknown;
    }

    protected override void OnWake()
    {
        var sleep = _remoteConfig.GetValue("sleepBySecondImpact").WithoutDefault.Parse<List<PropertyModificationData>>();
        _timeToRefill = sleep is null ? Unknown
            : TimeToRefill(1 - _properties.PropertiesSet.Get<EnergyProperty>()!.Progress,
                sleep.Find(one => one.Type == PropertyType.Energy).Impact, _remoteConfig.GetValue("energyFullDrainDuration").LongValue);
    }

    protected override void OnUpdate()
    {
        _timeToRefill = Math.Max(0, _timeToRefill - Clock.Delta);
        if ((int)_timeToRefill == _shown)
            return;
        _shown = (int)_timeToRefill;
        Node.Get<Label>()!.Text = _texts.Get("sub/rested", new { time = $"{TimeSpan.FromSeconds(_shown):hh\\:mm\\:ss}" });
    }
}
