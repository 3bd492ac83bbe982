using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Subscription;

/// <summary>Shows the intro steps that cover the subscription page, one at a time. The config can exclude steps.</summary>
public sealed class SubVideoOnboardingManager : Component
{
    private readonly SubVideoOnboardingStep[] _steps =
    [
        new("meals", "sub/intro-meals", new Prop("foods/cake"), new Vector3(0, 0.3f, 4), 0.62f, (pose, t) =>
        {
            pose[Dial.MouthOpen] = 0.2f + 0.6f * Swell(t, 0.8f);
            pose[Dial.LookY] = -0.8f;
        }),
        new("soaps", "sub/intro-soaps", new Prop("soaps/turtle"), new Vector3(0, 0.3f, 4), 0.7f, (pose, t) =>
        {
            pose[Dial.ArmsBelly] = 0.6f + 0.4f * Swell(t, 1);
            pose[Dial.LeanLeft] = 0.15f * Wave(t, 2);
            pose[Dial.MouthClosed] = 0.8f;
        }),
        new("eggs", "sub/intro-eggs", new SurpriseEgg(), new Vector3(0, 0.3f, 4), 0.85f, (pose, t) =>
        {
            pose[Dial.ArmsUp] = 0.7f + 0.3f * Swell(t, 0.7f);
            pose[Dial.Hop] = 0.5f * Arc(t % 2, 0.1f, 0.5f);
            pose[Dial.MouthOpen] = 0.6f;
        }),
    ];

    private List<SubVideoOnboardingStep> _actualSteps = [];
    private int _currentStep;

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;

    public RectNode Template() => new RectNode("Onboarding", [this, .. _steps.Select(step => step.Template(Next))]).Stretch();

    public void Next() => ActivateStep(_currentStep + 1);
    public void Prev() => ActivateStep(_currentStep - 1);

    /// <summary>Shows the step with this index. An index past the last step ends the intro.</summary>
    public void ActivateStep(int index)
    {
        _currentStep = index;
        foreach (var step in _steps)
            step.Node.IsActive = step == _actualSteps.ElementAtOrDefault(index);
        if (_actualSteps.ElementAtOrDefault(index) is { } current)
            _analytics.TrackEvent("sub_video_onb", $"step_{current.Id}_activated".ToLowerInvariant());
    }

    protected override void OnWake()
    {
        var excluded = _remoteConfig.GetValue("videoSubScreenStepsToExclude").ParseList<string>();
        _actualSteps = [.. _steps.Where(step => !excluded.Contains(step.Id))];
        _analytics.TrackEvent("sub_video_onb", "shown");
        ActivateStep(0);
    }

    private sealed class SurpriseEgg : Component
    {
        [Inject] private readonly Content _content = null!;
        [Inject] private readonly ILootBoxService _eggs = null!;

        protected override void OnWake() => Node.Add(DroppedEgg.BuildModel(_content, _eggs.GetLootBoxConfigByType(LootBoxType.AllReward)!));
    }
}

/// <summary>One intro step: the pet with one kind of item.</summary>
public sealed class SubVideoOnboardingStep(string id, string text, Component goods, Vector3 place, float scale, Action<Pose<Dial>, float> act) : Component
{
    public string Id => id;

    public RectNode Template(Action onContinue)
    {
        var clip = new AnimationClip<Dial>(id, 4, (pose, t) =>
        {
            (pose[Dial.Smile], pose[Dial.CheeksUp], pose[Dial.Brows]) = (1, 0.7f, 0.7f);
            act(pose, t);
        }) { Loops = true };
        var scene = new Tableau(new Vector2(720, 800), new Node("Pet", new StagePet(clip) { ScaleWithHat = 0.8f }), new Node("Goods", goods) { Position = place, Scale = new Vector3(scale) })
            { Middle = new Vector2(0, 2.9f), Span = 8 }.Template();
        var next = TextButton.Template("Continue", "sub/next", Look.Level).Sized(320, 104).On(360, 1090);
        next.Get<Button>()!.Clicked += onContinue;
        return new RectNode(id, this, Sunburst.Template(480, "FFFFF2", "D9F4DC", "9FDCC6"), scene.On(360, 470), Pieces.Heading(text, 50, 640).On(360, 950), next).Stretch();
    }
}
