using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>Says on the label beside it how long the pet would have to sleep.</summary>
public sealed class EnergyRefillTimer : Component
{
    private const float Unknown = 10800;

    private float _timeToRefill;
    private int _shown = -1;

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IPropertiesService _properties = null!;
    [Inject] private readonly Localization _texts = null!;

    /// <summary>Seconds until the missing part is back, while a whole range drains in so many minutes. Percent a second come with sleep.</summary>
    public static float TimeToRefill(float missing, float impact, long drainMinutes)
    {
        var seconds = MathF.Abs(missing / (impact / 100 - 1f / (drainMinutes * 60)));
        return float.IsFinite(seconds) ? seconds : Unknown;
    }

    protected override void OnWake()
    {
        var sleep = _remoteConfig.GetValue("sleepBySecondImpact").Parse<List<PropertyModificationData>>();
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
