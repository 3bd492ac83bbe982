/*
 * Blends the room between day and night with a single darkness value from 0 to 1. A state change
 * into or out of sleep starts a tween, which calls Show at each step. Show applies the value to
 * the moonlight filter, the light and the two skies together, so they can't drift apart.
 */
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Fades the room's lighting and the sky in the window to night while the pet sleeps.</summary>
public sealed class NightRoom(Light light, Moonlight moonlight) : Component
{
    /// <summary>Night lighting, with weak shadows.</summary>
    private static readonly Illumination Night = new(Color.Hex("EEF0FF"), 0.7f, Color.Hex("DCE4FA"), Color.Hex("E0CEDC"), 0.7f);

    private const float DuskTime = 0.6f;

    /// <summary>
    /// Copied from the light when this component is constructed, so the light must have its day
    /// settings by then. Later changes to these values are overwritten by Show.
    /// </summary>
    private readonly Illumination _day = new(light.Color, light.Strength, light.Sky, light.Ground, light.Ambient);

    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private float _darkness;

    protected override void OnWake() => Show(0);

    protected override void OnStart() => _instance.StateMachine!.OnStateChange.AddListener(OnStateChanged, Lifetime);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        var isNight = change.CurrentState is SleepState;
        // Compares "sleeps now" with "slept before"; equal answers mean that neither dusk nor dawn
        // has come.
        if (isNight == change.LastState is SleepState)
            return;
        // The old fade must stop first, or two tweens would both call Show. The new one starts at
        // the current darkness: a pet woken at 0.4 brightens from 0.4 without a jump.
        _tweens.Kill(this);
        _tweens.To(this, _darkness, isNight ? 1 : 0, DuskTime, Show);
    }

    private void Show(float darkness)
    {
        _darkness = darkness;
        moonlight.Darken(darkness);
        (light.Color, light.Strength, light.Sky, light.Ground, light.Ambient) = Illumination.Lerp(_day, Night, darkness);
        // During a fade both skies are active. At darkness 0.25 the day's sky is transparent with
        // alpha 0.75 over the night's; at 0 it is opaque again, and at 1 it is switched off.
        Node.Find("NightSky")?.IsActive = darkness > 0;
        // the day's sky lies in front of the night's
        if (Node.Find("DaySky") is not { } day)
            return;
        day.IsActive = darkness < 1;
        var sky = day.Get<MeshRenderer>()!.Material;
        (sky.Blend, sky.Color) = (darkness > 0 ? Blend.Transparent : Blend.Opaque, Color.White.WithAlpha(1 - darkness));
    }

    private readonly record struct Illumination(Color Color, float Strength, Color Sky, Color Ground, float Ambient)
    {
        public static Illumination Lerp(Illumination from, Illumination to, float part) => new(
            Color.Lerp(from.Color, to.Color, part), float.Lerp(from.Strength, to.Strength, part),
            Color.Lerp(from.Sky, to.Sky, part), Color.Lerp(from.Ground, to.Ground, part), float.Lerp(from.Ambient, to.Ambient, part));
    }
}
