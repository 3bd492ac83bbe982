using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Tutorial;

/// <summary>Tracks which tutorial steps the player has completed.</summary>
public sealed class TutorialService(
    IAnalyticsService analytics, IRemoteConfigService remoteConfig, ISavingService saving, SignalBus signals, Log log) : ITutorialService
{
    private const TutorialStep DefaultFinalStep = TutorialStep.EnergyContext;

    private static readonly TutorialStep[] ContextSteps =
        [TutorialStep.MoodContext, TutorialStep.SatietyContext, TutorialStep.HygieneContext, TutorialStep.EnergyContext];

    /// <summary>The steps that teach caring for the pet.</summary>
    private static readonly TutorialStep[] CareSteps =
    [
        .. ContextSteps,
        TutorialStep.Squishing, TutorialStep.Feeding, TutorialStep.FridgeOpening, TutorialStep.SubstanceChoosing, TutorialStep.Melting,
        TutorialStep.Cleaning, TutorialStep.Washing, TutorialStep.Sleeping, TutorialStep.TimeSkip,
    ];

    /// <summary>Marker key among the saved steps. A save without it predates video recording, and has the first recording lesson wrongly marked as completed.</summary>
    private const string FilmsExist = "FilmsExist";

    private ISaveContainer<Dictionary<string, bool>> _steps = null!;
    private bool _skipTutorial;

    /// <summary>The steps that must be completed to unlock the rest of the game.</summary>
    public IReadOnlyList<TutorialStep> GameFlowSteps { get; private set; } = [DefaultFinalStep];

    public void Bootstrap()
    {
        _steps = saving.GetPackage("TUTORIAL", new Dictionary<string, bool>());
        GameFlowSteps = [ReadFinalStep()];
        _skipTutorial = remoteConfig.GetValue("skipTutorial").BoolValue;

        // migration: a player who finished the tutorial before the care lessons existed skips them
        if (IsStepCompleted(DefaultFinalStep) && !ContextSteps.All(step => _steps.Item.ContainsKey($"{step}")))
            MarkCompleted(CareSteps);
        if (_steps.Item.TryAdd(FilmsExist, true))
            _steps.Item.Remove($"{TutorialStep.VideoRecordingScreenOpen}");
        // this lesson is only given after Reopen
        SetStepCompleted(TutorialStep.CustomizationScreen, isSilent: true);
        signals.Subscribe<GameBootstrappedSignal>(CatchUpOnMiniGames);
    }

    public bool IsStepCompleted(TutorialStep step)
    {
        var name = Enum.GetName(step)!;
        if (_skipTutorial)
            _steps.Item[name] = true;
        return _steps.Item.GetValueOrDefault(name);
    }

    public void Reopen()
    {
        _skipTutorial = false;
        _steps.Item.Clear();
        MarkCompleted(CareSteps);
    }

    public void SetStepCompleted(TutorialStep step) => SetStepCompleted(step, isSilent: false);

    /// <summary>Avoids allocations, because it is called every frame.</summary>
    public bool IsGameFlowTutorialCompleted()
    {
        for (var i = 0; i < GameFlowSteps.Count; i++)
        {
            if (!IsStepCompleted(GameFlowSteps[i]))
                return false;
        }
        return true;
    }

    /// <summary>A silent completion sends no analytics event.</summary>
    private void SetStepCompleted(TutorialStep step, bool isSilent)
    {
        if (IsStepCompleted(step))
            return;
        _steps.Item[step.ToString()] = true;
        if (!isSilent)
            analytics.TrackEvent("tutorial", $"{step.ToString().ToLowerInvariant()}_completed");
        signals.Fire(new TutorialStepCompleted(step));
        if (GameFlowSteps.Contains(step) && IsGameFlowTutorialCompleted())
            signals.Fire<GameFlowTutorialCompleted>();
        // save at once, so that a crash doesn't repeat the lesson
        saving.Save();
    }

    /// <summary>Marks steps as completed without signals or analytics events.</summary>
    private void MarkCompleted(IEnumerable<TutorialStep> steps)
    {
        foreach (var step in steps)
            _steps.Item[step.ToString()] = true;
    }

    private TutorialStep ReadFinalStep()
    {
        var text = remoteConfig.GetValue("finalTutorialStep").StringValue;
        if (Enum.TryParse<TutorialStep>(text, out var step) && Enum.IsDefined(step))
            return step;
        log.Error($"finalTutorialStep names no step: \"{text}\". Using {DefaultFinalStep}");
        return DefaultFinalStep;
    }

    /// <summary>Marks the step "return to the mini game list" as completed if a mini game was opened: the player may have quit in that mini game and never returned.</summary>
    private void CatchUpOnMiniGames()
    {
        if (IsStepCompleted(TutorialStep.MiniGameOpening))
            SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
    }
}
