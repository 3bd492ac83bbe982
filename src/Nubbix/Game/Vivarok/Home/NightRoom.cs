using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Home;

/// While the pet sleeps the lamp is off, and moon and stars stand in the window.
public sealed class NightRoom(Light light) : Component
{
    private static readonly Illumination Night = new(Color.Hex("CBD6FF"), 0.5f, Color.Hex("B4C2F2"), Color.Hex("C2A8CC"), 0.5f);

    private readonly Illumination _day = new(light.Color, light.Strength, light.Sky, light.Ground, light.Ambient);

    [Inject] private readonly VivarokInstance _instance = null!;

    protected override void OnWake() => Show(isNight: false);

    protected override void OnStart() => _instance.StateMachine!.OnStateChange.AddListener(OnStateChanged);
    protected override void OnDestroy() => _instance.StateMachine?.OnStateChange.RemoveListener(OnStateChanged);

    private void OnStateChanged(VivarekStateChangeData change) => Show(change.CurrentState is SleepState);

    private void Show(bool isNight)
    {
        foreach (var (sky, isShown) in new[] { ("DaySky", !isNight), ("NightSky", isNight) })
        {
            if (Node.Find(sky) is { } node)
                node.IsActive = isShown;
        }
        (light.Color, light.Strength, light.Sky, light.Ground, light.Ambient) = isNight ? Night : _day;
    }

    private readonly record struct Illumination(Color Color, float Strength, Color Sky, Color Ground, float Ambient);
}
