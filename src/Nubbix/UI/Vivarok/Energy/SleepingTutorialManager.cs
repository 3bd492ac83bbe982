using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Completes the sleeping lesson at the first use of the light switch. The hand at the switch belongs to the screen, as it also shows later.</summary>
public sealed class SleepingTutorialManager(EnergyScreen screen, ITutorialService tutorial, Lifetime life) : IInitializable
{
    public void Initialize() => screen.OnButtonSwitch.AddListener(() => tutorial.SetStepCompleted(TutorialStep.Sleeping), life);
}
