using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Home;

/// While the pet sleeps the lamp is off, and moon and stars stand in the window.
public sealed class NightRoom(Light light) : Component
{
    private const float DuskTime = 0.5f;

    private static readonly Illumination Night = new(Color.Hex("B9C6FF"), 0.36f, Color.Hex("9FA6EE"), Color.Hex("7A6AA8"), 0.5f);

    private readonly Illumination _day = new(light.Color, light.Strength, light.Sky, light.Ground, light.Ambient);

    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private float _darkness;

    protected override void OnWake() => ShowSky(isNight: false);

    protected override void OnStart() => _instance.StateMachine!.OnStateChange.AddListener(OnStateChanged);
    protected override void OnDestroy() => _instance.StateMachine?.OnStateChange.RemoveListener(OnStateChanged);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        var isNight = change.CurrentState is SleepState;
        if (isNight == change.LastState is SleepState)
            return;
        ShowSky(isNight);
        _tweens.Kill(this);
        _tweens.To(this, _darkness, isNight ? 1 : 0, DuskTime, Darken);
    }

    private void ShowSky(bool isNight)
    {
        foreach (var (sky, isShown) in new[] { ("DaySky", !isNight), ("NightSky", isNight) })
        {
            if (Node.Find(sky) is { } node)
                node.IsActive = isShown;
        }
    }

    private void Darken(float darkness)
    {
        _darkness = darkness;
        light.Color = Color.Lerp(_day.Color, Night.Color, darkness);
        light.Strength = float.Lerp(_day.Strength, Night.Strength, darkness);
        light.Sky = Color.Lerp(_day.Sky, Night.Sky, darkness);
        light.Ground = Color.Lerp(_day.Ground, Night.Ground, darkness);
        light.Ambient = float.Lerp(_day.Ambient, Night.Ambient, darkness);
    }

    private readonly record struct Illumination(Color Color, float Strength, Color Sky, Color Ground, float Ambient);
}
