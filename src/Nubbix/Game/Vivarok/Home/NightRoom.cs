using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Switches the room's lighting and the sky in the window to night while the pet sleeps.</summary>
public sealed class NightRoom(Light light, Moonlight moonlight) : Component
{
    /// <summary>Night lighting, with weak shadows.</summary>
    private static readonly Illumination Night = new(Color.Hex("EEF0FF"), 0.7f, Color.Hex("DCE4FA"), Color.Hex("E0CEDC"), 0.7f);

    private readonly Illumination _day = new(light.Color, light.Strength, light.Sky, light.Ground, light.Ambient);

    [Inject] private readonly VivarokInstance _instance = null!;

    protected override void OnWake() => Show(isNight: false);

    protected override void OnStart() => _instance.StateMachine!.OnStateChange.AddListener(OnStateChanged, Lifetime);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        var isNight = change.CurrentState is SleepState;
        if (isNight == change.LastState is SleepState)
            return;
        Show(isNight);
        if (isNight)
            moonlight.Fall();
        else
            moonlight.Rise();
    }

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
