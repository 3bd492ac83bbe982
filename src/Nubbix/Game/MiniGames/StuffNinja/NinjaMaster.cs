using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>The pet in a red headband. It watches what flies, strikes along with each cut, and flinches when something hurts.</summary>
public sealed class NinjaMaster : Component, ICustomizationProfileProvider
{
    private const float BreathTime = 2.2f, StrikeTime = 0.32f, FrightTime = 0.9f;

    private static readonly HatConfig Headband = new("headband") { PrefabReference = "models/ninja/headband" };

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly SpawningManager _spawning = null!;
    [Inject] private readonly HitPointsManager _hitPoints = null!;

    private readonly Node _gaze = new("Gaze");
    private double _struck = -StrikeTime, _frightened = -FrightTime;

    public CustomizationProfile Profile => _customization.CurrentProfile with { Hat = Headband };

    protected override void OnWake()
    {
        var view = new VivarokView(_content.Load<Model>(HomeStage.PetModel)) { GazeTarget = _gaze };
        var clothes = new CustomizationSetup();
        clothes.AddProvider(this);
        Node.Add(view);
        Node.Add(clothes);
        // the band covers them
        view.Find("LeftBrow").IsActive = view.Find("RightBrow").IsActive = false;
        view.Animator.Actions.Play(new AnimationClip<Dial>("Ready", BreathTime, Stand) { Loops = true });

        _signals.Subscribe<CommonItemSlicingSignal>(() => _struck = Clock.Time);
        _signals.Subscribe<SpecialItemHitSignal>(() => _struck = Clock.Time);
        _hitPoints.OnLoss.AddListener(_ => _frightened = Clock.Time);
    }

    protected override void OnUpdate()
    {
        var flying = _spawning.SpawnedItems.FirstOrDefault(item => !item.IsSliced);
        _gaze.Position = flying?.WholeView.Node.WorldPosition ?? Node.WorldPosition + new Vector3(0, 4, 6);
    }

    private void Stand(Pose<Dial> pose, float time)
    {
        var strike = Arc((float)(Clock.Time - _struck), 0, StrikeTime);
        var fright = Hold((float)(Clock.Time - _frightened), 0, 0.06f, 0.5f, FrightTime);
        var joy = 1 - fright;
        pose[Dial.Squash] = 0.12f * Swell(time, BreathTime) + 0.4f * fright;
        pose[Dial.LeftArmUp] = joy * (1 - strike);
        pose[Dial.ArmsForward] = strike;
        pose[Dial.ArmsBelly] = fright;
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
