/*
 * Animates the pet from the time that has passed since the last strike, fright and greeting.
 * OnWake builds the pet, plays a looping clip posed by Stand, and adds listeners that store the
 * current time in _struck or _frightened, or start Greet, which sets _greeted. Stand turns these
 * times into dial values, while OnUpdate bows the whole node and moves the gaze target. Greet
 * plays the drum on the same schedule that Stand uses for the paws.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using Nubbix.UI.MiniGames.StuffNinja;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>
/// The pet in a red headband. It bows and drums on its belly before the first throw, watches the items, strikes with each slice and flinches when a hit point is
/// lost.
/// </summary>
public sealed class NinjaMaster : Component, ICustomizationProfileProvider
{
    private const float BreathTime = 2.2f, StrikeTime = 0.32f, FrightTime = 0.9f;

    /// <summary>Seconds: from the gong to the first drum beat, between beats, and for the whole greeting.</summary>
    private const float FirstBeat = 1.5f, Beat = 0.4f, GreetingTime = 2.8f;
    private const int Beats = 3;

    private const float BowAngle = 26;

    private static readonly HatConfig Headband = new("headband") { PrefabReference = "models/ninja/headband" };

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly SpawningManager _spawning = null!;
    [Inject] private readonly HitPointsManager _hitPoints = null!;
    [Inject] private readonly Intro _intro = null!;

    private readonly Node _gaze = new("Gaze");
    private readonly AudioSource _drum = new() { Sound = "sounds/ninja/drum", Volume = 0.7f };
    /// <summary>
    /// Each time starts one full duration in the past, so at clock time 0 the pet isn't already
    /// striking, flinching or greeting.
    /// </summary>
    private double _struck = -StrikeTime, _frightened = -FrightTime, _greeted = -GreetingTime;

    private float SinceGong => (float)(Clock.Time - _greeted);
    private float Bow => Hold(SinceGong, 0.2f, 0.6f, 0.9f, 1.3f);

    /// <summary>
    /// The with expression changes a copy, so the player's own hat stays in CurrentProfile.
    /// </summary>
    public CustomizationProfile Profile => _customization.CurrentProfile with { Hat = Headband };

    protected override void OnWake()
    {
        var view = new VivarokView(_content.Load<Model>(HomeStage.PetModel)) { GazeTarget = _gaze };
        var clothes = new CustomizationSetup();
        clothes.AddProvider(this);
        Node.Add(view);
        Node.Add(_drum);
        Node.Add(clothes);
        // hide the brows, because the headband takes their place
        view.Find("LeftBrow").IsActive = view.Find("RightBrow").IsActive = false;
        view.Animator.Actions.Play(new AnimationClip<Dial>("Ready", BreathTime, Stand) { Loops = true });

        // Strikes follow common and special items only. A sliced dangerous item arrives through
        // OnLoss instead and causes a fright, as does a harmless item that falls.
        _signals.Subscribe<CommonItemSlicingSignal>(() => _struck = Clock.Time);
        _signals.Subscribe<SpecialItemHitSignal>(() => _struck = Clock.Time);
        _hitPoints.OnLoss.AddListener(_ => _frightened = Clock.Time);
        _intro.OnBegin.AddListener(() => Waits.Forget(Greet));
    }

    protected override void OnUpdate()
    {
        // Takes the first unsliced item in list order, not the nearest. With none in the air, the
        // gaze rests on a point above the pet and offset along z.
        var flying = _spawning.SpawnedItems.FirstOrDefault(item => !item.IsSliced);
        // bow by rotating the whole node, because the headband wouldn't follow a bending mesh
        Node.Angles = new Vector3(BowAngle * Bow, 0, 0);
        _gaze.Position = flying?.WholeView.Node.WorldPosition ?? Node.WorldPosition + new Vector3(0, 4, 6);
    }

    private async Task Greet()
    {
        // Must be set before the first delay, because the bow and the paws are timed from it. The
        // beats then sound about 1.5, 1.9 and 2.3 seconds later, at pitches 1, 1.12 and 1.24.
        _greeted = Clock.Time;
        await Waits.Delay(FirstBeat);
        for (var beat = 0; beat < Beats; beat++)
        {
            _drum.Pitch = 1 + 0.12f * beat;
            _drum.Play();
            await Waits.Delay(Beat);
        }
    }

    private void Stand(Pose<Dial> pose, float time)
    {
        // A new hit during a strike overwrites _struck, so the movement restarts instead of
        // queuing.
        var strike = Arc((float)(Clock.Time - _struck), 0, StrikeTime);
        var fright = Hold((float)(Clock.Time - _frightened), 0, 0.06f, 0.5f, FrightTime);
        // Joy is the complement of fright, so the happy dials fade out exactly as the frightened
        // ones come in.
        var joy = 1 - fright;
        var greeting = SinceGong;
        // The paws' cosine peaks at greeting times 1.5, 1.9 and 2.3, when Greet plays the drum.
        // Changing FirstBeat or Beat moves sound and paws together, but the literal times here and
        // in Bow stay as they are.
        var (bow, drum) = (Bow, Hold(greeting, 1.1f, 1.4f, 2.4f, GreetingTime));
        // both paws come down with each beat
        var paws = drum * (0.5f + 0.5f * MathF.Cos((greeting - FirstBeat) / Beat * MathF.Tau));
        pose[Dial.Squash] = 0.12f * Swell(time, BreathTime) + 0.4f * fright;
        // The factors lower the raised arm whenever a strike, bow, drumming or fright needs it
        // elsewhere.
        pose[Dial.LeftArmUp] = joy * (1 - strike) * (1 - Math.Max(bow, drum));
        pose[Dial.Lids] = 0.9f * bow;
        // Between beats the paws swing forward: with drum at 1, paws at 0 gives 0.7 and paws at 1
        // gives 0.
        pose[Dial.ArmsForward] = Math.Max(strike, 0.7f * (drum - paws));
        // Taking the maximum keeps overlapping gestures from adding up beyond the strongest one.
        pose[Dial.ArmsBelly] = Math.Max(fright, Math.Max(bow, paws));
        pose[Dial.BellyIn] = 0.6f * paws;
        pose[Dial.TwistRight] = 0.6f * strike;
        pose[Dial.Hop] = 0.5f * strike;
        pose[Dial.FeelersUp] = joy * (0.3f + 0.5f * strike);
        pose[Dial.FeelersDown] = fright;
        pose[Dial.Smile] = joy;
        pose[Dial.CheeksUp] = 0.5f * joy;
        pose[Dial.MouthOpen] = joy * (0.25f + 0.5f * strike);
        pose[Dial.MouthRound] = 0.8f * fright;
        pose[Dial.Pupils] = -0.8f * fright;
    }
}
