/*
 * Execute runs two things side by side: the crumbs, which are not awaited, and the eating itself,
 * which it follows frame by frame in the pet's state machine. The property changes are picked
 * before the pet starts to chew and are handed to ApplyPropertiesModifications once it is no
 * longer in EatingState.
 */
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>The property changes caused by eating one food.</summary>
public sealed record FoodImpact(FoodType Type, List<PropertyModificationData> Properties);

/// <summary>Plays the eating animation, then applies the food's property changes. Cancelled with the pet's scene, so uneaten food is not lost.</summary>
public sealed class Feed(
    FoodType foodType, Func<Node> crumbs, VivarokInstance vivarok, ITutorialService tutorial, IRemoteConfigService remoteConfig,
    IAnalyticsService analytics, Container container, Waits waits) : Command
{
    private const float EatDuration = 1.8f;
    /// <summary>
    /// In seconds: the crumbs start at 0.4 and stop 1.4 later, at 1.8, just as EatDuration ends.
    /// The effect is destroyed at 2.8, which leaves the last ones time to fall.
    /// </summary>
    private const float CrumbsFrom = 0.4f, CrumbsFor = 1.4f, CrumbsFall = 1;

    public override async Task Execute()
    {
        waits.Forget(Crumble());
        analytics.TrackEvent("satiety", "fed", new() { ["substance_type"] = foodType.ToString() });
        var impact = ChooseImpact();

        vivarok.StateMachine!.ProcessInput(new EatInput(foodType, EatDuration));
        while (vivarok.StateMachine.CurrentState is EatingState)
            await waits.NextFrame();

        await Create<ApplyPropertiesModifications>(container, impact).Execute();
    }

    private async Task Crumble()
    {
        await waits.Delay(CrumbsFrom);
        if (vivarok.View!.GetKeyPoint(KeyPointType.Mouth) is not { } mouth)
            return;
        var effect = mouth.Attach(crumbs());
        await waits.Delay(CrumbsFor);
        effect.Get<ParticleSystem>()?.Stop();
        await waits.Delay(CrumbsFall);
        effect.Destroy();
    }

    /// <summary>
    /// Until the feeding lesson is completed, the tutorial's list applies if it can be parsed. A
    /// food missing from the foods list gets the base impact too, and an empty list, which changes
    /// nothing, is the last resort.
    /// </summary>
    private List<PropertyModificationData> ChooseImpact()
    {
        if (!tutorial.IsStepCompleted(TutorialStep.Feeding) && remoteConfig.GetValue("tutorialFeedingImpact").Parse<List<PropertyModificationData>>() is { } first)
            return first;
        // if the server's list is unreadable, every food has the base impact
        return remoteConfig.GetValue("foodsImpact").WithoutDefault.Parse<List<FoodImpact>>()?.Find(impact => impact.Type == foodType)?.Properties
            ?? remoteConfig.GetValue("baseFoodImpact").Parse<List<PropertyModificationData>>()
            ?? [];
    }
}
